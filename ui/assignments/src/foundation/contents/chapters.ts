import { asCoverageArray, type CoverageChapter, getChapterRefId } from './coverage.ts';
import {
  asNodes,
  collectLeafIds,
  findNodeById,
  findPath,
  type NodeOrId,
  toNodeId,
  type TocNode,
  type TocTree,
} from './tocNode.ts';

/** The chapter in which a node lies; that of a chapter is itself. */
export function findParentChapterForPageInToc(id: string, tree: TocTree): string | null {
  return findPath(asNodes(tree), id).find(({ type }) => type === 'chapter')?.id ?? null;
}

export function filterIdsUnderChapter(
  ids: readonly NodeOrId[] | null | undefined,
  chapterId: string,
  tree: TocTree,
): string[] {
  return asCoverageArray(ids)
    .map(toNodeId)
    .filter((id) => findParentChapterForPageInToc(id, tree) === chapterId);
}

/** The pages of several sections, each once. */
export function collectLeafPageIdsFromSectionIds(
  ids: readonly string[] | null | undefined,
  tree: TocTree,
): string[] {
  const nodes = asNodes(tree);
  return [...new Set(asCoverageArray(ids).flatMap((id) => collectLeafIds(findNodeById(nodes, id))))];
}

export function getChapterTitleOrEmpty(chapterId: string, tree: TocTree): string[] {
  const title = findNodeById(asNodes(tree), chapterId)?.title;
  return title ? [title] : [];
}

export function getStoredChapterTitles(chapters: readonly CoverageChapter[] | null | undefined): string[] {
  return asCoverageArray(chapters)
    .filter(getChapterRefId)
    .map((entry) => entry.chapterTitle || entry.title || '')
    .filter(Boolean);
}

/** Whether an entry stands for its whole chapter, as far as the row's section ids tell. */
export function isFullyAssignedChapterOnRow(
  entry: CoverageChapter,
  sectionIds: readonly string[] | null | undefined,
  tree: TocTree,
): boolean {
  const chapterId = getChapterRefId(entry);
  if (!chapterId || asCoverageArray(entry.sections).length > 0) return false;
  if (entry.selectedNodeId && entry.selectedNodeId !== chapterId) return false;
  return filterIdsUnderChapter(sectionIds, chapterId, tree).length === 0;
}

/** The id of the top-level node that is the given one or holds it. */
export function getTopLevelChapterId(node: NodeOrId, nodes: readonly TocNode[]): string {
  return findPath(nodes, toNodeId(node)).at(-1)?.id ?? toNodeId(node);
}
