import type { ContentsEntry } from './contents.ts';

/** The divisions of the first order, by which notes and hits are listed; one that heads all others is none. */
export function listChapters(contents: readonly ContentsEntry[]): ContentsEntry[] {
  const [first] = contents;
  const chapters = contents.length === 1 && first!.children.length > 0 ? first!.children : contents;
  return chapters.filter(({ label }) => label);
}

/** The chapter in which a page lies; none for what comes before the first. */
export function findChapter(
  chapters: readonly ContentsEntry[],
  pageIndex: number,
): ContentsEntry | undefined {
  return chapters.findLast(({ page }) => page && page.index >= 0 && page.index <= pageIndex);
}
