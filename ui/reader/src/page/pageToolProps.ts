import type { OpenPage } from '../book/bookSession.ts';

/** What each tool of the book's pages is given. */
export interface PageToolProps {
  page: OpenPage;
  /** Neighbours of the shown page wait loaded behind it. */
  isShown: boolean;
}
