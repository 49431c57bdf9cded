import type { AnnotationConfig } from '../annotationConfig.ts';
import { AnnotationConstants } from '../annotationConstants.table.ts';
import type { LibraryAnnotation } from '../libraryAnnotation.ts';
import { getNodesInRange } from '../page/contentWalk.ts';
import { normalizeNodes } from '../page/storedRange.ts';
import { unwrap, wrapPiece } from './highlightElements.ts';
import { keepSelection } from './keepSelection.ts';

const { annotationTypes } = AnnotationConstants;

const OPTIONS = {
  highlightClass: 'annotator-hl',
  /** Annotations drawn at once; in milliseconds, how long that may take and the pause behind it. */
  chunkSize: 100,
  chunkTime: 25,
  chunkDelay: 10,
};

/** Makes annotations visible in the page. */
export class Highlighter {
  private readonly config: AnnotationConfig;

  constructor(config: AnnotationConfig) {
    this.config = config;
  }

  getRange({ highlight }: LibraryAnnotation): Range | undefined {
    return normalizeNodes(highlight, this.config.element);
  }

  /** False when the page no longer has the annotation's words. */
  draw(annotation: LibraryAnnotation): boolean {
    const { handles, disableImageAnnotation, supportedHighlights } = this.config;
    const range = this.getRange(annotation);
    if (!range) return false;
    const { id, color, annotationType = '' } = annotation;
    const type = supportedHighlights.find((supported) => supported.color === color);
    const names = `${OPTIONS.highlightClass}${type ? ` color-${type.id}` : ''}`;
    const attributes = {
      'data-annotation-id': String(id),
      'data-annotation-type': annotationType.toLowerCase(),
    };
    const highlights = getNodesInRange(range).flatMap((piece) => {
      const isMedia = piece.kind === 'image' || piece.kind === 'video';
      if (piece.kind === 'closed' || (isMedia && disableImageAnnotation)) return [];
      return wrapPiece(piece, { class: `annotation-${piece.kind} ${names}`, ...attributes }) ?? [];
    });
    annotation._local = { highlights };
    if (type && highlights.length > 0 && hasHandle(annotation)) handles.handleSidebar(annotation);
    nameHighlight(annotation, type?.colorName ?? '');
    return true;
  }

  undraw(annotation: LibraryAnnotation): void {
    const { highlights } = annotation._local ?? {};
    if (!highlights) return;
    this.config.handles.remove(annotation);
    unwrap(highlights);
    delete annotation._local!.highlights;
  }

  redraw(annotation: LibraryAnnotation): void {
    this.undraw(annotation);
    this.draw(annotation);
  }

  /** Draws a long list little by little, so that the page answers meanwhile. */
  async drawAll(annotations: readonly LibraryAnnotation[]): Promise<void> {
    const rest = [...annotations];
    for (;;) {
      keepSelection(this.config.page, () => {
        const end = performance.now() + OPTIONS.chunkTime;
        for (let count = 0; count < OPTIONS.chunkSize && rest.length > 0; count += 1) {
          this.redraw(rest.shift()!);
          if (performance.now() > end) break;
        }
      });
      if (rest.length === 0) return;
      await new Promise((resolve) => setTimeout(resolve, OPTIONS.chunkDelay));
    }
  }

  destroy(): void {
    unwrap(this.config.element.querySelectorAll(`.${OPTIONS.highlightClass}`));
  }
}

/** Notes have one, and flashcards unless they were made without. */
function hasHandle({ annotationType, text, hideSidebar }: LibraryAnnotation): boolean {
  if (annotationType === annotationTypes.flashcard) return !hideSidebar;
  return annotationType === annotationTypes.highlight && Boolean(text?.trim());
}

/** The first words of a highlight take the keyboard's focus and tell what is highlighted. */
function nameHighlight({ annotationType, selectedText, _local }: LibraryAnnotation, color: string): void {
  const first = _local?.highlights?.[0];
  if (!first || annotationType !== annotationTypes.highlight || !selectedText?.trim()) return;
  first.tabIndex = 0;
  first.setAttribute('role', 'button');
  const label = `${color} highlighted text ${selectedText} End of ${color} highlighted text`;
  first.setAttribute('aria-label', label);
}
