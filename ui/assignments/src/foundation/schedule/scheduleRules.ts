import { dateTimeUtils, type TimeZoneOption } from '@velmora/framework/dates';

import { DEFAULT_DUE_TIME } from '../constants.ts';
import {
  type CourseDates,
  getEarliestStartDay,
  getLatestEndDay,
  getLatestStartDay,
  toQuickScheduleIso,
} from '../dates/courseDates.ts';
import { parseCourseDay, parseLocalDay } from '../dates/days.ts';
import { buildQuickScheduleAssignments, type QuickScheduleFormValues } from './quickSchedule.ts';

/** True for a valid value, else the text that says what is wrong with it. */
export type FieldRule<Value = string> = (value?: Value | null) => true | string;

const OUT_OF_RANGE = 'Choose a date within your course schedule';

export function buildStartDateRule(course: CourseDates = {}, message = OUT_OF_RANGE): FieldRule {
  return (value) => {
    const day = parseLocalDay(value);
    const isBounded = parseCourseDay(course.courseStartDate) ?? parseCourseDay(course.courseEndDate);
    if (!day || !isBounded) return true;
    const latest = getLatestStartDay(course);
    return day < getEarliestStartDay(course) || (latest && day > latest) ? message : true;
  };
}

export function buildEndDateRule(course: CourseDates = {}, message = OUT_OF_RANGE): FieldRule {
  return (value) => {
    const day = parseLocalDay(value);
    const latest = getLatestEndDay(course);
    return day && latest && day > latest ? message : true;
  };
}

export function resolveQuickScheduleDueTime(time?: string | null): string {
  return time || DEFAULT_DUE_TIME;
}

export function resolveQuickScheduleTimeZone(
  zone: string | null | undefined,
  options: readonly TimeZoneOption[],
): string {
  return zone || dateTimeUtils.matchTimezoneToOptions(options) || '';
}

export function resolveQuickScheduleStartDate(date?: string | null, course: CourseDates = {}): string {
  return date || toQuickScheduleIso(getEarliestStartDay(course));
}

/** False once complete values leave no day to schedule. */
export function hasQuickScheduleSlots(values: Partial<QuickScheduleFormValues>): boolean {
  const { dueDays, startDate, endDate } = values;
  if (!dueDays?.length || !startDate || !endDate) return true;
  // Forms keep timestamps, whose text names the day in UTC.
  const toDay = (text: string) => dateTimeUtils.formatDateToStorage(parseLocalDay(text));
  const days = { startDate: toDay(startDate), endDate: toDay(endDate) };
  return buildQuickScheduleAssignments({ ...values, ...days }).length > 0;
}
