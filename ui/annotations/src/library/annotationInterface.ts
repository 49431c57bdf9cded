import type { HighlightDescriptor, LibraryAnnotation, SelectionRect } from './libraryAnnotation.ts';

/** What a new annotation is made of, besides the selection. */
export type CreationData = Pick<
  LibraryAnnotation,
  | 'color'
  | 'text'
  | 'shareable'
  | 'chapter'
  | 'pageNo'
  | 'offlineId'
  | 'createdTime'
  | 'updatedTime'
  | 'flashcard'
  | 'annotationType'
  | 'hideSidebar'
> & { config?: SerializerOptions };

export interface SerializerOptions {
  /** The narration is to start at the selection. */
  tappedStartAudio?: boolean;
}

export interface SelectionContent {
  rect: SelectionRect;
  selectedText: string;
  highlight: HighlightDescriptor;
}

export interface CopyOptions {
  copyMath?: boolean;
  copyImage?: boolean;
  copyTable?: boolean;
  copySnippet?: boolean;
  /** In characters. */
  copyLimit?: number;
  /** Only tells what the passage holds. */
  disableClipboardCopy?: boolean;
}

export interface CopyResult {
  copyText: string;
  selectedContentTypes: Record<'text' | 'image' | 'mathml' | 'table' | 'code', boolean>;
}

/** Through this the reader drives the library in one page. */
export interface AnnotationInterface {
  /** Adds the annotations and draws what is new or has changed. */
  load(annotations: LibraryAnnotation[], isInstructor?: boolean): void;
  /** Makes an annotation of the last finished selection. */
  create(data: CreationData): LibraryAnnotation;
  /** Nothing for an annotation that the page doesn't have, as everywhere below. */
  update(annotation: LibraryAnnotation): LibraryAnnotation | undefined;
  copy(annotation: LibraryAnnotation): LibraryAnnotation;
  delete(id: number): void;
  /** Describes the last finished selection and makes nothing. */
  get(options?: { config?: SerializerOptions }): SelectionContent;
  hasAnnotation(id: number): LibraryAnnotation | undefined;
  /** Copies an annotation's passage, or the last finished selection. */
  copyContent(annotation: Partial<LibraryAnnotation>, options?: CopyOptions): CopyResult;
  showHide(id: number): void;
  /** Asks for a scroll to the annotation. */
  sendDimension(id: number, scroller?: Element): void;
  highlightWords(words: readonly string[]): void;
  unhighlightAllWords(): void;
  loadStyles(theme?: string): void;
  destroy(): void;
}
