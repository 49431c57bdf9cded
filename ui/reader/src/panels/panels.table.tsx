import {
  FolderOpen,
  GalleryVerticalEnd,
  type LucideIcon,
  NotebookPen,
  Search,
  TableOfContents,
} from 'lucide-react';
import { type ComponentType, lazy } from 'react';

import type { OpenBook } from '../book/openBook.ts';
import type { TextId } from '../texts/index.ts';
import type { ReaderAction } from './analyticsEvents.table.ts';
import { ContentsPanel } from './contents/ContentsPanel.tsx';
import { type AheadComponent, loadAhead } from './loadAhead.tsx';

/** What can stand beside the text, one at a time. Each has a button in the reader's header. */
export interface SidePanelRow {
  id: string;
  label: TextId;
  Icon: LucideIcon;
  /** What is reported when it opens, and when it closes. */
  events?: { open: ReaderAction; close?: ReaderAction };
  /** Letter that opens it together with Ctrl (Command on a Mac). */
  letter?: string;
  /** Missing when every book has it. */
  fits?: (book: OpenBook) => boolean;
  /** Stands in the panel's head, beside the button that closes it. */
  Actions?: ComponentType;
  /** Unless it is small: `loadAhead(…)`. */
  Panel: ComponentType | AheadComponent;
}

export const SIDE_PANELS: readonly SidePanelRow[] = [
  {
    id: 'contents',
    label: 'contents',
    Icon: TableOfContents,
    events: { open: 'launchTOC' },
    Panel: ContentsPanel,
  },
  {
    id: 'notebook',
    label: 'notebook',
    Icon: NotebookPen,
    letter: 'j',
    events: { open: 'notebookevent' },
    Panel: loadAhead(async () => (await import('../notebook/NotebookPanel.tsx')).NotebookPanel),
  },
  {
    id: 'flashcards',
    label: 'flashcards',
    Icon: GalleryVerticalEnd,
    letter: 'k',
    events: { open: 'flashcardevent', close: 'studyClose' },
    Panel: loadAhead(async () => (await import('../flashcards/FlashcardPanel.tsx')).FlashcardPanel),
  },
  {
    id: 'search',
    label: 'search',
    Icon: Search,
    letter: 'f',
    events: { open: 'LaunchSearch', close: 'dismisssearch' },
    Panel: loadAhead(async () => (await import('../search/SearchPanel.tsx')).SearchPanel),
  },
  {
    id: 'resources',
    label: 'resources',
    Icon: FolderOpen,
    Actions: lazy(async () => ({
      default: (await import('../resources/host/ResourceViewToggle.tsx')).ResourceViewToggle,
    })),
    Panel: loadAhead(
      async () => (await import('../resources/host/ResourcesSidePanel.tsx')).ResourcesSidePanel,
    ),
  },
];
