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
  if (config.supportedCharRegex && new RegExp(config.supportedCharRegex, 'u').test(text)) {
    return { type: 'TITLE_INVALID_CHAR', message: config.titleInvalidChar };
  }
  return isTaken() ? { type: 'TITLE_DUPLICATE', message: config.titleDuplicate } : null;
}
