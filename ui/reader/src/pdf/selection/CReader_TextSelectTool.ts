import { findFrameOfElement, findTextPage, FRAMES, isSpreadLayout } from '../kit/frames.ts';
import { isInRect, type PDFPoint, type PDFRect } from '../kit/geometry.ts';
import type { PDFTextPage } from '../kit/text/PDFTextPage.ts';
import type { PDFPageView } from '../spread/PDFPageView.ts';
import type { ReaderApp } from '../spread/ReaderApp.ts';
import { CReader_TextPageSelect } from './CReader_TextPageSelect.ts';
import { drawSelection } from './drawSelection.ts';
import { findNearestPosition } from './nearestPosition.ts';
import { getPageViewInfoByMouseEvent, type PageUnderPointer } from './pageUnderPointer.ts';
import { scrollWithPointer } from './scrollWithPointer.ts';
import type { TextSpan } from './selectionKeys.ts';
import { SelectionOutline } from './SelectionOutline.ts';

/** A page's text with what selects on it. */
interface SelectableText {
  textPage: PDFTextPage;
  pageSelect: CReader_TextPageSelect;
}

/** Rectangles of a page: in its own space inside the viewer, in PDF user space for those who ask. */
export interface SelectedRects {
  pageIndex: number;
  selectedRectArray: PDFRect[];
}

type Mode =
  | { name: 'normal' | 'inSelected' | 'selecting' }
  /** Drags a rectangle from this point of the page's box. */
  | { name: 'bound'; pageView: PDFPageView; start: PDFPoint };

const tools = new Map<string, CReader_TextSelectTool>();

/** The tool of a viewer, made when it is first asked for. */
export function getTextSelectTool(app: ReaderApp): CReader_TextSelectTool {
  const known = tools.get(app.getID());
  if (known?.app === app) return known;
  const made = new CReader_TextSelectTool(app);
  tools.set(app.getID(), made);
  return made;
}

export function forgetTextSelectTools(): void {
  tools.clear();
}

/** There is one selection for all viewers. */
export function clearAllSelections(): void {
  for (const tool of tools.values()) tool.clearSelection();
}

/** Ends the selection; by keys the next one begins where it ended. */
export function collapseSelection(): void {
  for (const tool of tools.values()) tool.collapseSelection();
}

/** Selects text on the pages of a viewer. Of all viewers, only the one that was used last holds a selection. */
export class CReader_TextSelectTool {
  readonly app: ReaderApp;
  private readonly outline: SelectionOutline;
  private mode: Mode = { name: 'normal' };
  private isPressed = false;
  /** Where the next Shift goes on. */
  private span: TextSpan | undefined;
  /** The page that holds the selection. */
  private selectedPage: number | undefined;

  constructor(app: ReaderApp) {
    this.app = app;
    this.outline = new SelectionOutline(app);
  }

  /** The text that a frame of a spread shows, without a number that of this viewer's page. */
  getTextPage(pageIndex: number, frameNumber?: number | string): SelectableText | null {
    const isNamed = frameNumber !== undefined && isSpreadLayout();
    const textPage = isNamed ? findTextPage(frameNumber) : this.app.getTextManager().getTextPage(pageIndex);
    return textPage ? { textPage, pageSelect: new CReader_TextPageSelect(textPage) } : null;
  }

  onLButtonDown(event: MouseEvent): void {
    const found = this.findPage(event, false);
    const pageIndex = found?.pageView.getPageIndex() ?? -1;
    const text = this.getTextPage(pageIndex);
    if (!found?.pageView.isPageLoaded()) return;
    // The browser's own selection would run over the picture. The focus it would give comes from here.
    event.preventDefault();
    this.app.getDocView()?.getElement().focus({ preventScroll: true });
    if (!text) return;
    this.isPressed = true;
    const point = found.pageView.devicePtToPDF(found.offset);
    if (this.isSelectedAt(pageIndex, point)) {
      this.mode = { name: 'inSelected' };
      return;
    }
    const position = findPositionNear(text.textPage, point);
    if (position === undefined || event.altKey) {
      clearAllSelections();
      this.mode = { name: 'bound', pageView: found.pageView, start: found.offset };
      this.showBoundCursor(true);
      return;
    }
    this.mode = { name: 'selecting' };
    if (event.shiftKey && this.span?.pageIndex === pageIndex) {
      this.select({ ...this.span, focus: position });
      return;
    }
    clearAllSelections();
    this.span = { pageIndex, anchor: position, focus: position };
  }

  onMouseMove(event: MouseEvent): void {
    if (!this.isPressed) return;
    // The button was released where nobody told.
    if (event.buttons === 0) {
      this.onLButtonUp(event);
      return;
    }
    const found = this.findPage(event, true);
    const text = found && this.getTextPage(found.pageView.getPageIndex());
    if (!text || !found.pageView.isPageLoaded()) return;
    event.preventDefault();
    if (this.mode.name === 'bound') this.selectRectangle(event, this.mode.pageView, this.mode.start);
    if (this.mode.name !== 'selecting' || this.span?.pageIndex !== found.pageView.getPageIndex()) return;
    const point = found.pageView.devicePtToPDF(found.offset);
    const focus = findPosition(text.textPage, point) ?? findNearestPosition(text.textPage, point);
    if (focus !== undefined) this.select({ ...this.span, focus });
    scrollWithPointer(this.app, event);
  }

  /** Answers whether a selection has come to its end. */
  onLButtonUp(event: MouseEvent): boolean {
    if (!this.isPressed) return false;
    this.isPressed = false;
    this.outline.hide();
    const found = this.findPage(event, true);
    const isInside =
      found !== undefined &&
      this.isSelectedAt(found.pageView.getPageIndex(), found.pageView.devicePtToPDF(found.offset));
    if (this.mode.name === 'inSelected' && isInside) this.clearSelection();
    this.mode = { name: 'normal' };
    this.showBoundCursor(false);
    this.highLightAllSelectedText();
    this.app.fire('SELECTION_CHANGED', {});
    return true;
  }

  /** Selects the word under the pointer; a callback is told in place of showing it. */
  onLButtonDblClk(event: MouseEvent, callback?: (event: MouseEvent) => void): void {
    const found = this.findPage(event, true);
    const pageIndex = found?.pageView.getPageIndex() ?? -1;
    const text = this.getTextPage(pageIndex);
    if (!found?.pageView.isPageLoaded() || !text) return;
    const index = text.textPage.getCharIndexByPoint(found.pageView.devicePtToPDF(found.offset));
    const word = { startIndex: -1, endIndex: -1 };
    if (!text.textPage.getWordRange(index, word)) return;
    text.pageSelect.addSelectedRectByIndex(word.startIndex, word.endIndex);
    this.span = { pageIndex, anchor: word.startIndex, focus: word.endIndex + 1 };
    this.selectedPage = pageIndex;
    if (callback) {
      callback(event);
      return;
    }
    this.highLightAllSelectedText();
    this.app.fire('SELECTION_CHANGED', {});
  }

  getSpan = () => this.span;

  /** Selects what lies between two places. */
  select(span: TextSpan): void {
    this.span = span;
    this.selectedPage = span.pageIndex;
    const start = Math.min(span.anchor, span.focus);
    const end = Math.max(span.anchor, span.focus) - 1;
    const pageSelect = this.getTextPage(span.pageIndex)?.pageSelect;
    if (start <= end) pageSelect?.addSelectedRectByIndex(start, end);
    else {
      pageSelect?.clearSelectRect();
      drawSelection(undefined, []);
    }
    this.highLightAllSelectedText();
  }

  clearSelection(): void {
    const wasSelected = this.selectedPage !== undefined;
    this.outline.hide();
    this.span = undefined;
    this.selectedPage = undefined;
    if (!wasSelected) return;
    new CReader_TextPageSelect().clearSelectRect();
    drawSelection(undefined, []);
    this.app.fire('SELECTION_CHANGED', {});
  }

  collapseSelection(): void {
    const { span } = this;
    this.clearSelection();
    this.span = span && { ...span, anchor: span.focus };
  }

  /** The selected text; a viewer that doesn't hold the selection has none. */
  getSelectedText(frameNumber?: number | string): string {
    if (this.selectedPage === undefined) return '';
    const number = frameNumber ?? (findFrameOfElement(this.app.getID()) ?? FRAMES[0]).number;
    return this.getTextPage(this.selectedPage, number)?.pageSelect.getSelectedText(number) ?? '';
  }

  getSelectedTextRectInfo(frameNumber?: number | string): SelectedRects[] {
    if (this.selectedPage === undefined) return [];
    const text = this.getTextPage(this.selectedPage, frameNumber);
    if (!text?.pageSelect.isSelected()) return [];
    const selectedRectArray: PDFRect[] = [];
    text.pageSelect.getSelectPDFRect(selectedRectArray);
    return [{ pageIndex: this.selectedPage, selectedRectArray }];
  }

  highLightAllSelectedText(): void {
    this.highLightTextArea(this.getSelectedTextRectInfo());
  }

  /** Draws rectangles as if they were selected. */
  highLightTextArea(records: readonly SelectedRects[]): void {
    for (const { pageIndex, selectedRectArray } of records) {
      const pageView = this.getTextPage(pageIndex) && this.app.getDocView()?.getPageView(pageIndex);
      if (pageView) drawSelection(pageView, selectedRectArray);
    }
  }

  /** Runs an item of the selection's menu, which ends the selection. */
  onContextMenu({ menuname }: { menuname: string }): void {
    if (menuname === 'Copy') navigator.clipboard.writeText(this.getSelectedText()).catch(console.warn);
    if (menuname === 'Highlight' || menuname === 'Underline')
      this.app.fire('MARK_WANTED', { kind: menuname });
    this.clearSelection();
  }

  private findPage(event: MouseEvent, isAnywhere: boolean): PageUnderPointer | undefined {
    return getPageViewInfoByMouseEvent(this.app, event, { isFallbackWanted: true, isAnywhere });
  }

  /** Selects what a rectangle touches; beyond the page it ends at the page's edge. */
  private selectRectangle(event: MouseEvent, pageView: PDFPageView, start: PDFPoint): void {
    const { left, top } = pageView.getContainer().getBoundingClientRect();
    const y = Math.min(Math.max(event.clientY - top, 0), pageView.getPageViewHeight());
    const end = { x: event.clientX - left, y };
    if (end.x === start.x && end.y === start.y) {
      this.clearSelection();
      return;
    }
    const pageIndex = pageView.getPageIndex();
    const from = pageView.devicePtToPDF(start);
    const to = pageView.devicePtToPDF(end);
    this.getTextPage(pageIndex)?.pageSelect.addSelectedRect({
      left: from.x,
      top: from.y,
      right: to.x,
      bottom: to.y,
    });
    this.selectedPage = pageIndex;
    this.highLightAllSelectedText();
    this.outline.show({ x: left + start.x, y: top + start.y }, { x: event.clientX, y: event.clientY });
  }

  private showBoundCursor(isShown: boolean): void {
    this.app.getDocView()?.getElement().classList.toggle('fwr-bound-cursor', isShown);
  }

  private isSelectedAt(pageIndex: number, point: PDFPoint): boolean {
    return this.getSelectedTextRectInfo().some(
      (selected) =>
        selected.pageIndex === pageIndex && selected.selectedRectArray.some((rect) => isInRect(point, rect)),
    );
  }
}

/** A hair beside a letter is meant for it: only a press farther away begins a rectangle. */
const NEAR = [
  [0, 0],
  [4, 0],
  [-4, 0],
  [0, 3],
  [0, -3],
] as const;

function findPositionNear(page: PDFTextPage, { x, y }: PDFPoint): number | undefined {
  for (const [right, up] of NEAR) {
    const position = findPosition(page, { x: x + right, y: y + up });
    if (position !== undefined) return position;
  }
  return undefined;
}

/** The place before or after the character at a point, whichever is nearer. */
function findPosition(page: PDFTextPage, point: PDFPoint): number | undefined {
  const caret = { index: -1, bLeft: true };
  if (!page.getCaretAtPoint(point, caret)) return undefined;
  return caret.index + (caret.bLeft ? 0 : 1);
}
