import { type ComponentType, lazy } from 'react';

import type { OpenBook } from '../book/openBook.ts';
import { Lightbox } from '../lightbox/Lightbox.tsx';
import { PageContext } from '../messages/PageContext.tsx';
import { PageLinks } from '../messages/PageLinks.tsx';
import { StudyEvents } from '../notes/StudyEvents.tsx';
import { Recordings } from '../recordings/Recordings.tsx';
import { ReferencePopups } from '../references/ReferencePopups.tsx';

/**
 * What stands over an open book once, whatever page is shown: menus of a selection, players that go on while pages
 * turn. Each is a component that finds the book through `useBookSession`; `lazy(…)` keeps it out of the first page.
 */
export interface BookTool {
  name: string;
  /** It hears the pages from the first one on. Others come once that is seen. */
  comesFirst?: true;
  /** Missing when it fits every book. */
  fits?: (book: OpenBook) => boolean;
  Tool: ComponentType;
}

const hasPagesInFrames = ({ hasPageImages }: OpenBook) => !hasPageImages;

export const BOOK_TOOLS: readonly BookTool[] = [
  { name: 'page context', comesFirst: true, fits: hasPagesInFrames, Tool: PageContext },
  { name: 'links', comesFirst: true, fits: hasPagesInFrames, Tool: PageLinks },
  { name: 'explanations', comesFirst: true, fits: hasPagesInFrames, Tool: ReferencePopups },
  { name: 'study events', comesFirst: true, fits: hasPagesInFrames, Tool: StudyEvents },
  {
    name: 'study tools',
    fits: hasPagesInFrames,
    Tool: lazy(async () => ({ default: (await import('../study/FrameStudyTools.tsx')).FrameStudyTools })),
  },
  {
    name: 'study tools of page images',
    fits: ({ hasPageImages }) => hasPageImages,
    Tool: lazy(async () => ({ default: (await import('../study/ImageStudyTools.tsx')).ImageStudyTools })),
  },
  {
    name: 'notes',
    Tool: lazy(async () => ({ default: (await import('../study/BookNotes.tsx')).BookNotes })),
  },
  { name: 'recordings', comesFirst: true, fits: hasPagesInFrames, Tool: Recordings },
  { name: 'lightbox', comesFirst: true, fits: hasPagesInFrames, Tool: Lightbox },
  {
    name: 'search',
    Tool: lazy(async () => ({ default: (await import('../search/SearchKeys.tsx')).SearchKeys })),
  },
  {
    name: 'found text',
    fits: ({ hasPageImages }) => hasPageImages,
    Tool: lazy(async () => ({ default: (await import('../pdf/FoundText.tsx')).FoundText })),
  },
  {
    name: 'tutor',
    Tool: lazy(async () => ({ default: (await import('../tutor/Tutor.tsx')).Tutor })),
  },
  {
    name: 'audiobook',
    fits: hasPagesInFrames,
    Tool: lazy(async () => ({ default: (await import('../audiobook/AudiobookTool.tsx')).AudiobookTool })),
  },
];
