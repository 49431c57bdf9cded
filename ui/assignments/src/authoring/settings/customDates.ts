import { dateTimeUtils } from '@velmora/framework/dates';
import { format, isValid, parse } from 'date-fns';

import { toLocalDay } from '../../foundation/dates/days.ts';

/** How days are typed in English. Other languages have another order or sign, but as many digits. */
const TYPED = 'MM/dd/yyyy';

/** Puts the slashes between the digits of a date while it is typed. */
export function formatCustomDateInput(text: string, form = TYPED): string {
  const sign = form.charAt(2);
  const digits = text.replace(/\D/g, '').slice(0, 8);
  const parts = [digits.slice(0, 2), digits.slice(2, 4), digits.slice(4)];
  if (digits.length < 2) return digits;
  if (digits.length < 4) return parts.slice(0, 2).join(sign);
  return parts.join(sign);
}

/** "MM/DD/YYYY" of a stored date; empty for what is none. */
export function toTypedCustomDate(value?: string | null, form = TYPED): string {
  const date = dateTimeUtils.parseDate(value);
  return date ? format(date, form) : '';
}

/** The storage date of a typed one that there is, on the day of the earliest moment or later. */
export function parseTypedCustomDate(text: string, earliest: Date, form = TYPED): string | undefined {
  if (text.length !== form.length) return undefined;
  const day = parse(text, form, toLocalDay(earliest));
  return isValid(day) && day >= toLocalDay(earliest) ? dateTimeUtils.formatDateToStorage(day) : undefined;
}

export function isValidTypedCustomDate(text: string, earliest: Date): boolean {
  return parseTypedCustomDate(text, earliest) !== undefined;
}
