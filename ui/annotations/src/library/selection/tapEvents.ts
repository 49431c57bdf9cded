import type { AnnotationConfig } from '../annotationConfig.ts';
import { AnnotationConstants } from '../annotationConstants.table.ts';
import { AnnotationUtil } from '../annotationUtil.ts';
import { copyAnnotation } from '../copyAnnotation.ts';
import { readText } from '../copying/plainText.ts';
import type { Highlighter } from '../drawing/highlighter.ts';
import type { LibraryAnnotation } from '../libraryAnnotation.ts';
import { keyPosition, readBox } from '../page/positions.ts';
import type { RangeFactory } from './rangeFactory.ts';

const HIGHLIGHT = '.annotator-hl';
const HANDLE = '.annotatorHandle';
/** Highlights that a click passes by: pictures open when clicked. */
const PASSED_BY = '.annotation-image, .annotation-video, .annHighlightToggle';
/** Links that leave clicks on highlights to the library. */
const YIELDING_LINKS = '.pageref, .termref, .index-locator, .lightbox';

/** Tells the host which highlight or handle was chosen, and over which handle the pointer rests. */
export class TapEvents {
  private readonly config: AnnotationConfig;
  private readonly highlighter: Highlighter;
  private readonly rangeFactory: RangeFactory;
  private readonly hasNewSelection: () => boolean;

  constructor(
    config: AnnotationConfig,
    highlighter: Highlighter,
    rangeFactory: RangeFactory,
    hasNewSelection: () => boolean,
  ) {
    this.config = config;
    this.highlighter = highlighter;
    this.rangeFactory = rangeFactory;
    this.hasNewSelection = hasNewSelection;
  }

  listen(signal: AbortSignal): void {
    const { element, page } = this.config;
    element.addEventListener('click', (event) => this.handleClick(event), { signal });
    element.addEventListener('keydown', (event) => this.handleKey(event), { signal });
    for (const type of ['mouseover', 'mouseout'] as const) {
      page.addEventListener(type, (event) => this.handleTooptip(event), { signal });
    }
  }

  /** False when no annotation is there. */
  handleAnnotationTap(event: MouseEvent | KeyboardEvent): boolean {
    const target = event.target as Element;
    const annotation = this.findAnnotation(target);
    if (!annotation || this.isForLink(target, annotation, event)) return false;
    event.stopPropagation();
    event.preventDefault();

    const range = this.highlighter.getRange(annotation);
    const { highlight } = structuredClone(copyAnnotation(annotation));
    if (range) Object.assign(highlight.ranges[0]!, this.rangeFactory.findNarrationStart(range));
    const selectedText = annotation.selectedText || (range ? readText(range, this.config) : '');
    this.config.announce(AnnotationUtil.actions.TappedSelection, {
      action: 'tap',
      annotation: { ...copyAnnotation(annotation), selectedText, rect: readBox(target) },
      location: this.locate(event, target),
      audioSelectionData: { highlight },
    });
    return true;
  }

  /** An icon that stands for several notes opens a list of them. */
  handleAnnotationIconTap(event: MouseEvent, handle: Element): void {
    event.stopPropagation();
    const { actions } = AnnotationUtil;
    const annotations = this.config.handles.findGroup(handle).flatMap(({ annotationId }) => {
      const annotation = this.config.localStore.get(Number(annotationId));
      return annotation ? copyAnnotation(annotation) : [];
    });
    if (annotations.length > 1) {
      const { top, right } = handle.getBoundingClientRect();
      const interactionPoint = { top, left: right };
      this.config.announce(actions.TappedSelectionMenu, { interactionPoint, annotations });
    } else if (annotations[0]) {
      this.config.announce(actions.TappedSelectionHandle, { annotation: annotations[0] });
    }
  }

  handleTooptip({ type, target }: MouseEvent): void {
    const icon = target as Element;
    const handle = icon.matches?.('.annotatorIcon') ? icon.closest<HTMLElement>(HANDLE) : null;
    if (!handle) return;
    const count = this.config.handles.findGroup(handle).length;
    handle.classList.toggle('hover', type === 'mouseover');
    if (type === 'mouseover') handle.dataset.count = String(count);
    else delete handle.dataset.count;
    const { bottom, left } = icon.getBoundingClientRect();
    this.config.announce(AnnotationUtil.actions.TooltipHover, {
      type,
      interactionPoint: { top: bottom, left },
      isFlashcard: handle.matches('.annotatorStudyHandle'),
      isSharedNote: handle.matches('.shared'),
      isMultiView: count > 1,
    });
  }

  private handleClick(event: MouseEvent): void {
    // The click that follows a selection is no choice of the highlight under it.
    if (this.hasNewSelection()) return;
    const target = event.target as Element;
    const handle = target.closest(HANDLE);
    if (handle) this.handleAnnotationIconTap(event, handle);
    else if (!target.closest(HIGHLIGHT)?.matches(PASSED_BY)) this.handleAnnotationTap(event);
  }

  private handleKey(event: KeyboardEvent): void {
    const isChosen = event.key === 'Enter' || event.key === ' ';
    const target = event.target as Element;
    if (!isChosen || !target.matches(HIGHLIGHT)) return;
    const { page } = this.config;
    const { top, bottom } = target.getBoundingClientRect();
    if (bottom > 0 && top < page.documentElement.clientHeight) {
      this.handleAnnotationTap(event);
      return;
    }
    // It was scrolled away. The menu opens beside it once it's back, for it closes when the page moves.
    event.preventDefault();
    page.addEventListener('scroll', () => setTimeout(() => this.handleAnnotationTap(event)), {
      once: true,
      capture: true,
    });
    target.scrollIntoView({ block: 'center', behavior: 'instant' });
  }

  /** The innermost one; a flashcard has no menu of its own and leaves the tap to the highlight around it. */
  private findAnnotation(target: Element): LibraryAnnotation | undefined {
    const { flashcard } = AnnotationConstants.annotationTypes;
    const highlight = target.closest(`${HIGHLIGHT}:not([data-annotation-type="${flashcard}"])`);
    return this.config.localStore.get(Number(highlight?.getAttribute('data-annotation-id') ?? Number.NaN));
  }

  /**
   * A link in a longer highlight is followed: the words around it open the highlight. A highlight that has no
   * other words takes the click itself.
   */
  private isForLink(target: Element, { _local }: LibraryAnnotation, { type }: Event): boolean {
    const link = type === 'click' ? target.closest('a[href]') : null;
    if (!link || link.matches(YIELDING_LINKS)) return false;
    return !_local?.highlights?.every((highlight) => link.contains(highlight));
  }

  private locate(event: MouseEvent | KeyboardEvent, target: Element) {
    if (!('pageX' in event)) {
      const { top, left } = keyPosition(target, this.config.page.defaultView!);
      return { pageX: left, pageY: top };
    }
    const { screenX, screenY, pageX, pageY } = event;
    return { screenX, screenY, pageX, pageY };
  }
}
