import { dateTimeUtils } from '@velmora/framework/dates';
import { addYears, differenceInCalendarDays, startOfDay } from 'date-fns';

/** Days of exams are local ones from end to end: read, shown, counted and written by the calendar on this machine. */

/** Local midnight of the day; nothing for a text that is none. */
export const readDay = dateTimeUtils.parseDate;

/** "2026-03-09", as the services keep it. */
export const writeDay = dateTimeUtils.formatDateToStorage;

/** The day on which a moment falls here, as the services keep it; empty for a text that is none. */
export const toPlainDay = dateTimeUtils.toFormDueDate;

const PICKABLE_YEARS = 10;

/** The days that can be picked for an exam. */
export function getPickableDays(now = new Date()): { minDate: Date; maxDate: Date } {
  const today = startOfDay(now);
  return { minDate: addYears(today, -PICKABLE_YEARS), maxDate: addYears(today, PICKABLE_YEARS) };
}

/** Calendar days, whatever clocks do in between; nothing for a text that is no day. */
export function countDaysTo(day: string | undefined, now = new Date()): number | undefined {
  const date = readDay(day);
  return date ? differenceInCalendarDays(date, now) : undefined;
}

/** Days on which there is an exam already. */
export function readDays(days: readonly (string | undefined)[]): Date[] {
  return days.flatMap((day) => readDay(day) ?? []);
}
