import type { CoveringAssignment } from '../../foundation/contents/coverage.ts';
import { collectLeafIds, findNodeById, isLeaf, type TocNode } from '../../foundation/contents/tocNode.ts';
import { getSelectedNodesForAssignment } from '../../foundation/validation/storedSelection.ts';

/** The pages that assignments cover. What they have stored names the entries above these, too. */
export function listAssignedPages(
  assignments: readonly CoveringAssignment[],
  contents: readonly TocNode[],
): TocNode[] {
  return assignments.flatMap((assignment) =>
    getSelectedNodesForAssignment(assignment, contents).filter(isLeaf),
  );
}

interface ContentHolder {
  contentNodes?: readonly TocNode[] | null;
}

/**
 * The ids of the pages that slots hold. Slots have copies without what others had already: the copies tell what is
 * taken, not the entries of the contents from which they were made.
 */
export function collectScheduledNodeIds(slots: readonly ContentHolder[]): Set<string> {
  return new Set(slots.flatMap(({ contentNodes }) => (contentNodes ?? []).flatMap(collectLeafIds)));
}

/** The ids of all entries of the contents that slots have in full. */
export function findTakenIds(slots: readonly ContentHolder[], contents: readonly TocNode[]): Set<string> {
  const taken = collectScheduledNodeIds(slots);
  const mark = (node: TocNode): boolean => {
    if (isLeaf(node)) return taken.has(node.id);
    const isTaken = node.children!.map(mark).every(Boolean);
    if (isTaken) taken.add(node.id);
    return isTaken;
  };
  contents.forEach(mark);
  return taken;
}

/** The nodes without those of the ids, and without branches of which nothing remains. */
export function removeNodesById(nodes: readonly TocNode[], ids: ReadonlySet<string>): readonly TocNode[] {
  if (ids.size === 0) return nodes;
  return nodes.flatMap((node) => {
    if (ids.has(node.id)) return [];
    if (isLeaf(node)) return node;
    const children = removeNodesById(node.children!, ids);
    return children.length > 0 ? { ...node, children } : [];
  });
}

/** What no slot has yet of an entry of the contents; null when that is nothing. */
export function buildUnscheduledNodeCopy(
  node: TocNode | null | undefined,
  contents: readonly TocNode[],
  slots: readonly ContentHolder[],
): TocNode | null {
  if (!node?.id) return null;
  const copy = structuredClone(findNodeById(contents, node.id) ?? node);
  return removeNodesById([copy], findTakenIds(slots, contents))[0] ?? null;
}
