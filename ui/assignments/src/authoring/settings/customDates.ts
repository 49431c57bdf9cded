import { dateTimeUtils } from '@velmora/framework/dates';
import { format, isValid, parse } from 'date-fns';

import { toLocalDay } from '../../foundation/dates/days.ts';

const TYPED = 'MM/dd/yyyy';

/** Puts the slashes between the digits of a date while it is typed. */
export function formatCustomDateInput(text: string): string {
  const digits = text.replace(/\D/g, '').slice(0, 8);
  const parts = [digits.slice(0, 2), digits.slice(2, 4), digits.slice(4)];
  if (digits.length < 2) return digits;
  if (digits.length < 4) return `${parts[0]}/${parts[1]}`;
  return parts.join('/');
}

/** "MM/DD/YYYY" of a stored date; empty for what is none. */
export function toTypedCustomDate(value?: string | null): string {
  const date = dateTimeUtils.parseDate(value);
  return date ? format(date, TYPED) : '';
}

/** The storage date of a typed one that there is, on the day of the earliest moment or later. */
export function parseTypedCustomDate(text: string, earliest: Date): string | undefined {
  if (!/^\d{2}\/\d{2}\/\d{4}$/.test(text)) return undefined;
  const day = parse(text, TYPED, toLocalDay(earliest));
  return isValid(day) && day >= toLocalDay(earliest) ? dateTimeUtils.formatDateToStorage(day) : undefined;
}

export function isValidTypedCustomDate(text: string, earliest: Date): boolean {
  return parseTypedCustomDate(text, earliest) !== undefined;
}
