import type { AnnotationInterface } from './annotationInterface.ts';
import type { Dispatcher } from './dispatcher.ts';

/**
 * What a book page in a frame offers to the reader and to the tools inside it. The frame's script makes it;
 * the reader's own page has none.
 */
export interface FrameNamespace {
  Halvar?: {
    dispatcher?: Dispatcher;
    Util?: { scrollToElement(target: string | Element | null | undefined): void };
    /** The learning context that the reader sent last. */
    context?: unknown;
  };
  annotationInterface?: AnnotationInterface;
}

declare global {
  interface Window {
    vazovidov?: FrameNamespace;
    /** The last finished selection, from which a note can still be made when the selection is gone. */
    selectionRange?: Range;
  }
}
