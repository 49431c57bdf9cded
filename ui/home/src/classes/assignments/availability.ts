import type { ClassAssignment, ClassSettings } from '@velmora/assignments/classes';
import { dateTimeUtils } from '@velmora/assignments/foundation';
import { subDays } from 'date-fns';

/** How many days before they are due students see assignments; otherwise they see them at once. */
const DAYS_BEFORE: Readonly<Record<string, number>> = {
  FOUR_WEEKS_BEFORE: 28,
  TWO_WEEKS_BEFORE: 14,
  ONE_WEEK_BEFORE: 7,
};

/** The day on which students will see an assignment; null once they do. */
export function findOpeningDay(
  { date, timeZone }: ClassAssignment,
  settings: ClassSettings | undefined,
  now = new Date(),
): Date | null {
  const days = DAYS_BEFORE[settings?.assignmentAvailability ?? ''];
  const due = dateTimeUtils.parseDate(date);
  if (!days || !due) return null;
  const opensOn = subDays(due, days);
  const today = dateTimeUtils.utcToWallClock(now.toISOString(), timeZone)?.date ?? '';
  return dateTimeUtils.formatDateToStorage(opensOn) > today ? opensOn : null;
}
