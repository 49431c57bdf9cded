import { dateTimeUtils } from '@velmora/framework/dates';
import { setYear } from 'date-fns';

import { type CourseDates } from '../../foundation/dates/courseDates.ts';
import { parseCourseDay } from '../../foundation/dates/days.ts';
import type { ScheduleEntry } from '../../foundation/validation/schedule.ts';

/**
 * The entries with days that can be used. A day that is missing is to be given by hand; one that lies in the course
 * but for its year, as in last year's syllabus, gets the course's.
 */
export function normalizeDates<Entry extends ScheduleEntry>(
  entries: readonly Entry[],
  { courseStartDate, courseEndDate }: CourseDates,
): Entry[] {
  const [start, end] = [courseStartDate, courseEndDate].map(parseCourseDay);
  return entries.map((entry) => {
    const day = parseCourseDay(entry.date);
    if (!day) return { ...entry, date: '', dateNormalizationAction: 'MANUAL_ENTRY_REQUIRED' };
    const date = dateTimeUtils.formatDateToStorage(day);
    if (!start || !end || (day >= start && day <= end)) return { ...entry, date };
    const moved = [start, end]
      .map((bound) => setYear(day, bound.getFullYear()))
      .find((other) => other >= start && other <= end);
    if (!moved) return { ...entry, date };
    const adjusted = dateTimeUtils.formatDateToStorage(moved);
    return { ...entry, date: adjusted, dateNormalizationAction: 'YEAR_ADJUSTED' };
  });
}
