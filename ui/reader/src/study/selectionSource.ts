import type { CopyOptions, CopyResult, LibraryAnnotation } from '@velmora/annotations/library';
import type {
  AnnotationInHand,
  AnnotationsCount,
  Point,
  PointOrigin,
  SelectedContent,
} from '@velmora/annotations/study-options';
import type { PageItem } from '@velmora/pipeline/book-details';

/** How the study tools reach the pages of the open book, whatever these are made of. */
export interface SelectionSource {
  /** The page in which something was selected or tapped last. */
  readonly item: PageItem | undefined;
  /** Notes, and flashcards, that a page takes. */
  readonly annotationsLimit?: number;
  /** Describes the selection. */
  get: (options?: { tappedStartAudio?: boolean }) => SelectedContent | undefined;
  copy: (annotation: AnnotationInHand, options: CopyOptions) => CopyResult | undefined;
  /** Makes a highlight of the selection and stores it. Absent where pages draw what is stored, and nothing else. */
  create?: (annotation: AnnotationInHand) => LibraryAnnotation | undefined;
  /** Hands the keys to the page. */
  focus: () => void;
  /** Lets go of the selection. */
  clear: () => void;
  getServerId: (id: number) => string | undefined;
  /** Whether somebody else wrote the note. */
  isForeign: (annotation: AnnotationInHand) => boolean;
  /** The service's id of an annotation that was just made, once it is stored. */
  whenStored: (id: number) => Promise<string | undefined>;
  countAnnotations: () => AnnotationsCount;
  toWindowPoint: (point: Point, origin: PointOrigin) => Point;
}
