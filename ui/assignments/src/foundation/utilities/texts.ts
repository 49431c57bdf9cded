import { formatDate } from '@velmora/framework/assignments';
import { localStringCompare as compareTexts, quoteForPattern } from '@velmora/framework/values';

const LITERAL = /^\/(.+)\/([gimsuy]*)$/s;

/** "Mar 05, 2024" */
export function getDate(value?: Date | string | number | null): string {
  return value ? formatDate(value) : '';
}

/** Whether both are texts that differ in letter case and outer blanks at most. */
export function localStringCompare(one: unknown, other: unknown): boolean {
  return compareTexts(trim(one), trim(other));
}

export function normalizeStatus(text?: string | null): string {
  return (text ?? '').toLowerCase().replace(/\s/g, '');
}

export function sanitizeString(text = ''): string {
  return text.replace(/[^a-z\d]/gi, '');
}

/** The expression that a search text stands for: its own, written between slashes, else its letters. */
export function buildRegex(text?: string | null): RegExp | null {
  const search = text?.trim();
  if (!search) return null;
  const [, body = '', flags] = LITERAL.exec(search) ?? [];
  try {
    if (body) return new RegExp(body, flags);
  } catch {
    // What looks like an expression and is none is searched for as it is written.
  }
  return new RegExp(quoteForPattern(search), 'i');
}

/** An expression with "g" or "y" goes on after its last match: each text is tested from its beginning. */
export function testText(expression: RegExp, text: string): boolean {
  expression.lastIndex = 0;
  return expression.test(text);
}

function trim(value: unknown): unknown {
  return typeof value === 'string' ? value.trim() : value;
}
