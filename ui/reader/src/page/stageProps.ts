import type { OpenPage } from '../book/bookSession.ts';
import type { PageView } from '../book/pageViews.ts';
import type { PageStart, ReadingPlace, Scroller } from '../book/readingPlace.ts';
import type { PageHandlers } from './pageEvents.ts';

/** What shows the pages of a book, be they documents or pictures, is told; the rest it finds in the session. */
export interface StageProps {
  views: readonly PageView[];
  start: PageStart;
  /** Two pages have room beside each other. */
  isSpread: boolean;
  /** What the reader hears of the pages. */
  handlers: Pick<PageHandlers, 'onKey' | 'onScroll'> & {
    /** The reading has come to rest at a place; none is the page's start. Pictures have no document. */
    onPlace: (place: ReadingPlace | undefined, page?: Document) => void;
  };
  /** Hands over what has come to the screen: what scrolls it, and its documents, but for those that failed. */
  onShown: (scroller: Scroller, pages: OpenPage[]) => void;
}
