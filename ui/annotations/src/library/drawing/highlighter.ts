import type { AnnotationConfig } from '../annotationConfig.ts';
import { AnnotationConstants } from '../annotationConstants.table.ts';
import type { LibraryAnnotation } from '../libraryAnnotation.ts';
import { getNodesInRange, type Piece } from '../page/contentWalk.ts';
import { findQuotedRange } from '../page/quotedRange.ts';
import { getResourceNode } from '../page/resourceAnchors.ts';
import { unwrap, wrapPiece } from './highlightElements.ts';
import { keepSelection } from './keepSelection.ts';

const { annotationTypes } = AnnotationConstants;

const OPTIONS = {
  highlightClass: 'annotator-hl',
  /** Annotations drawn at once; in milliseconds, how long that may take and the pause behind it. */
  chunkSize: 100,
  chunkTime: 12,
  chunkDelay: 10,
};

/** Makes annotations visible in the page. */
export class Highlighter {
  private readonly config: AnnotationConfig;
  /** One for all that is drawn: the page keeps every range up to date with each change until it is forgotten. */
  private readonly range: Range;

  constructor(config: AnnotationConfig) {
    this.config = config;
    this.range = config.page.createRange();
  }

  getRange({ highlight, selectedText, _local }: LibraryAnnotation): Range | undefined {
    const isKnownMissing = _local?.highlights?.length === 0;
    return isKnownMissing ? undefined : findQuotedRange(highlight, selectedText, this.config.element);
  }

  /** Does nothing when the page no longer has the annotation's words. */
  draw(annotation: LibraryAnnotation): void {
    const { handles, supportedHighlights } = this.config;
    const { id, color, annotationType = '', highlight, selectedText } = annotation;
    // A long page is not to be searched for its words again at each change of another one.
    annotation._local = { highlights: [] };
    const range = findQuotedRange(highlight, selectedText, this.config.element, this.range);
    if (!range) return;
    const type = supportedHighlights.find((supported) => supported.color === color);
    const names = `${OPTIONS.highlightClass}${type ? ` color-${type.id}` : ''}`;
    const attributes = {
      'data-annotation-id': String(id),
      'data-annotation-type': annotationType.toLowerCase(),
    };
    const highlights = this.findPieces(range).flatMap(
      (piece) => wrapPiece(piece, { class: `annotation-${piece.kind} ${names}`, ...attributes }) ?? [],
    );
    annotation._local = { highlights };
    if (type && highlights.length > 0 && hasHandle(annotation)) handles.handleSidebar(annotation);
    nameHighlight(annotation, type?.colorName ?? '');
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
          this.tryRedraw(rest.shift()!);
          if (performance.now() > end) break;
        }
      });
      if (rest.length === 0) return;
      await new Promise((resolve) => setTimeout(resolve, OPTIONS.chunkDelay));
    }
  }

  /** One annotation that another device has stored wrongly must not keep the rest from being seen. */
  private tryRedraw(annotation: LibraryAnnotation): void {
    // Deleted, or loaded anew, while it waited.
    if (this.config.localStore.get(annotation.id) !== annotation) return;
    try {
      this.redraw(annotation);
    } catch (error) {
      console.error('An annotation can’t be shown:', error);
    }
  }

  destroy(): void {
    unwrap(this.config.element.querySelectorAll(`.${OPTIONS.highlightClass}`));
  }

  /** What of a range is seen highlighted: blanks between words, but none between paragraphs. */
  private findPieces(range: Range): Piece[] {
    const { disableImageAnnotation, ignoredItems, element } = this.config;
    const pieces = getNodesInRange(range).filter(
      ({ kind }) => kind !== 'closed' && !(disableImageAnnotation && (kind === 'image' || kind === 'video')),
    );
    const blockOf = (piece: Piece | undefined) => piece && getResourceNode(piece.node, ignoredItems, element);
    return pieces.filter((piece, index) => {
      if (piece.kind !== 'text' || piece.node.data.slice(piece.from, piece.to).trim() !== '') return true;
      const block = blockOf(piece);
      return block === blockOf(pieces[index - 1]) && block === blockOf(pieces[index + 1]);
    });
  }
}

/** Notes have one, and flashcards unless they were made without. */
function hasHandle({ annotationType, text, hideSidebar }: LibraryAnnotation): boolean {
  if (annotationType === annotationTypes.flashcard) return !hideSidebar;
  return annotationType === annotationTypes.highlight && Boolean(text?.trim());
}

/** The first words of a highlight take the keyboard's focus and tell what is highlighted: a picture's mark has no box. */
function nameHighlight({ annotationType, selectedText, _local }: LibraryAnnotation, color: string): void {
  const first = _local?.highlights?.find((mark) => !mark.matches('.annotation-image'));
  if (!first || annotationType !== annotationTypes.highlight || !selectedText?.trim()) return;
  first.tabIndex = 0;
  first.setAttribute('role', 'button');
  const label = `${color} highlighted text ${selectedText} End of ${color} highlighted text`;
  first.setAttribute('aria-label', label);
}
