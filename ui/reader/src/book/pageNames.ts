import type { BookDetails, PageItem } from '@velmora/pipeline/book-details';
import { useMemo } from 'react';

import { useText } from '../texts/index.ts';
import type { ContentsEntry } from './contents.ts';
import type { PageView } from './pageViews.ts';

/** Arabic or Roman; a book may label other pages with a word, such as its cover. */
const PAGE_NUMBER = /^(\d.*|[ivxlcdm]+)$/i;

export type PageNames = ReturnType<typeof usePageNames>;

/** What pages are called: by their chapter where one begins, else by their number. */
export function usePageNames(
  { pagePlaylist, title: bookTitle }: BookDetails,
  entries: readonly ContentsEntry[],
) {
  const say = useText();
  return useMemo(() => {
    const chapters = new Map<PageItem, string>();
    for (const { page, label } of entries) if (page && !chapters.has(page)) chapters.set(page, label);
    const last = pagePlaylist.findLast(({ pagenumber }) => /^\d/.test(pagenumber))?.pagenumber ?? '';

    const namePage = (page: PageItem): string => {
      const { pagenumber, title = bookTitle, id } = page;
      const chapter = chapters.get(page);
      if (chapter) return chapter;
      return PAGE_NUMBER.test(pagenumber) ? say('page', { page: pagenumber }) : pagenumber || title || id;
    };
    const numberOf = ({ pages }: PageView): string => {
      // Covers and what follows them may have no number, other pages a word in its place.
      const labels = pages.map(({ pagenumber }) => pagenumber).filter(Boolean);
      const numbers = labels.filter((label) => PAGE_NUMBER.test(label));
      return numbers.length > 0 ? numbers.join('–') : labels.join(', ');
    };
    return {
      namePage,
      nameView: (view: PageView): string => {
        const [first, second] = view.pages;
        const chapter = view.pages.map((page) => chapters.get(page)).find(Boolean);
        const areNumbered = [first, second].every((page) => page && PAGE_NUMBER.test(page.pagenumber));
        if (chapter || !areNumbered) {
          return chapter ?? view.pages.map(namePage).join(', ');
        }
        const values = { first: first!.pagenumber, last: second!.pagenumber };
        return say('pages', values);
      },
      namePosition: (view: PageView): string => {
        const page = numberOf(view);
        // Covers and front matter are not counted with the pages.
        if (/^\d/.test(page)) return say('position', { page, last });
        if (PAGE_NUMBER.test(page)) return say('page', { page });
        return page || say('goToPage');
      },
    };
  }, [pagePlaylist, bookTitle, entries, say]);
}
