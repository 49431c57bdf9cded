import type { CoveringAssignment } from '../../foundation/contents/coverage.ts';
import { isLeaf, type TocNode } from '../../foundation/contents/tocNode.ts';
import { getSelectedNodesForAssignment } from '../../foundation/validation/storedSelection.ts';
import { collectScheduledNodeIds, removeNodesById } from './scheduledContent.ts';

/** The contents without the pages that assignments have: what there is left to schedule. */
export function leaveOutAssigned(
  contents: readonly TocNode[],
  assignments: readonly CoveringAssignment[],
): readonly TocNode[] {
  const contentNodes = assignments.flatMap((assignment) =>
    getSelectedNodesForAssignment(assignment, contents).filter(isLeaf),
  );
  return removeNodesById(contents, collectScheduledNodeIds([{ contentNodes }]));
}
