import { dateTimeUtils } from '@velmora/framework/dates';

/** Seconds of "1:02:03", which are counted from the right; parts that are no numbers are passed over. */
export function timeInSec(value?: string | number | null): number {
  if (!value) return 0;
  if (typeof value === 'number') return value;
  const parts = value
    .split(':')
    .map((part) => Number.parseInt(part, 10))
    .filter((part) => !Number.isNaN(part));
  return parts.slice(-3).reduce((sum, part) => sum * 60 + part, 0);
}

export function shortId(length = 8): string {
  return crypto.randomUUID().slice(0, length);
}

/** Orders records by the text at a path such as "school.name". */
export function orderBy(path: string): (one: unknown, other: unknown) => number {
  const read = (record: unknown) => {
    const value = path
      .split('.')
      .reduce<unknown>((found, name) => (found as Record<string, unknown> | undefined)?.[name], record);
    return typeof value === 'string' ? value.toLowerCase().trim() : undefined;
  };
  return (one, other) => read(one)?.localeCompare(read(other) ?? '') ?? 0;
}

/** "2026-03-09" as that day's midnight on this machine. */
export function parseLocalDate(day: string): Date | null {
  return dateTimeUtils.parseDate(day);
}
