import { findFrame } from '../kit/frames.ts';
import { normalizeRect, type PDFRect } from '../kit/geometry.ts';
import type { PDFPage } from '../kit/PDFPage.ts';
import type { Plugin } from '../kit/plugins.ts';
import type { PDFPageView } from '../spread/PDFPageView.ts';
import type { ReaderApp } from '../spread/ReaderApp.ts';
import { forgetTextSelectTools, type SelectedRects } from './CReader_TextSelectTool.ts';
import { SelectTextHandler, TOOL_NAME_SELECTTEXT } from './SelectTextHandler.ts';

export const TEXT_SELECTION_PLUGIN = 'TextSelection Plugin';

/** Lets text be selected, and tells the host what is selected, in PDF user space. */
export class TextSelectionPlugin implements Plugin {
  private readonly app: ReaderApp;
  private readonly handler: SelectTextHandler;

  constructor(app: ReaderApp) {
    this.app = app;
    this.handler = new SelectTextHandler(app);
  }

  getName = () => TEXT_SELECTION_PLUGIN;

  init(): void {
    this.app.registerToolHandler(this.handler);
    this.app.setCurToolHandler(this.handler);
    const redraw = () => this.handler.getTextSelectTool().highLightAllSelectedText();
    this.app.on('DOCVIEW_ZOOM_CHANGED', redraw);
    this.app.on('DOCVIEW_BEFORE_SIZE', redraw);
    this.app.on('PAGE_SHOW_COMPLETE', ({ pageView }) => void this.readText(pageView));
  }

  clear(): void {
    this.handler.onDeactivate();
  }

  unload(): void {
    forgetTextSelectTools();
  }

  /** What is selected in this plugin's viewer. */
  getSelectedTextRectInfo(): SelectedRects[] | null {
    return readSelection(this.app);
  }

  /** What is selected in the frame with this number. */
  getCustomSelectedTextRectInfo(frameNumber: number | string): SelectedRects[] | null {
    return readSelection(window[findFrame(frameNumber).name]?.getApp(), frameNumber);
  }

  /** Shows rectangles in PDF user space as if they were selected. */
  highlight(records: readonly SelectedRects[] | undefined): false | void {
    if (!records) return false;
    this.handler
      .getTextSelectTool()
      .highLightTextArea(mapRecords(this.app, records, (page, rect) => page.transRectWithPageMatrix(rect)));
  }

  private async readText(pageView: PDFPageView): Promise<void> {
    const text = await this.app.getTextManager().ajaxGetTextPage(pageView.getPageIndex());
    if (text) pageView.setAlternative(text.getPageAllText());
  }
}

function readSelection(app: ReaderApp | undefined, frameNumber?: number | string): SelectedRects[] | null {
  const handler = app?.getToolHandlerByName(TOOL_NAME_SELECTTEXT);
  if (!app || !(handler instanceof SelectTextHandler)) return null;
  const records = handler.getTextSelectTool().getSelectedTextRectInfo(frameNumber);
  return mapRecords(app, records, (page, rect) => page.transRectToPDF(rect));
}

function mapRecords(
  app: ReaderApp,
  records: readonly SelectedRects[],
  map: (page: PDFPage, rect: PDFRect) => PDFRect,
): SelectedRects[] {
  return records.map(({ pageIndex, selectedRectArray }) => {
    const page = app.getDocument()?.getPage(pageIndex);
    return {
      pageIndex,
      selectedRectArray: selectedRectArray.map((rect) => normalizeRect(page ? map(page, rect) : rect)),
    };
  });
}
