import type { CoveringAssignment } from '../../foundation/contents/coverage.ts';
import type { TocNode } from '../../foundation/contents/tocNode.ts';
import type { QuickScheduleSlot } from '../../foundation/schedule/quickSchedule.ts';
import { collectScheduledNodeIds, listAssignedPages, removeNodesById } from '../contents/scheduledContent.ts';
import { fillSlot } from './slotContent.ts';

/** The contents, and the slots of a schedule, without the pages that assignments have. */
export function leaveOutAssigned(
  contents: readonly TocNode[],
  slots: readonly QuickScheduleSlot[],
  assignments: readonly CoveringAssignment[],
): { contents: readonly TocNode[]; slots: readonly QuickScheduleSlot[] } {
  const pages = collectScheduledNodeIds([{ contentNodes: listAssignedPages(assignments, contents) }]);
  const isTouched = (slot: QuickScheduleSlot) =>
    [...collectScheduledNodeIds([slot])].some((id) => pages.has(id));
  return {
    contents: removeNodesById(contents, pages),
    slots: slots.map((slot) =>
      isTouched(slot) ? fillSlot(slot, [...removeNodesById(slot.contentNodes, pages)]) : slot,
    ),
  };
}
