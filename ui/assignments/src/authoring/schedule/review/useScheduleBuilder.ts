import { useState } from 'react';

import type { TocNode } from '../../../foundation/contents/tocNode.ts';
import type {
  QuickScheduleFormValues,
  QuickScheduleSlot,
} from '../../../foundation/schedule/quickSchedule.ts';
import { buildUnscheduledNodeCopy } from '../../contents/scheduledContent.ts';
import { addNodeCopy, fillSlot, removeSection } from '../slotContent.ts';
import {
  createQuickScheduleSlot,
  findSlotByDate,
  moveSlot,
  slotHasContent,
  upsertSlotByDate,
} from '../slots.ts';
import { useSlots } from './useSlots.ts';

type Slots = readonly QuickScheduleSlot[];

/** A slot as the list shows it. */
type Row = { id: string };

/** What the day that is asked for is to be given to. */
export type DateAction =
  | { type: 'node'; node: TocNode }
  | { type: 'assignment'; assignment: QuickScheduleSlot; mode: 'reschedule' };

/** What a host is told. The lists are those after the change, which it was given before by `onAssignmentsChange`. */
export interface ScheduleBuilderCallbacks {
  onAssignmentsChange?: (assignments: Slots) => void;
  onContentDrop?: (drop: { assignmentId: string; nodePayload: TocNode; assignments: Slots }) => void;
  onAssignmentEdit?: (slot: QuickScheduleSlot) => void;
  onAssignmentCancelEdit?: (slot: QuickScheduleSlot) => void;
  onAssignmentSave?: (change: { assignmentId: string; title: string; assignments: Slots }) => void;
  onAssignmentRemove?: (change: { assignmentId: string; assignments: Slots }) => void;
  onAssignmentSlotRemove?: (change: { assignmentId: string; assignments: Slots }) => void;
  onSectionRemove?: (change: { assignmentId: string; sectionNumber: string; assignments: Slots }) => void;
  onScheduleMenuAction?: (itemId: string, node: TocNode) => void;
  /** The entry for which a day is asked and, once there is one, what has come of it. */
  onAddToDate?: (
    change:
      | TocNode
      | { targetDateIso: string; context: DateAction; targetAssignmentId: string; assignments: Slots },
  ) => void;
  onDueDateClick?: (slot: QuickScheduleSlot) => void;
}

interface ScheduleBuilderOptions {
  assignments?: Slots | null;
  scheduleFormValues: Partial<QuickScheduleFormValues>;
  editingAssignmentId: string;
  tocData: readonly TocNode[];
  canAddToFilledDays: boolean;
  callback: ScheduleBuilderCallbacks;
}

/** What can be done to a schedule's slots. */
export function useScheduleBuilder(options: ScheduleBuilderOptions) {
  const { tocData, canAddToFilledDays, callback, ...source } = options;
  const { slots, editingId, setSlots, setEditingId } = useSlots(source);
  const [dateAction, setDateAction] = useState<DateAction | null>(null);

  const takeOver = (next: Slots) => {
    setSlots(next);
    callback.onAssignmentsChange?.(next);
    return next;
  };
  const find = ({ id }: Row) => slots.find((slot) => slot.id === id);
  const change = (id: string, edit: (slot: QuickScheduleSlot) => QuickScheduleSlot) =>
    takeOver(slots.map((slot) => (slot.id === id ? edit(slot) : slot)));

  /** Gives a day to an entry of the contents that no slot has in full yet. */
  const addToDate = (node: TocNode, date: string): { next: Slots; target?: QuickScheduleSlot } => {
    const copy = buildUnscheduledNodeCopy(node, tocData, slots);
    const known = findSlotByDate(slots, date);
    if (!copy || (slotHasContent(known) && !canAddToFilledDays)) return { next: slots };
    const { scheduleFormValues } = source;
    const slot = known ?? createQuickScheduleSlot({ dateIso: date, scheduleFormValues, assignments: slots });
    const target = addNodeCopy(slot, copy, tocData);
    return { next: upsertSlotByDate(slots, target), target };
  };

  return {
    slots,
    editingId,
    dateAction,

    dropContent: ({ id }: Row, text: string) => {
      const nodePayload = readPayload(text);
      if (!nodePayload) return;
      const copy = buildUnscheduledNodeCopy(nodePayload, tocData, slots);
      const assignments = change(id, (slot) => (copy ? addNodeCopy(slot, copy, tocData) : slot));
      setEditingId('');
      callback.onContentDrop?.({ assignmentId: id, nodePayload, assignments });
    },

    toggleEditing: (row: Row) => {
      const slot = find(row);
      if (!slot) return;
      setEditingId(editingId === slot.id ? '' : slot.id);
      callback.onAssignmentEdit?.(slot);
    },

    leaveEditing: (row: Row) => {
      const slot = find(row);
      setEditingId('');
      if (slot) callback.onAssignmentCancelEdit?.(slot);
    },

    rename: ({ id }: Row, text: string) => {
      const title = text.trim();
      const assignments = change(id, (slot) => ({ ...slot, title: title || slot.title }));
      callback.onAssignmentSave?.({ assignmentId: id, title, assignments });
    },

    removeSection: ({ id }: Row, chip: string | number) => {
      const chipId = String(chip);
      const assignments = change(id, (slot) => removeSection(slot, chipId));
      callback.onSectionRemove?.({ assignmentId: id, sectionNumber: chipId, assignments });
    },

    /** Empties a slot, or takes an empty one out. */
    remove: ({ id: assignmentId }: Row) => {
      if (slotHasContent(find({ id: assignmentId }))) {
        const assignments = change(assignmentId, (slot) => fillSlot(slot, []));
        callback.onAssignmentRemove?.({ assignmentId, assignments });
        return;
      }
      const assignments = takeOver(slots.filter(({ id }) => id !== assignmentId));
      if (editingId === assignmentId) setEditingId('');
      callback.onAssignmentSlotRemove?.({ assignmentId, assignments });
    },

    askForDate: (node: TocNode) => {
      callback.onAddToDate?.(node);
      setDateAction({ type: 'node', node });
    },

    askForOtherDate: (row: Row) => {
      const assignment = find(row);
      if (!assignment) return;
      setDateAction({ type: 'assignment', assignment, mode: 'reschedule' });
      callback.onDueDateClick?.(assignment);
    },

    closeDate: () => setDateAction(null),

    finishDate: (date: string) => {
      setDateAction(null);
      if (!dateAction || !date) return;
      const { next, target } =
        dateAction.type === 'node'
          ? addToDate(dateAction.node, date)
          : {
              next: moveSlot(slots, dateAction.assignment.id, date),
              target: slots.find(({ id }) => id === dateAction.assignment.id),
            };
      const targetAssignmentId = target?.id ?? '';
      takeOver(next);
      setEditingId(targetAssignmentId);
      callback.onAddToDate?.({
        targetDateIso: date,
        context: dateAction,
        targetAssignmentId,
        assignments: next,
      });
    },
  };
}

/** The entry of the contents that a drag tells of; nothing for whatever else is dropped. */
function readPayload(text: string): TocNode | null {
  try {
    const payload: unknown = JSON.parse(text);
    const isNode = typeof payload === 'object' && payload !== null && 'id' in payload && payload.id;
    return isNode ? (payload as TocNode) : null;
  } catch {
    return null;
  }
}
