import { type ClassAssignment, type ClassFacts, dueAt } from '@velmora/assignments/classes';
import { dateTimeUtils } from '@velmora/assignments/foundation';
import {
  coverSlot,
  quickScheduleHelpers,
  type QuickScheduleFormValues,
  type QuickScheduleSlot,
} from '@velmora/assignments/schedule';
import { addDays } from 'date-fns';

/** A schedule that is being filled. */
export interface ScheduleDraft {
  /** Begins the ids of its assignments, so that a list whose answer was lost is sent again under the same. */
  id: string;
  values: QuickScheduleFormValues;
  slots: readonly QuickScheduleSlot[];
  /** Its assignments as the class got them, or may have got them: they may have been changed there since. */
  sent?: readonly Required<ClassAssignment>[];
}

/** The first days of a schedule, as far as it is too late for an assignment on them. */
export function listPassedDays({ startDate, dueTime: time, timeZone }: QuickScheduleFormValues): string[] {
  const days: string[] = [];
  const start = dateTimeUtils.parseDate(startDate);
  if (!start) return days;
  const dayAfter = (count: number) => dateTimeUtils.formatDateToStorage(addDays(start, count));
  for (let date = startDate; dueAt({ date, time, timeZone }) < new Date(); date = dayAfter(days.length)) {
    days.push(date);
  }
  return days;
}

/** Gives slots that are new names in the page's language, which no other assignment has. */
export function nameSlots(
  slots: readonly QuickScheduleSlot[],
  isNamed: (slot: QuickScheduleSlot) => boolean,
  others: readonly { title: string }[],
  toTitle: (number: number) => string,
): QuickScheduleSlot[] {
  const taken = new Set([...others, ...slots.filter(isNamed)].map(({ title }) => title.toLowerCase()));
  let number = 0;
  const findTitle = () => {
    let title;
    do title = toTitle((number += 1));
    while (taken.has(title.toLowerCase()));
    return title;
  };
  return slots.map((slot) => (isNamed(slot) ? slot : { ...slot, title: findTitle() }));
}

/** The assignments that a schedule makes: those of its days on which something is asked. */
export function toAssignments(
  { id, slots, values }: ScheduleDraft,
  { questions, contents }: ClassFacts,
): Required<ClassAssignment>[] {
  const source = { questionCounts: questions, sourceTocData: contents };
  return slots
    .filter((slot) => quickScheduleHelpers.hasAnyQuickScheduleSlotWithQuestions([slot], source))
    .map((slot) => ({
      id: `${id}-${slot.id}`,
      title: slot.title,
      date: slot.date,
      time: values.dueTime,
      timeZone: values.timeZone,
      textbookCoverage: coverSlot(slot, contents),
    }));
}
