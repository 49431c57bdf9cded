import { dateTimeUtils, DEFAULT_DUE_TIME } from '@velmora/framework/dates';
import { addDays, parseISO } from 'date-fns';

import type { ClassAssignment, ClassSettings } from './classRecords.ts';

const DAYS_AFTER: Readonly<Record<string, number>> = { ONE_WEEK: 7, TWO_WEEKS: 14 };

type Due = Pick<ClassAssignment, 'date' | 'time' | 'timeZone'>;

/** The moment at which an assignment is due; without a zone, on clocks here. */
export function dueAt({ date, time = DEFAULT_DUE_TIME, timeZone }: Due): Date {
  return toInstant(date, time, timeZone);
}

/** Until when answers count. Where nothing is set, or the course's end, they always do; so where no day can be read. */
export function acceptedUntil(assignment: ClassAssignment, settings?: ClassSettings): Date | null {
  const end = settings ? findEnd(assignment, settings) : null;
  return end && !Number.isNaN(end.getTime()) ? end : null;
}

function findEnd(assignment: ClassAssignment, settings: ClassSettings): Date | null {
  if (!settings.allowLateWork) return dueAt(assignment);
  const { lateWorkDeadlineType: type, lateWorkCustomDate: day, courseTimeZone } = settings;
  if (type === 'CUSTOM' && day) return toInstant(day, DEFAULT_DUE_TIME, courseTimeZone);
  const days = DAYS_AFTER[type];
  if (days === undefined) return null;
  // By the calendar: the clocks may change meanwhile.
  const lastDay = addDays(parseISO(assignment.date), days);
  return dueAt({ ...assignment, date: dateTimeUtils.formatDateToStorage(lastDay) });
}

function toInstant(date: string, time: string, timeZone?: string): Date {
  const zone = timeZone || dateTimeUtils.getBrowserTimezone();
  return dateTimeUtils.wallClockToUTC(date, time, zone) ?? new Date(`${date}T${time}`);
}
