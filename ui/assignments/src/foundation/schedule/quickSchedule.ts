import { dateTimeUtils } from '@velmora/framework/dates';
import { eachDayOfInterval } from 'date-fns';

import { ASSIGNMENT_ID_PREFIX, WEEKDAY_INDEX } from '../constants.ts';
import type { TocNode } from '../contents/tocNode.ts';
import { parseCourseDay } from '../dates/days.ts';

/** From which weekdays and days a schedule is made. */
export interface QuickScheduleFormValues {
  /** Keys of `WEEKDAY_INDEX`. */
  dueDays: readonly string[];
  /** "HH:mm" */
  dueTime: string;
  timeZone: string;
  /** A storage date, or a timestamp. */
  startDate: string;
  endDate: string;
}

/** One day of a schedule, and what is due on it. */
export interface QuickScheduleSlot {
  id: string;
  title: string;
  date: string;
  time: string;
  sections: { id: string; label: string }[];
  chapters: TocNode[];
  contentNodes: TocNode[];
}

export const EMPTY_QUICK_SCHEDULE_FORM_VALUES: QuickScheduleFormValues = {
  dueDays: [],
  dueTime: '',
  timeZone: '',
  startDate: '',
  endDate: '',
};

/** An empty slot for each day of the schedule that falls on one of its weekdays. */
export function buildQuickScheduleAssignments(
  values?: Partial<QuickScheduleFormValues> | null,
): QuickScheduleSlot[] {
  const { dueDays = [], dueTime = '', startDate, endDate } = values ?? {};
  const [start, end] = [parseCourseDay(startDate), parseCourseDay(endDate)];
  if (!start || !end || start > end) return [];
  const weekdays = new Set(dueDays.map((day) => WEEKDAY_INDEX[day]));
  return eachDayOfInterval({ start, end })
    .filter((day) => weekdays.has(day.getDay()))
    .map((day, position) => ({
      id: `${ASSIGNMENT_ID_PREFIX}-qs-${position + 1}`,
      title: `Assignment ${position + 1}`,
      date: dateTimeUtils.formatDateToStorage(day),
      time: dueTime,
      sections: [],
      chapters: [],
      contentNodes: [],
    }));
}
