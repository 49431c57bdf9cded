import type { ClassAssignment, ClassFacts } from '@velmora/assignments/classes';
import { dateTimeUtils } from '@velmora/assignments/foundation';
import {
  leaveOutAssigned,
  type QuickScheduleFormValues,
  type QuickScheduleSlot,
  rescheduleSlots,
} from '@velmora/assignments/schedule';
import { useMemo } from 'react';

import type { ClassRoom } from '../../ClassRoom.ts';
import { useDraft } from '../../useDraft.ts';
import { keptSchedules } from './keptSchedules.ts';
import { listPassedDays, nameSlots, type ScheduleDraft, toAssignments } from './scheduleDraft.ts';
import { useText } from './texts/index.ts';

/** The schedule that is being made for a class, without the days and the content that its assignments have. */
export function useScheduleDraft(room: ClassRoom, facts: ClassFacts) {
  const say = useText();
  const { contents } = facts;
  const [kept, keep] = useDraft(keptSchedules, room);
  // Its own are there when they were saved and the answer was lost: it can be sent again.
  const assignments = useMemo(
    () => facts.assignments.filter(({ id }) => !kept || !id.startsWith(kept.id)),
    [facts.assignments, kept],
  );

  const takenDates = useMemo(() => findTakenDates(assignments, kept?.values), [assignments, kept]);
  // Assignments may have been made in other ways since the draft was left.
  const free = useMemo(
    () => leaveOutAssigned(contents, kept?.slots ?? [], assignments),
    [contents, kept, assignments],
  );
  const draft = useMemo(() => {
    const isOpen = (slot: QuickScheduleSlot) => hasContent(slot) || !takenDates.has(slot.date);
    return kept && { ...kept, slots: free.slots.filter(isOpen) };
  }, [kept, free, takenDates]);
  const made = useMemo(() => (draft ? toAssignments(draft, facts) : []), [draft, facts]);

  const madeIds = new Set(made.map(({ id }) => id));
  /** Saved by a list whose answer was lost, and not wanted any more. */
  const outdated = facts.assignments
    .map(({ id }) => id)
    .filter((id) => kept && id.startsWith(kept.id) && !madeIds.has(id));

  const name = (slots: readonly QuickScheduleSlot[], isNamed: (slot: QuickScheduleSlot) => boolean) =>
    nameSlots(slots, isNamed, assignments, (number) => say('assignment', { number }));

  return {
    draft,
    /** The assignments that it makes as it is. */
    made,
    outdated,
    /** It was left so long ago that it needs other days. */
    isLate: draft?.slots.some(({ date }) => date < dateTimeUtils.formatDateToStorage(new Date())) ?? false,
    takenDates,
    contents: free.contents,
    /** Whoever has left and come back while it was saved may have gone on with it: that stays. */
    discard: () => {
      if (keptSchedules.get(room) === kept) keep();
    },
    /** What the class has got, or may have got, can be changed there before it is saved again. */
    noteSent: (isSaved: boolean) => {
      const left = keptSchedules.get(room);
      const known = (!isSaved && left?.sent) || [];
      const others = made.filter(({ id }) => !known.some((one) => one.id === id));
      if (left) keep({ ...left, sent: [...known, ...others] });
    },

    /** The draft with the days of other values, and how many filled days have no place among them. */
    plan: (values: QuickScheduleFormValues): { next: ScheduleDraft; lost: number } => {
      // One that comes back to the same values keeps everything.
      if (draft && JSON.stringify(draft.values) === JSON.stringify(values)) return { next: draft, lost: 0 };
      const known = draft ?? { id: crypto.randomUUID(), values, slots: [] };
      const { slots, lost } = rescheduleSlots(known, values, findTakenDates(assignments, values));
      return { next: { ...known, values, slots: name(slots, hasContent) }, lost: lost.length };
    },
    keep,
    changeSlots: (slots: readonly QuickScheduleSlot[]) => {
      const known = new Set(draft?.slots.map(({ id }) => id));
      keep({ ...draft!, slots: name(slots, ({ id }) => known.has(id)) });
    },
  };
}

function findTakenDates(
  assignments: readonly ClassAssignment[],
  values?: QuickScheduleFormValues,
): ReadonlySet<string> {
  return new Set([...assignments.map(({ date }) => date), ...(values ? listPassedDays(values) : [])]);
}

function hasContent({ contentNodes }: QuickScheduleSlot): boolean {
  return contentNodes.length > 0;
}
