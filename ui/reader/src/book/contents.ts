import type { PageItem, TocItem } from '@velmora/pipeline/book-details';

import { describeOutlyingPage, plainPath } from './bookLinks.ts';
import type { OpenBook } from './openBook.ts';

/** An entry of the table of contents and the page that it leads to. */
export interface ContentsEntry {
  key: string;
  /** Empty for entries of books whose chapters have no titles. */
  label: string;
  /** Absent where an entry only heads those below it. */
  page?: PageItem;
  fragment: string;
  children: ContentsEntry[];
}

export function createContents(book: OpenBook): ContentsEntry[] {
  const { tocData, pagePlaylist } = book.details;
  const pages = new Map<string, PageItem>();
  for (const page of pagePlaylist.toReversed()) {
    pages.set(page.id, page);
    pages.set(plainPath(page.href), page);
  }
  const toEntry = (item: TocItem, key: string): ContentsEntry => {
    const [path = '', fragment = ''] = (item.href ?? item.id).split('#');
    return {
      key,
      label: item.label?.trim() ?? '',
      page: pages.get(plainPath(path)) ?? pages.get(item.id) ?? describeOutlyingPage(book, plainPath(path)),
      fragment,
      children: item.children.map((child, place) => toEntry(child, `${key}.${place}`)),
    };
  };
  return (tocData?.children ?? []).map((item, place) => toEntry(item, String(place)));
}

/** All entries as they are printed, one below the other. */
export function listEntries(entries: readonly ContentsEntry[]): ContentsEntry[] {
  return entries.flatMap((entry) => [entry, ...listEntries(entry.children)]);
}

/**
 * The entry under which the page stands: the last one that begins on it or before it. Of several on the
 * page itself, those count whose heading the reader has passed.
 */
export function findCurrentEntry(
  entries: readonly ContentsEntry[],
  pageIndex: number,
  isPassed: (fragment: string) => boolean = () => true,
): ContentsEntry | undefined {
  let current: ContentsEntry | undefined;
  for (const entry of entries) {
    if (!entry.page || entry.page.index < 0 || entry.page.index > pageIndex) continue;
    if (current?.page && entry.page.index < current.page.index) continue;
    if (!current || entry.page.index < pageIndex || !entry.fragment || isPassed(entry.fragment)) {
      current = entry;
    }
  }
  return current;
}
