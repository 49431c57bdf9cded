import { type ComponentType, lazy } from 'react';

import type { OpenBook } from '../book/openBook.ts';
import { PageContext } from '../messages/PageContext.tsx';
import { PageLinks } from '../messages/PageLinks.tsx';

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

const later = (load: () => Promise<ComponentType>) => lazy(async () => ({ default: await load() }));

export const BOOK_TOOLS: readonly BookTool[] = [
  { name: 'page context', Tool: PageContext },
  { name: 'links', Tool: PageLinks },
  {
    name: 'explanations',
    Tool: later(async () => (await import('../references/ReferencePopups.tsx')).ReferencePopups),
  },
  { name: 'lightbox', Tool: later(async () => (await import('../lightbox/Lightbox.tsx')).Lightbox) },
];
