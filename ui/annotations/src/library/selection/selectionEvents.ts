import type { AnnotationConfig } from '../annotationConfig.ts';
import { AnnotationUtil } from '../annotationUtil.ts';
import { closestEmbeddedVideo } from '../page/contentElements.ts';
import { keyPosition, mousePosition, type Point } from '../page/positions.ts';
import { detectIOSMobileDevice, detectMobileBrowser } from './device.ts';
import {
  checkSelectionFromLightbox,
  checkSelectionHasAssessment,
  checkSelectionHasMedia,
  checkSelectionHasOverlap,
  checkSelectionHasWords,
  checkSelectionInPlayer,
  checkSelectionSource,
  widenToFigures,
  widenToFormulas,
} from './selectionRules.ts';

/** In milliseconds: on these devices a selection has ended when it stays as it is for so long. */
const IOS_DELAY = 150;

/** Finds out when a selection is finished, makes it whole and offers it to the host. */
export class SelectionEvents {
  private readonly config: AnnotationConfig;
  private readonly tapHighlight: (event: MouseEvent) => boolean;
  private readonly view: Window;
  /** What was selected when the mouse button went down. */
  private pressedOn?: Range;
  /** A click for the menu has been answered; its button is still to come up. */
  private isMenuAnswered = false;
  private selectionEndTimeout?: number;

  /** `tapHighlight` takes a click on a highlight, if there is one. */
  constructor(config: AnnotationConfig, tapHighlight: (event: MouseEvent) => boolean) {
    this.config = config;
    this.tapHighlight = tapHighlight;
    this.view = config.page.defaultView!;
    this.view.selectionRange = undefined;
  }

  listen(signal: AbortSignal): void {
    const { page } = this.config;
    const press = ({ button, shiftKey }: MouseEvent) => {
      // The browser would drag the selected words away where the reader begins another selection.
      if (button === 0 && !shiftKey) page.getSelection()?.removeAllRanges();
      this.pressedOn = this.findRange()?.cloneRange();
      this.isMenuAnswered = false;
    };
    page.addEventListener('mousedown', press, { capture: true, signal });
    page.addEventListener('mouseup', (event) => this.handleSelection(event), { signal });
    page.addEventListener('keyup', (event) => this.handleSelection(event), { signal });
    page.addEventListener('contextmenu', (event) => this.handleContextMenu(event), { signal });
    if (!detectIOSMobileDevice(this.view.navigator)) return;
    page.addEventListener('selectionchange', (event) => this.handleIOSMobileDeviceSelection(event), {
      signal,
    });
  }

  /** Whether the mouse has selected something since its button went down. */
  hasNewSelection(): boolean {
    const range = this.findRange();
    return Boolean(range && !range.collapsed && !(this.pressedOn && areSame(this.pressedOn, range)));
  }

  handleSelection(event: Event): void {
    const range = this.findRange();
    if (!range || !this.endsSelection(event) || !this.isOfferable(range)) return;
    if (checkSelectionInPlayer(range)) return;
    const hasMedia = !this.config.disableImageAnnotation && checkSelectionHasMedia(range);
    if (!hasMedia && !checkSelectionHasWords(range)) return;
    event.stopImmediatePropagation();
    if (hasMedia) widenToFigures(range);
    const isByMouse = event.type === 'mouseup';
    this.offer(range, (whole) =>
      isByMouse ? mousePosition(event as MouseEvent) : keyPosition(whole, this.view),
    );
  }

  /** The selection grows letter by letter here. */
  handleIOSMobileDeviceSelection(event: Event): void {
    this.view.clearTimeout(this.selectionEndTimeout);
    this.selectionEndTimeout = this.view.setTimeout(() => this.handleSelection(event), IOS_DELAY);
  }

  handleContextMenu(event: MouseEvent): void {
    if (!checkSelectionSource(event.target as Element)) return;
    if (!detectMobileBrowser(this.view.navigator)) {
      this.handleMediaRightClickSelection(event);
      return;
    }
    // The long press has not made its selection yet.
    event.preventDefault();
    this.view.setTimeout(() => this.handleMediaRightClickSelection(event), 1);
  }

  /** Selects a picture or film with its texts. On touch devices a long press also ends a selection of words. */
  handleMediaRightClickSelection(event: MouseEvent): void {
    const target = event.target as Element;
    const isImage = target.localName === 'img' && !this.config.disableImageAnnotation;
    const medium = isImage ? target : closestEmbeddedVideo(target);
    const isLongPress = detectMobileBrowser(this.view.navigator) && this.findRange()?.toString().trim();
    if (!medium && !isLongPress) return;
    event.stopPropagation();
    event.preventDefault();
    this.isMenuAnswered = true;
    if (medium && this.tapHighlight(event)) return;
    const range = medium ? selectAround(medium) : this.findRange();
    // A picture in a viewer can't be marked, and may have no words beside it.
    const hasContent = range && (checkSelectionHasMedia(range) || checkSelectionHasWords(range));
    if (hasContent && this.isOfferable(range)) this.offer(range, () => mousePosition(event));
  }

  private offer(range: Range, findPoint: (whole: Range) => Point): void {
    widenToFormulas(range);
    if (range !== this.findRange()) selectRange(range);
    this.view.selectionRange = range.cloneRange();
    const interactionPoint = findPoint(range);
    this.config.interactionPoint = interactionPoint;
    this.config.announce(AnnotationUtil.actions.NewSelection, {
      hasOverlapp: checkSelectionHasOverlap(range),
      interactionPoint,
    });
  }

  private endsSelection(event: Event): boolean {
    if (event.type === 'keyup') return (event as KeyboardEvent).key === 'Shift';
    if (event.type !== 'mouseup') return true;
    // A click into a selection ends it: it is still there now, but not a moment later.
    return (event as MouseEvent).button === 0 ? this.hasNewSelection() : !this.isMenuAnswered;
  }

  private isOfferable(range: Range): boolean {
    return (
      checkSelectionSource(range) &&
      !checkSelectionFromLightbox(this.view) &&
      !checkSelectionHasAssessment(range)
    );
  }

  private findRange(): Range | undefined {
    const selection = this.config.page.getSelection();
    return selection?.rangeCount ? selection.getRangeAt(0) : undefined;
  }
}

/** Makes the range the page's only selection. */
export function selectRange(range: Range): void {
  const selection = range.startContainer.ownerDocument?.getSelection();
  selection?.removeAllRanges();
  selection?.addRange(range);
}

function selectAround(medium: Element): Range {
  const range = medium.ownerDocument.createRange();
  range.selectNode(medium);
  widenToFigures(range);
  return range;
}

function areSame(one: Range, other: Range): boolean {
  return (
    one.compareBoundaryPoints(Range.START_TO_START, other) === 0 &&
    one.compareBoundaryPoints(Range.END_TO_END, other) === 0
  );
}
