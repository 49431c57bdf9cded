import { findNodeById, isLeaf, type NodeOrId, toNodeId, type TocNode } from './tocNode.ts';

/** A copy of the contents that says of each node whether an assignment has it already. */
export function markAssignedSections(
  nodes: readonly TocNode[],
  assignedIds: readonly string[] | ReadonlySet<string>,
): TocNode[] {
  const ids = new Set(assignedIds);
  const mark = (node: TocNode): TocNode => ({
    ...node,
    isSectionAssigned: ids.has(node.id),
    ...(node.children && { children: node.children.map(mark) }),
  });
  return nodes.map(mark);
}

export function isNodeOrDescendantAssigned(node: TocNode): boolean {
  return Boolean(node.isSectionAssigned) || Boolean(node.children?.some(isNodeOrDescendantAssigned));
}

export function isAllDescendantsAssigned(node: TocNode): boolean {
  return isLeaf(node) ? Boolean(node.isSectionAssigned) : node.children!.every(isAllDescendantsAssigned);
}

export function findInChapterChildren(nodes: readonly NodeOrId[] | null | undefined, id: string): boolean {
  return (nodes ?? []).some((node) => {
    if (toNodeId(node) === id) return true;
    return typeof node !== 'string' && findNodeById(node.children, id) !== null;
  });
}
