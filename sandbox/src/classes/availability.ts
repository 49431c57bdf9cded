import type { Assignment, ClassRecord } from './classRecord.ts';

const DAY = 86_400_000;

/** How many days before they are due students see assignments. */
const DAYS_BEFORE: Record<string, number> = {
  FOUR_WEEKS_BEFORE: 28,
  TWO_WEEKS_BEFORE: 14,
  ONE_WEEK_BEFORE: 7,
};

/** What students may see by now. */
export function listOpenAssignments({ assignments, settings }: ClassRecord, now: Date): Assignment[] {
  const days = DAYS_BEFORE[settings?.assignmentAvailability ?? ''];
  if (!days) return assignments;
  return assignments.filter(({ date, timeZone }) => {
    const opensOn = new Date(Date.parse(date) - days * DAY).toISOString().slice(0, 10);
    return opensOn <= toDayIn(timeZone, now);
  });
}

/** "yyyy-MM-dd" */
function toDayIn(timeZone: string, now: Date): string {
  return new Intl.DateTimeFormat('en-CA', { timeZone }).format(now);
}
