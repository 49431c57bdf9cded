import type { NodeOrId } from './tocNode.ts';

/** What an assignment covers of one chapter. */
export interface CoverageChapter {
  chapterId?: string | null;
  id?: string | null;
  chapterTitle?: string | null;
  title?: string | null;
  num?: string | number | null;
  /** What was picked in the chapter, which can be the chapter itself. */
  selectedNodeId?: string | null;
  selectedNodeType?: string | null;
  sections?: readonly unknown[] | null;
}

/** What an assignment covers of a book. */
export interface TextbookCoverage {
  chapters?: readonly CoverageChapter[] | null;
  sectionIds?: readonly string[] | null;
  pages?: readonly NodeOrId[] | null;
  /** Numbers, in the order of `sectionIds`. */
  sections?: readonly (string | null)[] | null;
}

/** Any record with a coverage; its other members stay as they are. */
export interface CoveringAssignment {
  title?: string | null;
  referenceId?: string | null;
  textbookCoverage?: TextbookCoverage | null;
  /** "COVERAGE_ADJUSTED" once it has lost a part to an earlier assignment. */
  coverageDedupeAction?: string | null;
}

export function asCoverageArray<Item>(value: readonly Item[] | null | undefined): readonly Item[] {
  return Array.isArray(value) ? (value as readonly Item[]) : [];
}

export function getChapterRefId(entry: CoverageChapter): string | undefined {
  return entry.chapterId || entry.id || undefined;
}
