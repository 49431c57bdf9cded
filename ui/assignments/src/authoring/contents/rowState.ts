import {
  isAllDescendantsAssigned,
  isNodeOrDescendantAssigned,
} from '../../foundation/contents/assignedMarks.ts';
import { isLeaf, type TocNode } from '../../foundation/contents/tocNode.ts';
import { isFullyCovered, isFullySelected, isNodeSelected, isPartlySelected } from './selection.ts';
import type { SelectionList } from './selection.ts';
import type { ChapterContent } from './treeContext.tsx';

export interface RowState {
  isChecked: boolean;
  isIndeterminate: boolean;
  isDisabled: boolean;
  isAllAssigned: boolean;
  isDraggable: boolean;
  tooltip?: string;
  /** What other assignments have of a chapter. */
  status?: string;
}

/** How a row of the tree stands, by what is selected here and assigned elsewhere. */
export function readRowState(
  node: TocNode,
  level: number,
  selection: SelectionList,
  { restrictAssigned = false, variant, textInfo }: ChapterContent,
): RowState {
  const isInner = !isLeaf(node);
  const isAllAssigned = restrictAssigned && isAllDescendantsAssigned(node);
  const hasAssigned = restrictAssigned && isNodeOrDescendantAssigned(node);
  const isWhole = isFullySelected(node, selection);
  const isChecked = isInner && restrictAssigned ? isFullyCovered(node, selection) : isWhole;
  const { alreadyAssignedLabel = 'Already assigned', partiallyAssignedLabel = 'Partially assigned' } =
    textInfo;
  const status =
    level > 0
      ? undefined
      : isAllAssigned
        ? alreadyAssignedLabel
        : hasAssigned
          ? partiallyAssignedLabel
          : undefined;
  return {
    isChecked,
    isIndeterminate: isInner && !isChecked && !isWhole && isPartlySelected(node, selection),
    isDisabled: isInner ? isAllAssigned : hasAssigned && !isNodeSelected(node, selection),
    isAllAssigned,
    isDraggable: variant === 'schedule' && !status && !(restrictAssigned && node.isSectionAssigned),
    tooltip: isAllAssigned
      ? textInfo.includedInAnotherAssignmentTooltip
      : isInner && hasAssigned
        ? textInfo.someSectionsIncludedInAnotherAssignmentTooltip
        : undefined,
    status,
  };
}
