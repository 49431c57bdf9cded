import { dateTimeUtils, type TimeZoneOption } from '@velmora/framework/dates';

import type { CourseDates } from '../../../foundation/dates/courseDates.ts';
import { parseLocalDay } from '../../../foundation/dates/days.ts';
import type { QuickScheduleFormValues } from '../../../foundation/schedule/quickSchedule.ts';
import {
  resolveQuickScheduleDueTime,
  resolveQuickScheduleStartDate,
  resolveQuickScheduleTimeZone,
} from '../../../foundation/schedule/scheduleRules.ts';

/**
 * What the form starts with. It keeps days as storage dates: the text of a timestamp names the day in UTC, which is
 * another one in the evening or the morning.
 */
export function toStartValues(
  given: Partial<QuickScheduleFormValues>,
  timeZoneOptions: readonly TimeZoneOption[],
  course: CourseDates,
): QuickScheduleFormValues {
  const toDay = (text?: string) => dateTimeUtils.formatDateToStorage(parseLocalDay(text));
  return {
    dueDays: given.dueDays ?? [],
    dueTime: resolveQuickScheduleDueTime(given.dueTime),
    timeZone: resolveQuickScheduleTimeZone(given.timeZone, timeZoneOptions),
    startDate: toDay(resolveQuickScheduleStartDate(given.startDate, course)),
    endDate: toDay(given.endDate),
  };
}
