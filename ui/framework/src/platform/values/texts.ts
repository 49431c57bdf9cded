const MEBIBYTE = 1024 * 1024;

export function getUUID(): string {
  return crypto.randomUUID();
}

/** Whether both are texts and differ in letter case at most. */
export function localStringCompare(one: unknown, other: unknown): boolean {
  return typeof one === 'string' && typeof other === 'string' && one.toLowerCase() === other.toLowerCase();
}

/** Records as JSON, nothing as the empty text. */
export function toText(value?: unknown): string {
  if (value === null || value === undefined) return '';
  return typeof value === 'object' ? JSON.stringify(value) : String(value as string | number | boolean);
}

/** For an expression that is to match the text as it is written. */
export function quoteForPattern(text: string): string {
  return text.replace(/[\\^$.*+?()[\]{}|]/g, String.raw`\$&`);
}

export function isEmpty(value: unknown): boolean {
  if (!value) return true;
  return typeof value === 'object' && Object.keys(value).length === 0;
}

/** Megabytes with two decimals; an unknown size stays the empty text. */
export function bytesToMBConvert(bytes: number | string): string {
  return bytes === '' ? '' : (Number(bytes) / MEBIBYTE).toFixed(2);
}

/** Nothing for what is no Base64 of a text. */
export function getBase64Decoded(text: string): string | undefined {
  try {
    const bytes = Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes) || undefined;
  } catch {
    return undefined;
  }
}
