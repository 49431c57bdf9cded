import { useState } from 'react';

import {
  buildQuickScheduleAssignments,
  type QuickScheduleFormValues,
  type QuickScheduleSlot,
} from '../../../foundation/schedule/quickSchedule.ts';

interface SlotSource {
  assignments?: readonly QuickScheduleSlot[] | null;
  scheduleFormValues: Partial<QuickScheduleFormValues>;
  editingAssignmentId: string;
}

/**
 * The slots of the builder, and which of them is edited. Those of the host win whenever it gives others; without any,
 * they are made anew when the values of the form change, which may come in a new record each time.
 */
export function useSlots({ assignments, scheduleFormValues, editingAssignmentId }: SlotSource) {
  const source = assignments ?? JSON.stringify(scheduleFormValues);
  const list = () => assignments ?? buildQuickScheduleAssignments(scheduleFormValues);
  const [held, setHeld] = useState(() => ({ source, slots: list() }));
  const [edited, setEdited] = useState({ given: editingAssignmentId, id: editingAssignmentId });

  let { slots } = held;
  let editingId = edited.id;
  if (held.source !== source) {
    slots = list();
    setHeld({ source, slots });
    if (!assignments) editingId = '';
  }
  if (edited.given !== editingAssignmentId) editingId = editingAssignmentId;
  if (editingId !== edited.id || edited.given !== editingAssignmentId) {
    setEdited({ given: editingAssignmentId, id: editingId });
  }

  return {
    slots,
    editingId,
    setSlots: (next: readonly QuickScheduleSlot[]) => setHeld({ source, slots: next }),
    setEditingId: (id: string) => setEdited({ given: editingAssignmentId, id }),
  };
}
