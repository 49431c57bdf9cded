import { type ComponentType, lazy } from 'react';

import type { PageKind } from '../book/openBook.ts';
import { Galleries } from '../lightbox/Galleries.tsx';
import { Lightbox } from '../lightbox/Lightbox.tsx';
import { PageContext } from '../messages/PageContext.tsx';
import { PageLinks } from '../messages/PageLinks.tsx';
import { StudyEvents } from '../notes/StudyEvents.tsx';
import { PanelButtons } from '../panels/PanelButtons.tsx';
import { SidePanel } from '../panels/SidePanel.tsx';
import { MiniPlayer } from '../recordings/MiniPlayer.tsx';
import { Recordings } from '../recordings/Recordings.tsx';
import { ReferencePopups } from '../references/ReferencePopups.tsx';
import { GoToPage } from './GoToPage.tsx';
import { ViewTool } from './ViewTool.tsx';

/**
 * The features of an open book. Each finds the book through `useBookSession` and says where it is seen; `lazy(…)` keeps
 * it out of the first page.
 */
export interface BookTool {
  name: string;
  /** Missing when it fits every book. */
  pages?: PageKind;
  /** Stands over the book once, whatever page is shown: menus of a selection, players that go on while pages turn. */
  Tool?: ComponentType;
  /** The tool hears the pages from the first one on. Others come once that is seen. */
  comesFirst?: true;
  /** Its button in the header, before the title or behind it. */
  StartButton?: ComponentType;
  EndButton?: ComponentType;
  /** Stands beside the pages, which make room for it. */
  Beside?: ComponentType;
}

export const BOOK_TOOLS: readonly BookTool[] = [
  { name: 'panels', StartButton: PanelButtons, Beside: SidePanel },
  { name: 'page context', comesFirst: true, pages: 'documents', Tool: PageContext },
  { name: 'links', comesFirst: true, pages: 'documents', Tool: PageLinks },
  { name: 'explanations', comesFirst: true, pages: 'documents', Tool: ReferencePopups },
  { name: 'study events', comesFirst: true, pages: 'documents', Tool: StudyEvents },
  {
    name: 'study tools',
    pages: 'documents',
    Tool: lazy(async () => ({ default: (await import('../study/FrameStudyTools.tsx')).FrameStudyTools })),
  },
  {
    name: 'study tools of page images',
    pages: 'pictures',
    Tool: lazy(async () => ({ default: (await import('../study/ImageStudyTools.tsx')).ImageStudyTools })),
  },
  {
    name: 'notes',
    Tool: lazy(async () => ({ default: (await import('../study/BookNotes.tsx')).BookNotes })),
  },
  { name: 'recordings', comesFirst: true, pages: 'documents', Tool: Recordings },
  { name: 'mini player', comesFirst: true, pages: 'documents', Tool: MiniPlayer },
  { name: 'lightbox', comesFirst: true, pages: 'documents', Tool: Lightbox },
  { name: 'galleries', comesFirst: true, pages: 'documents', Tool: Galleries },
  {
    name: 'search',
    Tool: lazy(async () => ({ default: (await import('../search/SearchKeys.tsx')).SearchKeys })),
  },
  {
    name: 'found text',
    pages: 'pictures',
    Tool: lazy(async () => ({ default: (await import('../pdf/FoundText.tsx')).FoundText })),
  },
  {
    name: 'tutor',
    Tool: lazy(async () => ({ default: (await import('../tutor/Tutor.tsx')).Tutor })),
  },
  {
    name: 'practice',
    Tool: lazy(async () => ({ default: (await import('../practice/PracticeTool.tsx')).PracticeTool })),
  },
  {
    name: 'films',
    Tool: lazy(async () => ({ default: (await import('../films/FilmsTool.tsx')).FilmsTool })),
  },
  {
    name: 'audiobook',
    pages: 'documents',
    Tool: lazy(async () => ({ default: (await import('../audiobook/AudiobookTool.tsx')).AudiobookTool })),
    StartButton: lazy(async () => ({
      default: (await import('../audiobook/AudiobookButton.tsx')).AudiobookButton,
    })),
    Beside: lazy(async () => ({
      default: (await import('../audiobook/AudiobookPlayer.tsx')).AudiobookPlace,
    })),
  },
  {
    name: 'bookmark',
    // Comes with the notes, which no first page waits for.
    EndButton: lazy(async () => ({
      default: (await import('../bookmarks/BookmarkButton.tsx')).BookmarkButton,
    })),
  },
  { name: 'page number', EndButton: GoToPage },
  { name: 'view', EndButton: ViewTool },
];
