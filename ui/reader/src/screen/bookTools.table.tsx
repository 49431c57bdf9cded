import type { ComponentType } from 'react';

import type { OpenBook } from '../book/openBook.ts';

/**
 * What stands over an open book once, whatever page is shown: menus of a selection, players that go on while pages
 * turn. Each is a component that finds the book through `useBookSession`; `lazy(…)` keeps it out of the first page.
 */
export interface BookTool {
  name: string;
  /** Missing when it fits every book. */
  fits?: (book: OpenBook) => boolean;
  Tool: ComponentType;
}

export const BOOK_TOOLS: readonly BookTool[] = [];
