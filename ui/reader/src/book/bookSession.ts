import type { PageItem } from '@velmora/pipeline/book-details';
import { createContext, useContext } from 'react';

import type { ContentsEntry } from './contents.ts';
import type { OpenBook } from './openBook.ts';
import type { PageNames } from './pageNames.ts';
import type { PageView } from './pageViews.ts';
import type { PageStart, ReadingPlace } from './readingPlace.ts';
import type { ReadingStyle } from './readingStyle.ts';
import type { ViewSettings } from './viewSettings.ts';

/** A page of the book in its frame, open to the reader's tools. */
export interface OpenPage {
  item: PageItem;
  document: Document;
  frame: HTMLIFrameElement;
}

/** Where on a page to go: to an element by its id, to a place that was read, or to what a tool finds there. */
export interface Spot extends PageStart {
  reveal?: (page: Document) => Element | Range | null | undefined;
  /** The keys stay where they are: the next step comes from there. */
  keepsKeys?: boolean;
}

/** The open book, as every part of the reader sees it. */
export interface BookSession {
  readonly book: OpenBook;
  /** How the user likes to read. */
  readonly style: ReadingStyle;
  readonly changeStyle: (changes: Partial<ReadingStyle>) => void;
  /** How this book is shown. */
  readonly settings: ViewSettings;
  readonly changeSettings: (changes: Partial<ViewSettings>) => void;
  readonly contents: readonly ContentsEntry[];
  readonly names: PageNames;
  /** The pages that the reader has turned to. They come to the screen once they are there. */
  readonly view: PageView;
  /** What is on the screen: none while a book of pictures is open, or a page that can't be shown. */
  readonly pages: readonly OpenPage[];
  /** The entry of the contents under which the reader is. */
  readonly section: ContentsEntry | undefined;
  /** Where on the page the reading has come to rest; undefined at its start. */
  readonly place: ReadingPlace | undefined;
  /** Goes to a page of the reader's choice; false when the book has none of that id. */
  readonly goTo: (pageId: string, spot?: Spot) => boolean;
  /** Follows a link of a page, with a way back; false for what is the page's own business. */
  readonly followLink: (address: string) => boolean;
  /** Opens the neighbour at its start, unless a place is given. */
  readonly turnPage: (isForward: boolean, place?: ReadingPlace) => void;
  /** Brings back the bars that have stepped back while the user reads. */
  readonly showBars: () => void;
}

const BookContext = createContext<BookSession | undefined>(undefined);

export const BookSessionProvider = BookContext.Provider;

export function useBookSession(): BookSession {
  const session = useContext(BookContext);
  if (!session) throw new Error('No book is open here.');
  return session;
}
