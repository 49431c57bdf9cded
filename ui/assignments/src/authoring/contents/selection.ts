import {
  isLeaf,
  type NodeOrId,
  toNodeId,
  type TocNode,
  walkNodes,
} from '../../foundation/contents/tocNode.ts';

/** What has been picked in a tree, in this order. */
export type SelectionList = readonly NodeOrId[];

/** Every row asks whether it is selected: the ids of a list are gathered once. */
const idsOfLists = new WeakMap<SelectionList, ReadonlySet<string>>();

function idsOf(selection: SelectionList): ReadonlySet<string> {
  const known = idsOfLists.get(selection);
  if (known) return known;
  const ids = new Set(selection.map(toNodeId));
  idsOfLists.set(selection, ids);
  return ids;
}

export function isNodeSelected(node: TocNode, selection: SelectionList): boolean {
  return idsOf(selection).has(node.id);
}

/** Whether all pages below a node are selected; its own entry doesn't count. */
export function isFullySelected(node: TocNode, selection: SelectionList): boolean {
  if (isLeaf(node)) return isNodeSelected(node, selection);
  return node.children!.every((child) => isFullySelected(child, selection));
}

/** Whether what is left of a node by other assignments is selected. */
export function isFullyCovered(node: TocNode, selection: SelectionList): boolean {
  if (isLeaf(node)) return Boolean(node.isSectionAssigned) || isNodeSelected(node, selection);
  return node.children!.every((child) => child.isSectionAssigned || isFullyCovered(child, selection));
}

/** Whether something that others haven't assigned is selected below a node. */
export function isPartlySelected(node: TocNode, selection: SelectionList): boolean {
  return Boolean(
    node.children?.some(
      (child) =>
        (!child.isSectionAssigned && isNodeSelected(child, selection)) || isPartlySelected(child, selection),
    ),
  );
}

export function toggleNodeSelection(node: NodeOrId, selection: SelectionList): SelectionList {
  const id = toNodeId(node);
  return idsOf(selection).has(id)
    ? selection.filter((entry) => toNodeId(entry) !== id)
    : [...selection, node];
}

/** What lies below a node, all selected but for what others have assigned, or all unselected. */
export function setDescendantsSelection(
  node: TocNode,
  isWanted: boolean,
  selection: SelectionList,
): SelectionList {
  const below = [...walkNodes(node.children)];
  if (isWanted) {
    return [
      ...selection,
      ...below.filter((one) => !one.isSectionAssigned && !isNodeSelected(one, selection)),
    ];
  }
  const ids = new Set(below.map(({ id }) => id));
  return selection.filter((entry) => !ids.has(toNodeId(entry)));
}

/** The selection after a click on a node's box. */
export function toggleChapterSelection(node: TocNode, selection: SelectionList): SelectionList {
  if (isLeaf(node)) return toggleNodeSelection(node, selection);
  if (isFullySelected(node, selection) || isFullyCovered(node, selection)) {
    return setDescendantsSelection(node, false, selection).filter((entry) => toNodeId(entry) !== node.id);
  }
  const withNode = isNodeSelected(node, selection) ? selection : [...selection, node];
  return setDescendantsSelection(node, true, withNode);
}
