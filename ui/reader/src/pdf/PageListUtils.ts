import type { PageItem } from '@velmora/pipeline/book-details';

import { findFrameOfElement, type Frame } from './kit/frames.ts';

type ListedPage = Pick<PageItem, 'id' | 'index' | 'pagenumber'>;

/** Questions about the pages of a page-image book. */
export class PageListUtils {
  /** The container of the viewer in which text is selected. */
  static getHighlightedDocViewer(): Frame['container'] | null {
    const layer = document.getElementById('text_highlight_0_0')?.parentElement;
    return (layer && findFrameOfElement(layer.id)?.container) ?? null;
  }

  /** The page to turn to. In a spread the cover, which stands alone, gives itself. */
  static getNextPage<Page extends ListedPage>(
    pageId: string | number,
    pages: readonly Page[],
    isDoublePage: boolean,
  ): Page | null {
    const page = pages.find(({ id }) => id === String(pageId));
    if (!page) return null;
    if (isDoublePage && page.index === 0) return page;
    return pages[page.index + (isDoublePage ? 2 : 1)] ?? null;
  }

  static getPage<Page extends ListedPage>(pageId: string, pages: readonly Page[]): Page | null {
    return pages.find(({ id }) => id === pageId) ?? null;
  }

  static getPageTitle(pageId: string, pages: readonly ListedPage[]): string {
    return PageListUtils.getPage(pageId, pages)?.pagenumber || pageId;
  }
}
