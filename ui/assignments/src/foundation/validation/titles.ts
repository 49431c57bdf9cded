import type { TitleValidationConfig, ValidationError } from './validationError.ts';

export function validateAssignmentTitle(
  title: string | null | undefined,
  existing: readonly (string | null | undefined)[] | null | undefined,
  config: TitleValidationConfig,
): ValidationError | null {
  const text = title?.trim() ?? '';
  const isTaken = () => existing?.some((other) => other?.trim().toLowerCase() === text.toLowerCase());
  if (!text) return { type: 'TITLE_REQUIRED', message: config.titleRequired };
  if (text.length > config.maxLength) return { type: 'TITLE_TOO_LONG', message: config.titleTooLong };
  if (config.supportedCharRegex && matches(config.supportedCharRegex, text)) {
    return { type: 'TITLE_INVALID_CHAR', message: config.titleInvalidChar };
  }
  return isTaken() ? { type: 'TITLE_DUPLICATE', message: config.titleDuplicate } : null;
}

/** Patterns of hosts may be written for either kind of expression. One that is none finds nothing. */
function matches(pattern: string, text: string): boolean {
  for (const flags of ['u', '']) {
    try {
      return new RegExp(pattern, flags).test(text);
    } catch {
      // The other kind, or none.
    }
  }
  return false;
}
