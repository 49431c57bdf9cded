import { filterIdsUnderChapter, isFullyAssignedChapterOnRow } from './chapters.ts';
import { asCoverageArray, type CoverageChapter, getChapterRefId, type TextbookCoverage } from './coverage.ts';
import { getAssignmentChaptersNumbers } from './numbers.ts';
import {
  collectLeafIds,
  findNodeById,
  findPath,
  isLeaf,
  toNodeId,
  type TocNode,
  walkNodes,
} from './tocNode.ts';

type Nodes = readonly TocNode[];

interface Rest {
  coverage: TextbookCoverage;
  /** The pages that the row has now claimed. */
  claims: Set<string>;
  isAdjusted: boolean;
}

/**
 * What of a row's coverage nobody has claimed. All claims are pages: who names a part of a chapter claims that
 * part only, and a whole chapter is free while none of its pages is taken.
 */
export function takeRest(coverage: TextbookCoverage, nodes: Nodes, claimed: ReadonlySet<string>): Rest {
  const chapters = asCoverageArray(coverage.chapters).map((entry) => readEntry(entry, coverage, nodes));
  const sectionIds = asCoverageArray(coverage.sectionIds);
  const pages = asCoverageArray(coverage.pages);
  const sections = asCoverageArray(coverage.sections);

  const lostChapters = chapters.filter((entry) => entry.isWhole && entry.pages.some((id) => claimed.has(id)));
  const lost = new Set(lostChapters.flatMap((entry) => entry.pages));
  const isFree = (id: string) => !claimed.has(id) && !lost.has(id);
  const hasRest = (id: string) => pagesOf(id, nodes).some(isFree);

  const keptChapters = chapters.flatMap(({ entry, pages: own }) => {
    if (!getChapterRefId(entry)) return String(entry.num ?? '').trim() ? [entry] : [];
    const free = own.filter(isFree);
    return free.length > 0 ? [pointTo(entry, free, nodes)] : [];
  });
  const keptSections = sectionIds.filter(hasRest);
  const leafPages = pages.map(toNodeId).filter((id) => isPage(id, nodes));
  const freePages = leafPages.filter(isFree);
  // Stored pages name the nodes above them too, which stay as long as one of them does.
  const above = new Set(freePages.flatMap((id) => findPath(nodes, id).map((node) => node.id)));
  const keptPages = pages.filter((page) =>
    leafPages.length > 0
      ? above.has(toNodeId(page)) || freePages.includes(toNodeId(page))
      : hasRest(toNodeId(page)),
  );
  const keptNumbers =
    sectionIds.length > 0
      ? sections.filter((_, position) => keptSections.includes(sectionIds[position] ?? ''))
      : sections;

  const named = [
    ...chapters.flatMap((entry) => entry.pages),
    ...keptSections.flatMap((id) => pagesOf(id, nodes)),
  ];
  return {
    coverage: {
      ...coverage,
      chapters: keptChapters,
      sectionIds: keptSections,
      pages: keptPages,
      sections: keptNumbers.length > 0 ? keptNumbers : null,
    },
    claims: new Set([...named, ...freePages].filter(isFree)),
    isAdjusted:
      keptChapters.length < chapters.length ||
      keptSections.length < sectionIds.length ||
      keptPages.length < pages.length ||
      keptNumbers.length < sections.length,
  };
}

interface ReadEntry {
  entry: CoverageChapter;
  /** All pages for which the entry stands on its row. */
  pages: string[];
  isWhole: boolean;
}

function readEntry(entry: CoverageChapter, { sectionIds, pages }: TextbookCoverage, nodes: Nodes): ReadEntry {
  const chapterId = getChapterRefId(entry);
  if (!chapterId) return { entry, pages: [], isWhole: false };
  const chapter = pagesOf(chapterId, nodes);
  const inChapter = new Set(chapter);
  const namedPages = asCoverageArray(pages)
    .map(toNodeId)
    .filter((id) => inChapter.has(id));
  const isWhole =
    isFullyAssignedChapterOnRow(entry, sectionIds, nodes) &&
    (namedPages.length === 0 || new Set(namedPages).size === inChapter.size);
  if (isWhole) return { entry, pages: chapter, isWhole };
  const named = [...namedPages, ...filterIdsUnderChapter(sectionIds, chapterId, nodes)];
  const parts = named.length > 0 ? named : findNamedParts(entry, chapterId, nodes);
  return { entry, pages: parts.flatMap((id) => pagesOf(id, nodes)), isWhole };
}

/** What an entry names by itself: the node that was picked, else the numbers of sections. */
function findNamedParts(entry: CoverageChapter, chapterId: string, nodes: Nodes): string[] {
  if (entry.selectedNodeId && entry.selectedNodeId !== chapterId) return [entry.selectedNodeId];
  const below = [...walkNodes(findNodeById(nodes, chapterId)?.children)];
  return asCoverageArray(entry.sections).map((section) => {
    const number = String(section);
    const node = below.find(({ title }) => getAssignmentChaptersNumbers(title)[0] === number);
    return node?.id ?? `${chapterId} ${number}`;
  });
}

/** An entry whose picked node is gone stands for what is left. */
function pointTo(entry: CoverageChapter, free: string[], nodes: Nodes): CoverageChapter {
  const { selectedNodeId } = entry;
  if (!selectedNodeId || pagesOf(selectedNodeId, nodes).some((id) => free.includes(id))) return entry;
  const id = free[0]!;
  return { ...entry, id, selectedNodeId: id, selectedNodeType: findNodeById(nodes, id)?.type ?? null };
}

/** A node that the contents lack counts as a page of its own. */
function pagesOf(id: string, nodes: Nodes): string[] {
  const node = findNodeById(nodes, id);
  return node ? collectLeafIds(node) : [id];
}

function isPage(id: string, nodes: Nodes): boolean {
  const node = findNodeById(nodes, id);
  return !node || isLeaf(node);
}
