import { ASSIGNMENT_ID_PREFIX } from '../../foundation/constants.ts';
import { parseCourseDay } from '../../foundation/dates/days.ts';
import type { QuickScheduleFormValues, QuickScheduleSlot } from '../../foundation/schedule/quickSchedule.ts';

export function slotHasContent(slot?: QuickScheduleSlot | null): boolean {
  return Boolean(slot?.contentNodes?.length);
}

/** Whether a day is one of the schedule, whose first and last are included. */
export function isDateWithinSchedule(date: string, values: Partial<QuickScheduleFormValues>): boolean {
  const [day, start, end] = [date, values.startDate, values.endDate].map(parseCourseDay);
  return Boolean(day && start && end && day >= start && day <= end);
}

/** The days on which something is due. */
export function getOccupiedScheduleDates(
  slots: readonly QuickScheduleSlot[],
  { excludeAssignmentId }: { excludeAssignmentId?: string } = {},
): Set<string> {
  const filled = slots.filter((slot) => slot.id !== excludeAssignmentId && slotHasContent(slot));
  return new Set(filled.map(({ date }) => date).filter(Boolean));
}

export function findSlotByDate(slots: readonly QuickScheduleSlot[], date: string): QuickScheduleSlot | null {
  return (date && slots.find((slot) => slot.date === date)) || null;
}

interface NewSlot {
  dateIso: string;
  scheduleFormValues?: Partial<QuickScheduleFormValues>;
  assignments: readonly QuickScheduleSlot[];
  title?: string;
}

/** An empty slot for a day that has none, numbered after all others. */
export function createQuickScheduleSlot({
  dateIso,
  scheduleFormValues,
  assignments,
  title,
}: NewSlot): QuickScheduleSlot {
  const numbers = assignments.map(({ id }) => Number(/-qs-(\d+)/.exec(id)?.[1] ?? 0));
  const number = Math.max(0, ...numbers) + 1;
  return {
    id: `${ASSIGNMENT_ID_PREFIX}-qs-${number}-${dateIso}`,
    title: title || `Assignment ${number}`,
    date: dateIso,
    time: scheduleFormValues?.dueTime ?? '',
    sections: [],
    chapters: [],
    contentNodes: [],
  };
}

/** The list with the slot in the place of the one that had its day, or in the order of days. */
export function upsertSlotByDate(
  slots: readonly QuickScheduleSlot[],
  slot: QuickScheduleSlot,
): QuickScheduleSlot[] {
  const position = slots.findIndex(({ date }) => date === slot.date);
  return position < 0 ? sortByDate([...slots, slot]) : slots.with(position, slot);
}

/**
 * The list with a slot on another day. An empty slot that had the day takes the other's; one with content keeps it,
 * and nothing changes.
 */
export function moveSlot(
  slots: readonly QuickScheduleSlot[],
  slotId: string,
  date: string,
): readonly QuickScheduleSlot[] {
  const slot = slots.find(({ id }) => id === slotId);
  const other = findSlotByDate(slots, date);
  if (!slot || slot === other || slotHasContent(other)) return slots;
  return sortByDate(
    slots.map((one) => {
      if (one === slot) return { ...one, date };
      return one === other ? { ...one, date: slot.date } : one;
    }),
  );
}

function sortByDate(slots: readonly QuickScheduleSlot[]): QuickScheduleSlot[] {
  return slots.toSorted((one, other) => one.date.localeCompare(other.date));
}
