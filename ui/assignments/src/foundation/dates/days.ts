import { dateTimeUtils } from '@velmora/framework/dates';
import { addDays, differenceInCalendarDays, isValid, startOfDay } from 'date-fns';

/** Local midnight of a date's day, or of one some days later. */
export function toLocalDay(date: Date, days = 0): Date {
  return addDays(startOfDay(date), days);
}

/** Calendar days from the second date to the first; a change of clocks neither adds nor loses one. */
export function daysBetween(one: Date, other: Date): number {
  return differenceInCalendarDays(one, other);
}

/** The local day on which the instant of any date text falls. A day without a time is a local one. */
export function parseLocalDay(text?: string | null): Date | null {
  if (!text) return null;
  const iso = dateTimeUtils.parseDate(text);
  if (iso) return iso;
  const date = new Date(text);
  return isValid(date) ? startOfDay(date) : null;
}

/** The calendar day that a text names before its time, whatever zone the time has. */
export function parseCourseDay(text?: string | null): Date | null {
  return dateTimeUtils.parseDate(text?.split('T')[0]);
}
