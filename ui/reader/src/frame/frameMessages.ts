import type { AnnotationInterface, Dispatcher, LibraryTopics } from '@velmora/annotations/library';

import type { LearningContext } from './learningContext.ts';
import type { ReferencePopup } from './references/showReferencePopup.ts';

type LibraryMessages = { [Type in keyof LibraryTopics]: LibraryTopics[Type][0] };

/** What a page tells the reader. Addresses are whole ones. */
export interface PageReports extends Omit<LibraryMessages, 'scroll'> {
  init: object;
  /** Everything in the page is there. */
  frameLoaded: never[];
  image: { url: string; caption?: string; alt: string; title: string };
  image_click: { id: string };
  imageCaption_AI: {
    contextId: string;
    contextUrl: string;
    contextTitle: string;
    contextFigureId: string;
    isMirratOrCastrel: true;
  };
  /** From the start of the page; with the address when a link leads there. */
  scroll: { left: number; top: number; src?: string };
  /** A link to a printed page or a term, or to what is to be seen enlarged. */
  ewl: { title: string; src: string; type: string };
  xrefContent: { href: string; time: number; src: string };
  lms: { guid: string; src?: string };
  scrollEvent: {
    currentScrollPosition: number;
    lastScrollPosition: number;
    isScrollingUp: boolean;
    isScrollingDown: boolean;
    isAtPageEnd: boolean;
    scrollObject: { scrollHeight: number; scrollTop: number; clientHeight: number };
  };
  scrollToContentPrintPage: undefined;
  pageNumberBlocksNotLoaded: undefined;
  referencePopup: ReferencePopup;
  openFlashcardsViaAItutor: { id: string; term: string; definition: string };
}

/** What a page hears: from the reader, and from the library in it. */
export interface PageOrders {
  context: LearningContext;
  /** The player of the book's narration needs room below the text. */
  'PLAYLIST-PLAYEROPEN': { open: boolean };
  /** The page is complete, and its context is there. */
  frameLoaded: never[];
  'annotation-mount': { interface: AnnotationInterface };
}

export type PageDispatcher = Dispatcher<PageReports, PageOrders>;
