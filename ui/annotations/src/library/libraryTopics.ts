import type { TransferredAnnotation } from './copyAnnotation.ts';
import type { HighlightDescriptor, SelectionRect } from './libraryAnnotation.ts';
import type { Point } from './page/positions.ts';

/**
 * What the library tells its host: from a frame as messages of these types, in the reader's own page as topics
 * of its bus. Points of selections and taps count from the start of the page, those of handles in its window.
 */
export interface LibraryTopics {
  /** A change to store, or that stored annotations are being drawn. */
  highlight: [change?: AnnotationChange];
  'user-finished-selection': [selection: { hasOverlapp: boolean; interactionPoint: Point }];
  'user-tapped-highlight': [tap: TappedHighlight];
  'user-tapped-annotator-handle': [tap: { annotation: TransferredAnnotation }];
  /** One icon stands for several notes. */
  'user-tapped-selection-menu': [
    tap: { interactionPoint: Point; annotations: readonly TransferredAnnotation[] },
  ];
  'tooltip-hover': [hover: HandleHover];
  /** The host is asked to delete an annotation that another one replaces. */
  'user-delete-annotation': [annotation: TransferredAnnotation & { isLocalStore: true }];
  scroll: [point: Point];
}

export type AnnotationChange =
  | { action: 'create' | 'update' | 'delete'; annotation: TransferredAnnotation }
  | { action: 'loaded' };

interface TappedHighlight {
  action: 'tap';
  annotation: TransferredAnnotation & { rect: SelectionRect };
  location: { pageX: number; pageY: number; screenX?: number; screenY?: number };
  /** The highlight with the place where a narration of it starts. */
  audioSelectionData: { highlight: HighlightDescriptor };
}

export interface HandleHover {
  type: string;
  interactionPoint: Point;
  isFlashcard: boolean;
  isSharedNote: boolean;
  isMultiView: boolean;
}

type HandleTopic = 'user-tapped-annotator-handle' | 'user-tapped-selection-menu' | 'tooltip-hover';

/** What happens at the handles beside the text of a page in a frame. */
export type HandleEvent = {
  [Type in HandleTopic]: { type: Type; data: LibraryTopics[Type][0] };
}[HandleTopic];

declare global {
  interface BusTopics extends LibraryTopics {
    MirratFrameEvent: [event: HandleEvent];
    /** The pointer went down in a page. */
    'page-click-castrel-viewer': [];
  }
}
