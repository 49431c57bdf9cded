import {
  Clapperboard,
  FolderOpen,
  GalleryVerticalEnd,
  ListChecks,
  type LucideIcon,
  NotebookPen,
  Search,
  TableOfContents,
} from 'lucide-react';
import { type ComponentType, lazy } from 'react';

import type { ReaderAction } from '../analytics/analyticsEvents.table.ts';
import type { OpenBook } from '../book/openBook.ts';
import { ContentsPanel } from '../contents/ContentsPanel.tsx';
import { FilmsPanel } from '../films/FilmsPanel.tsx';
import { studyFilms } from '../films/studyFilms.ts';
import type { Shortcut } from '../keys/shortcuts.table.ts';
import { booksWithQuestions } from '../practice/offer.ts';
import { type TextId, useText } from '../texts/index.ts';
import { type AheadComponent, loadAhead } from './loadAhead.tsx';

/** What can stand beside the text, one at a time. Each has a button in the reader's header. */
export interface SidePanelRow {
  id: string;
  /** Its name, in the reader's texts or in those of the package that it comes from. */
  useLabel: () => string;
  Icon: LucideIcon;
  /** What is reported when it opens, and when it closes. */
  events?: { open: ReaderAction; close?: ReaderAction };
  /** Opens it by key. */
  shortcut?: Shortcut;
  /** Missing when every book has it. What it reads is observed: some of it is known only later. */
  fits?: (book: OpenBook) => boolean;
  /** Stands in the panel's head, beside the button that closes it. */
  Actions?: ComponentType;
  /** Unless it is small: `loadAhead(…)`. */
  Panel: ComponentType | AheadComponent;
}

const inReader = (id: TextId) => () => useText()(id);

export const SIDE_PANELS: readonly SidePanelRow[] = [
  {
    id: 'contents',
    useLabel: inReader('contents'),
    Icon: TableOfContents,
    events: { open: 'launchTOC' },
    Panel: ContentsPanel,
  },
  {
    id: 'notebook',
    useLabel: inReader('notebook'),
    Icon: NotebookPen,
    shortcut: 'notebook',
    events: { open: 'notebookevent' },
    Panel: loadAhead(async () => (await import('../notebook/NotebookPanel.tsx')).NotebookPanel),
  },
  {
    id: 'flashcards',
    useLabel: inReader('flashcards'),
    Icon: GalleryVerticalEnd,
    shortcut: 'flashcards',
    events: { open: 'flashcardevent', close: 'studyClose' },
    Panel: loadAhead(async () => (await import('../flashcards/FlashcardPanel.tsx')).FlashcardPanel),
  },
  {
    id: 'search',
    useLabel: inReader('search'),
    Icon: Search,
    shortcut: 'search',
    events: { open: 'LaunchSearch', close: 'dismisssearch' },
    Panel: loadAhead(async () => (await import('../search/SearchPanel.tsx')).SearchPanel),
  },
  {
    id: 'resources',
    useLabel: inReader('resources'),
    Icon: FolderOpen,
    Actions: lazy(async () => ({
      default: (await import('../resources/sidePanel/ResourceViewToggle.tsx')).ResourceViewToggle,
    })),
    Panel: loadAhead(
      async () => (await import('../resources/sidePanel/ResourcesSidePanel.tsx')).ResourcesSidePanel,
    ),
  },
  {
    id: 'practice',
    useLabel: inReader('practice'),
    Icon: ListChecks,
    fits: ({ details }) => booksWithQuestions.has(details.bookId),
    Panel: loadAhead(async () => (await import('../practice/PracticePanel.tsx')).PracticePanel),
  },
  {
    id: 'films',
    useLabel: inReader('studyFilms'),
    Icon: Clapperboard,
    events: { open: 'vantrelsevent' },
    fits: () => studyFilms.productId !== undefined,
    Panel: FilmsPanel,
  },
];
