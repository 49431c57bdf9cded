import { semanticSorting } from '@velmora/framework/assignments';

import {
  filterIdsUnderChapter,
  findParentChapterForPageInToc,
  getChapterTitleOrEmpty,
  getStoredChapterTitles,
} from './chapters.ts';
import { asCoverageArray, type CoveringAssignment, getChapterRefId } from './coverage.ts';
import {
  asNodes,
  collectLeafIds,
  findNodeById,
  isLeaf,
  type NodeOrId,
  toNodeId,
  type TocNode,
  type TocTree,
} from './tocNode.ts';

/** "2.1 Pipes", "2: Sound", "2. Sound" */
const NUMBER = /^\s*(\d+(?:\.\d+)*)\.?(?=[\s:]|$)/;

export interface DisplayTitle {
  id: string;
  title: string;
}

/** The numbers with which titles begin, each once and in the order of the book. */
export function getAssignmentChaptersNumbers(
  titles: string | readonly (string | null | undefined)[] | null | undefined,
): string[] {
  const numbers = [titles ?? []].flat().flatMap((title) => NUMBER.exec(title ?? '')?.[1] ?? []);
  return semanticSorting([...new Set(numbers)]);
}

export function resolveDisplayTitles(
  selected: readonly NodeOrId[] | null | undefined,
  tree: TocTree,
  withIds: true,
): DisplayTitle[];
export function resolveDisplayTitles(
  selected: readonly NodeOrId[] | null | undefined,
  tree: TocTree,
  withIds?: false,
): string[];
/** Titles that name a selection: that of the chapter when all of it is selected, else those of its parts. */
export function resolveDisplayTitles(
  selected: readonly NodeOrId[] | null | undefined,
  tree: TocTree,
  withIds = false,
): string[] | DisplayTitle[] {
  const ids = new Set(asCoverageArray(selected).map(toNodeId));
  const shown = asNodes(tree).flatMap((chapter) => {
    const parts = (chapter.children ?? []).filter(({ id }) => ids.has(id));
    if (!ids.has(chapter.id) && parts.length === 0) return [];
    const isWhole = isLeaf(chapter) || collectLeafIds(chapter).every((id) => ids.has(id));
    return isWhole ? [chapter] : parts;
  });
  const titles = shown.flatMap(({ id, title }) => (title ? { id, title } : []));
  return withIds ? titles : titles.map(({ title }) => title);
}

/** Copies whose `chapters` are the numbers to show in a table. */
export function getTabularData<Assignment extends CoveringAssignment>(
  assignments?: readonly Assignment[] | null,
  tree?: TocTree,
): (Omit<Assignment, 'chapters'> & { chapters: string[] })[] {
  return asCoverageArray(assignments).map((assignment) => ({
    ...assignment,
    chapters: findNumbers(assignment, tree),
  }));
}

function findNumbers({ textbookCoverage }: CoveringAssignment, tree: TocTree): string[] {
  const { chapters, sectionIds, pages } = textbookCoverage ?? {};
  const stored = getStoredChapterTitles(chapters);
  let titles: string[] = [];
  if (sectionIds?.length) {
    const chapterIds = [
      ...asCoverageArray(chapters).map(getChapterRefId),
      ...sectionIds.map((id) => findParentChapterForPageInToc(id, tree)),
    ].filter((id) => typeof id === 'string');
    titles = [...new Set(chapterIds)].flatMap((id) => titlesInChapter(id, textbookCoverage!, tree));
  } else if (pages?.length) {
    titles = resolveDisplayTitles(pages, tree);
  }
  const numbers = getAssignmentChaptersNumbers(titles);
  return numbers.length > 0 ? numbers : getAssignmentChaptersNumbers(stored);
}

function titlesInChapter(
  chapterId: string,
  { sectionIds, pages }: NonNullable<CoveringAssignment['textbookCoverage']>,
  tree: TocTree,
): string[] {
  const nodes = asNodes(tree);
  const nodesOf = (ids: readonly string[]): TocNode[] => ids.flatMap((id) => findNodeById(nodes, id) ?? []);
  // Stored pages name the sections and chapters above them too, which cover nothing by themselves.
  const coveredPages = nodesOf(filterIdsUnderChapter(pages, chapterId, tree)).filter(
    ({ id }) => id !== chapterId,
  );
  const coveredSections = nodesOf(filterIdsUnderChapter(sectionIds, chapterId, tree));
  const shown = coveredPages.length > 0 ? coveredPages : coveredSections;
  const leaves = new Set(
    coveredPages.length > 0
      ? coveredPages.filter(isLeaf).map(({ id }) => id)
      : coveredSections.flatMap(collectLeafIds),
  );
  const isWhole = collectLeafIds(findNodeById(nodes, chapterId)).every((id) => leaves.has(id));
  if (shown.length === 0 || isWhole) return getChapterTitleOrEmpty(chapterId, tree);
  return shown.flatMap(({ title }) => title ?? []);
}
