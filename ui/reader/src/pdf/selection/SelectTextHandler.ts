import type { ContextMenu, ToolHandler } from '../kit/plugins.ts';
import type { PDFTextPage } from '../kit/text/PDFTextPage.ts';
import { drawBoxes } from '../spread/drawBoxes.ts';
import type { ReaderApp } from '../spread/ReaderApp.ts';
import {
  clearAllSelections,
  type CReader_TextSelectTool,
  getTextSelectTool,
} from './CReader_TextSelectTool.ts';
import { HIGHLIGHT_CLASS } from './drawSelection.ts';
import { followSelectionKey, type TextSpan } from './selectionKeys.ts';

export const TOOL_NAME_SELECTTEXT = 'Select Text';

const CARET = { suffix: '_TextCaret', boxId: 'text_caret_', boxClass: 'fwr-text-caret' };

/** Leads mouse, keys and menu of a viewer to its selection. */
export class SelectTextHandler implements ToolHandler {
  private readonly app: ReaderApp;
  private readonly tool: CReader_TextSelectTool;
  /** The arrow keys move in the text. */
  private isCaretShown = false;
  /** Keys have changed the selection, and nobody has been told yet. */
  private isSelecting = false;

  constructor(app: ReaderApp) {
    this.app = app;
    this.tool = getTextSelectTool(app);
  }

  getType = () => TOOL_NAME_SELECTTEXT;
  getTextSelectTool = () => this.tool;

  onDeactivate(): void {
    this.hideCaret();
    this.tool.clearSelection();
  }

  onLButtonDown(event: MouseEvent): void {
    this.hideCaret();
    this.tool.onLButtonDown(event);
  }

  onLButtonDblClk = (event: MouseEvent) => this.tool.onLButtonDblClk(event);
  onMouseMove = (event: MouseEvent) => this.tool.onMouseMove(event);
  onLButtonUp = (event: MouseEvent) => void this.tool.onLButtonUp(event);

  /**
   * Shift and the arrows select from the last place, or from the start of the page. From then on the arrows
   * move in the text, until Escape gives them back to the pages.
   */
  onKeyDown(event: KeyboardEvent): boolean {
    const pageIndex = this.app.getDocView()?.getCurPageIndex() ?? -1;
    const page = this.app.getTextManager().getTextPage(pageIndex);
    if (!page || event.altKey || event.metaKey) return false;
    if (event.key === 'Escape') {
      const isUsed = this.isCaretShown || this.tool.getSelectedText() !== '';
      this.hideCaret();
      this.tool.clearSelection();
      return isUsed;
    }
    const isWholePage = event.ctrlKey && event.key === 'a';
    if (!event.shiftKey && !this.isCaretShown && !isWholePage) return false;
    const span = this.tool.getSpan() ?? { pageIndex, anchor: 0, focus: 0 };
    const next = isWholePage
      ? { pageIndex, anchor: 0, focus: page.getSize() }
      : followSelectionKey(page, span, event);
    if (!next) return false;
    const wasSelected = this.tool.getSelectedText() !== '';
    if (!wasSelected) clearAllSelections();
    this.tool.select(next);
    if (wasSelected && !this.tool.getSelectedText()) this.app.fire('SELECTION_CHANGED', {});
    this.isCaretShown = true;
    this.isSelecting = true;
    this.drawCaret(page, next);
    return true;
  }

  /** The selection is finished when the key is let go with which it was made. */
  onKeyUp({ key }: KeyboardEvent): void {
    if (!this.isSelecting || (key !== 'Shift' && key !== 'Control')) return;
    this.isSelecting = false;
    this.app.fire('SELECTION_CHANGED', {});
  }

  /** For the selection at the pointer; for the menu key, wherever it is. */
  getContextMenu({ target, button }: MouseEvent): ContextMenu | undefined {
    const isOnSelection = (target as Element).classList.contains(HIGHLIGHT_CLASS);
    if ((!isOnSelection && button === 2) || !this.tool.getSelectedText()) return undefined;
    const isMarkable = this.app.getOptions().canMark?.() === true && !this.app.isReadOnly;
    const names = isMarkable ? ['Copy', 'Highlight', 'Underline'] : ['Copy'];
    const onContextMenu = (item: { menuname: string }) => this.tool.onContextMenu(item);
    return {
      className: 'fwr-textSelect-context-menu',
      items: names.map((menuname) => ({ menuname, onContextMenu })),
    };
  }

  private drawCaret(page: PDFTextPage, { pageIndex, anchor, focus }: TextSpan): void {
    const pageView = this.app.getDocView()?.getPageView(pageIndex);
    // At the end of a line that has just been selected, not at the start of the next.
    const isBehind = focus > 0 && (focus > anchor || focus === page.getSize());
    const [box] = page.getPDFRect(isBehind ? focus - 1 : focus, 1);
    if (!pageView || !box) return;
    const side = isBehind ? box.right : box.left;
    const [caret] = drawBoxes(pageView, CARET, [{ ...box, left: side, right: side }]);
    caret?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  }

  private hideCaret(): void {
    if (!this.isCaretShown) return;
    this.isCaretShown = false;
    for (const pageView of this.app.getDocView()?.getPageViews() ?? []) drawBoxes(pageView, CARET, []);
  }
}
