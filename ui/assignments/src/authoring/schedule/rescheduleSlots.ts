import {
  buildQuickScheduleAssignments,
  type QuickScheduleFormValues,
  type QuickScheduleSlot,
} from '../../foundation/schedule/quickSchedule.ts';
import { fillSlot } from './slotContent.ts';
import {
  createQuickScheduleSlot,
  findSlotByDate,
  isDateWithinSchedule,
  slotHasContent,
  upsertSlotByDate,
} from './slots.ts';

type Values = Partial<QuickScheduleFormValues>;

interface Schedule {
  values: Values;
  slots: readonly QuickScheduleSlot[];
}

/**
 * The slots of other values, with all content whose day is one of theirs, or was chosen by hand and lies in the new
 * term. `lost` is what has no day any more.
 */
export function rescheduleSlots(
  { values: before, slots: known }: Schedule,
  values: Values,
  takenDates: ReadonlySet<string> = new Set(),
): { slots: QuickScheduleSlot[]; lost: QuickScheduleSlot[] } {
  const wereDue = new Set(buildQuickScheduleAssignments(before).map(({ date }) => date));
  let slots = buildQuickScheduleAssignments(values).filter(({ date }) => !takenDates.has(date));
  const lost: QuickScheduleSlot[] = [];
  for (const slot of known.filter(slotHasContent)) {
    const { date, title, contentNodes } = slot;
    const isByHand = !wereDue.has(date) && isDateWithinSchedule(date, values);
    const place =
      findSlotByDate(slots, date) ??
      (isByHand
        ? createQuickScheduleSlot({ dateIso: date, scheduleFormValues: values, assignments: slots })
        : null);
    if (place) slots = upsertSlotByDate(slots, fillSlot({ ...place, title }, contentNodes));
    else lost.push(slot);
  }
  return { slots, lost };
}
