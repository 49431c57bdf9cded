import { getTopLevelChapterId, isFullyAssignedChapterOnRow } from './chapters.ts';
import { asCoverageArray, type CoverageChapter, getChapterRefId, type TextbookCoverage } from './coverage.ts';
import { getAssignmentChaptersNumbers } from './numbers.ts';
import { findNodeById, isLeaf, type NodeOrId, toNodeId, type TocNode, walkNodes } from './tocNode.ts';

/** The questions of a chapter, each with the page that it belongs to. */
export interface ChapterQuestions {
  chapterId?: string | null;
  questions?: readonly { pageId?: string | null }[] | null;
}

export function calculateSectionsAndQuestions(
  assignment: { chapters?: readonly NodeOrId[] | null } | null | undefined,
  mapping: readonly ChapterQuestions[] | null | undefined,
  nodes: readonly TocNode[] = [],
): { sections: number; questions: number } {
  const ids = getSelectedNodeIds(assignment?.chapters);
  const isInner = (id: string) => !isLeaf(findNodeById(nodes, id) ?? { id });
  return {
    sections: [...ids].filter((id) => !isInner(id)).length,
    questions: asCoverageArray(mapping)
      .flatMap(({ questions }) => asCoverageArray(questions))
      .filter(({ pageId }) => pageId && ids.has(pageId)).length,
  };
}

/** What an assignment stores of the nodes that were picked for it. */
export function createTextbookCoverage(
  selected: readonly NodeOrId[] | null | undefined,
  nodes: readonly TocNode[],
): TextbookCoverage {
  const picked = asCoverageArray(selected);
  const entries = new Map<string, CoverageChapter>();
  for (const node of picked) {
    const chapterId = getTopLevelChapterId(node, nodes);
    if (!entries.has(chapterId)) entries.set(chapterId, toChapterEntry(node, chapterId, nodes));
  }
  const parts = picked.filter((node) => !nodes.some(({ id }) => id === toNodeId(node)));
  const titleOf = (node: NodeOrId) =>
    typeof node === 'string' ? findNodeById(nodes, node)?.title : node.title;
  return {
    chapters: [...entries.values()],
    sections:
      parts.length > 0 ? parts.map((node) => getAssignmentChaptersNumbers(titleOf(node))[0] ?? null) : null,
    pages: getCoveragePageIdsForPayload(picked, nodes),
    sectionIds: [],
  };
}

function toChapterEntry(node: NodeOrId, chapterId: string, nodes: readonly TocNode[]): CoverageChapter {
  const position = nodes.findIndex(({ id }) => id === chapterId);
  const id = toNodeId(node);
  const title = nodes[position]?.title ?? (typeof node === 'string' ? node : node.title) ?? '';
  return {
    chapterId,
    id,
    chapterTitle: title,
    title,
    num: position + 1,
    selectedNodeId: id,
    selectedNodeType: typeof node === 'string' ? null : (node.type ?? null),
  };
}

export function appendNodeAndDescendants(node: TocNode, list: TocNode[], seen: Set<string>): void {
  for (const one of walkNodes([node])) {
    if (seen.has(one.id)) continue;
    seen.add(one.id);
    list.push(one);
  }
}

export function expandChaptersWithDescendants(
  entries: readonly CoverageChapter[] | null | undefined,
  tree: readonly TocNode[],
): TocNode[] {
  return gather(
    asCoverageArray(entries).flatMap(
      ({ selectedNodeId, id, chapterId }) =>
        [selectedNodeId, id, chapterId]
          .map((one) => (one ? findNodeById(tree, one) : null))
          .find((node) => node !== null) ?? [],
    ),
  );
}

/** The nodes for which a stored coverage stands. */
export function rehydrateSelectedNodesFromCoverage(
  coverage: TextbookCoverage | null | undefined,
  tree: readonly TocNode[],
  { preferPages = false } = {},
): TocNode[] {
  if (!coverage) return [];
  const { chapters, sectionIds, pages } = coverage;
  const nodesOf = (ids: readonly (string | undefined)[]) =>
    ids.flatMap((id) => (id ? (findNodeById(tree, id) ?? []) : []));
  if (sectionIds?.length) {
    const whole = asCoverageArray(chapters).filter((entry) =>
      isFullyAssignedChapterOnRow(entry, sectionIds, tree),
    );
    return gather([...nodesOf(sectionIds), ...nodesOf(whole.map(getChapterRefId))]);
  }
  if (preferPages && pages?.length) return [...new Set(nodesOf(pages.map(toNodeId)))];
  return expandChaptersWithDescendants(chapters, tree);
}

function gather(nodes: readonly TocNode[]): TocNode[] {
  const list: TocNode[] = [];
  const seen = new Set<string>();
  for (const node of nodes) appendNodeAndDescendants(node, list, seen);
  return list;
}

export function getSelectedNodeIds(selected?: readonly NodeOrId[] | null): Set<string> {
  return new Set(asCoverageArray(selected).map(toNodeId).filter(Boolean));
}

/** Adds the selected pages below a node and all nodes above them, but for those that are assigned already. */
export function markAncestorsAsCovered(
  node: TocNode,
  covered: Set<string>,
  selected: ReadonlySet<string>,
): boolean {
  const isSelected = selected.has(node.id);
  if (isLeaf(node)) {
    if (isSelected) covered.add(node.id);
    return isSelected;
  }
  const below = node.children!.map((child) => markAncestorsAsCovered(child, covered, selected));
  const isCovered = isSelected || below.includes(true);
  if (isCovered && !node.isSectionAssigned) covered.add(node.id);
  return isCovered;
}

export function getCoveragePageIdsForPayload(
  selected: readonly NodeOrId[] | null | undefined,
  nodes: readonly TocNode[],
): string[] {
  const covered = new Set<string>();
  const ids = getSelectedNodeIds(selected);
  for (const node of nodes) markAncestorsAsCovered(node, covered, ids);
  return [...covered];
}
