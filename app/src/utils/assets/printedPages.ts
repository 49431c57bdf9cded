import type { AssetSlate } from './assetRecord.ts';
import { listPageIds } from './pageIds.ts';
import type { PagePlace } from './pagePlace.ts';

/** The page that somebody means by a typed number: its label in the book, else its place. */
export function findPageByLabel<Page extends { pagenumber: string }>(
  pages: readonly Page[],
  text: string,
): Page | undefined {
  const wanted = text.trim().toLowerCase();
  if (!wanted) return undefined;
  const labelled = pages.find(({ pagenumber }) => pagenumber.toLowerCase() === wanted);
  if (labelled) return labelled;
  // Chapters that hold many printed pages are labelled with their first one.
  const number = Number(wanted);
  if (!Number.isInteger(number) || number < 1) return undefined;
  return pages.findLast(({ pagenumber }, place) => {
    const next = Number(pages[place + 1]?.pagenumber || Number.NaN);
    return Number(pagenumber || Number.NaN) < number && number < next;
  });
}

/** Where in the reader a printed page begins. Within a chapter, the fragment tells its number. */
export function findPrintedPage(slates: readonly AssetSlate[], text: string): PagePlace | undefined {
  const isLabelled = slates.some(({ label }) => label);
  const pages = slates.map(({ uri, label, playOrder = '' }, index) => {
    const picture = /^pages\/page(\d+)$/.exec(uri)?.[1];
    // Pages that a labelled book leaves without a label have no number either.
    const pagenumber = label ?? (isLabelled && !picture ? '' : playOrder);
    return { index, picture, pagenumber };
  });
  const page = findPageByLabel(pages, text);
  if (!page) return undefined;
  const number = text.trim();
  const isStart = page.pagenumber.toLowerCase() === number.toLowerCase();
  return {
    pageId: page.picture ? `Page ${page.picture}` : listPageIds(slates)[page.index]!,
    fragment: isStart ? '' : `page=${number}`,
  };
}
