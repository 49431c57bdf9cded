import type { PageItem } from '@velmora/pipeline/book-details';

/** What is seen at once: a page, or the two of a spread. */
export interface PageView {
  /** Id of the first page. */
  id: string;
  /** Place among the views; -1 for a document that lies outside the book's order. */
  index: number;
  pages: [PageItem, ...PageItem[]];
}

export interface SpreadOptions {
  isSpread: boolean;
  /** The window is higher than wide: only pages that always face each other are shown so. */
  isUpright?: boolean;
  /** Whether pages are fixed that don't say so themselves. */
  isFixed?: boolean;
  /** The first page stands alone, as a cover does. */
  rightStart?: boolean;
}

export function createViews(pages: readonly PageItem[], options: SpreadOptions): PageView[] {
  const { isSpread, rightStart } = options;
  const views: PageView[] = [];
  for (const page of pages) {
    const last = views.at(-1);
    const mayJoin = isSpread && last?.pages.length === 1 && !(rightStart && views.length === 1);
    if (mayJoin && arePair(last.pages[0], page, options)) last.pages.push(page);
    else views.push({ id: page.id, index: views.length, pages: [page] });
  }
  return views;
}

/** Pages face each other unless the book places one of them otherwise, or shows it by itself. */
function arePair(
  first: PageItem,
  second: PageItem,
  { isUpright = false, isFixed = true }: SpreadOptions,
): boolean {
  if ((first.spread ?? 'first') !== 'first' || (second.spread ?? 'second') !== 'second') return false;
  return [first, second].every(({ layout }) => {
    if (!(layout?.isFixed ?? isFixed)) return false;
    return layout?.spreads === 'always' || (layout?.spreads !== 'never' && !isUpright);
  });
}

const PAGE_BREAKS = '.pagebreak, .pageBreak, [role="doc-pagebreak"], [*|type~="pagebreak"]';

/** Where the printed page of that number begins in a document; marks say "12", or "Page 12." */
export function findPageBreak(document: Document, number: string): Element | undefined {
  return [...document.querySelectorAll(PAGE_BREAKS)].find((mark) => {
    const name = mark.getAttribute('title') ?? mark.getAttribute('aria-label') ?? mark.textContent;
    const label = name.trim().split(/\s+/).at(-1)!.replace(/\.$/, '');
    return label.toLowerCase() === number.toLowerCase();
  });
}
