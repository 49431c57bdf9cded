import type { HighlightDescriptor, LibraryAnnotation } from '../../library/index.ts';

/** What was selected or tapped. Members that a new selection doesn't have yet come with its highlight. */
export interface AnnotationInHand extends Partial<Omit<LibraryAnnotation, 'id' | 'highlight'>> {
  /** A whole number is the page's own id, a text that of the stored note. */
  id?: number | string;
  /** Letter of its note type; absent for a fresh selection. */
  char?: string;
  highlight?: Partial<HighlightDescriptor> & { noteText?: string };
  pageId?: string;
}

export function hasNoteText({ highlight }: AnnotationInHand): boolean {
  return Boolean(highlight?.noteText?.trim());
}
