import type { PageItem } from '@velmora/pipeline/book-details';

/** What is seen at once: a page, or the two of a spread. */
export interface PageView {
  /** That of its first page. */
  id: string;
  /** Place among the views; -1 for a document that lies outside the book's order. */
  index: number;
  pages: PageItem[];
}

export interface SpreadOptions {
  isSpread: boolean;
  /** The first page stands alone, as a cover does. */
  rightStart?: boolean;
}

export function createViews(pages: readonly PageItem[], { isSpread, rightStart }: SpreadOptions): PageView[] {
  const views: PageView[] = [];
  for (let first = 0; first < pages.length;) {
    const isPair = isSpread && !(rightStart && first === 0) && arePair(pages[first], pages[first + 1]);
    const shown = pages.slice(first, first + (isPair ? 2 : 1));
    views.push({ id: shown[0]!.id, index: views.length, pages: shown });
    first += shown.length;
  }
  return views;
}

/** Pages face each other unless the book places one of them otherwise. */
function arePair(first: PageItem | undefined, second: PageItem | undefined): boolean {
  return (first?.spread ?? 'first') === 'first' && (second?.spread ?? 'second') === 'second';
}

/** The page that the reader means by a typed number: its label in the book, else its place. */
export function findPageByLabel(pages: readonly PageItem[], text: string): PageItem | undefined {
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
