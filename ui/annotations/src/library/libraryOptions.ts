import type { NoteType } from './annotationUtil.ts';
import type { Dispatcher } from './dispatcher.ts';

/** What the library needs of the page in which it starts. */
export interface LibraryOptions {
  /**
   * Holds the page's text: the body of a page in a frame, the reader's content element in its own page.
   * Paths of stored notes start here. Without it the body of this script's page.
   */
  element?: HTMLElement;
  /** In a content frame: the frame's way to the reader. */
  dispatcher?: Dispatcher;
  /** In the reader's own page: the page's event bus. */
  bus?: PageBus;
  /** The note types that the page may show; all of them and the flashcards when absent. */
  colors?: readonly NoteType[];
  /** "default", "dark" or "sepia". */
  theme?: string;
  /** Pictures and films are neither selected nor highlighted. */
  disableImageAnnotation?: boolean;
  /** Names of elements that are no anchor for a note, besides those that never are. */
  ignoredTags?: readonly string[];
  /** Host in the name of the schema that stored formulas carry. */
  mathSchemaHost?: string;
}

interface PageBus {
  publish<Topic extends keyof BusTopics>(topic: Topic, ...payload: BusTopics[Topic]): void;
}
