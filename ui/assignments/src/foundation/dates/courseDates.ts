import { addDays, isValid, max } from 'date-fns';

import { parseCourseDay, toLocalDay } from './days.ts';

/** When a course runs. Only the text before a "T" is read. */
export interface CourseDates {
  courseStartDate?: string | null;
  courseEndDate?: string | null;
}

/** Today, or the day after the course has begun when that is later. */
export function getEarliestStartDay({ courseStartDate }: CourseDates = {}): Date {
  const today = toLocalDay(new Date());
  const start = parseCourseDay(courseStartDate);
  return start ? max([today, addDays(start, 1)]) : today;
}

export function getLatestStartDay({ courseEndDate }: CourseDates = {}): Date | null {
  const end = parseCourseDay(courseEndDate);
  return end && addDays(end, -2);
}

export function getLatestEndDay({ courseEndDate }: CourseDates = {}): Date | null {
  const end = parseCourseDay(courseEndDate);
  return end && addDays(end, -1);
}

/** A day at the time of day of another instant, as a timestamp; empty for what is no date. */
export function toQuickScheduleIso(day?: Date | null, reference?: string | null): string {
  const time = reference ? new Date(reference) : new Date();
  if (!day || !isValid(day) || !isValid(time)) return '';
  const instant = new Date(day);
  instant.setHours(time.getHours(), time.getMinutes(), time.getSeconds(), time.getMilliseconds());
  return instant.toISOString();
}
