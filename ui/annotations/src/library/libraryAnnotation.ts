import type { ContentEntry } from './highlightContent.ts';

/** One annotation inside a page. */
export interface LibraryAnnotation {
  /** Whole number, unique within the page. */
  id: number;
  selectedText?: string;
  /** Colour code of its note type. */
  color?: string;
  /** The note's text; empty for a mere highlight. */
  text?: string;
  /** Shared with a course. */
  shareable?: boolean;
  courseId?: string;
  highlight: HighlightDescriptor;
  chapter?: AnnotationChapter;
  pageNo?: string | number;
  offlineId?: number;
  /** Milliseconds since 1970, as is the next. */
  createdTime?: number;
  updatedTime?: number;
  flashcard?: Record<string, unknown>;
  annotationType?: string;
  /** Set for a flashcard that gets no handle beside the text. */
  hideSidebar?: boolean;
  /** Where the selection was on the screen when the annotation was made from it. */
  rect?: SelectionRect;
  /** Never leaves the page. */
  _local?: PageLocalPart;
}

interface AnnotationChapter {
  contextualInfo?: unknown;
  pageTitle?: string;
}

export interface SelectionRect {
  left: number;
  top: number;
  bottom: number;
  right: number;
  width: number;
  height: number;
}

interface PageLocalPart {
  /** The elements that colour its words, in the order of the page. */
  highlights?: HTMLElement[];
  /** Its handle beside the text. */
  highlightsIcon?: HTMLElement;
  /** The annotation has changed since it was drawn. */
  isOutdated?: boolean;
}

/** What is highlighted and where, as it is stored and sent. */
export interface HighlightDescriptor {
  hasMathml: boolean;
  content: ContentEntry[];
  ranges: StoredRange[];
  [member: string]: unknown;
}

/** A stretch of a page that outlives the page: elements by path, and letters counted from their start. */
export interface StoredRange {
  /** Path below the page's content root, as is `end`. */
  start: string;
  end: string;
  startOffset: number;
  /** Lies behind the last letter. */
  endOffset: number;
  /** False for ranges of phones, which count three letters for any formula. */
  isFromWeb?: boolean;
  /** Formulas of the start element that lie before the range, and the letters counted for them. */
  mathmlStartCount?: number;
  mathmlStartLength?: number;
  /** Highlighted formulas of the end element, and the letters counted for them. */
  mathmlCount?: number;
  mathmlLength?: number;
  /** Content names of the highlighted pictures and films. */
  selectedResourceIds?: string[];
  /** Where a narration starts: a selector, and the letters before it in the text as it is seen. */
  elementId?: string;
  displayTextOffset?: number;
}
