import { FRAMES } from './kit/frames.ts';
import type { PDFRect } from './kit/geometry.ts';
import { PageListUtils } from './PageListUtils.ts';
import {
  clearAllSelections,
  collapseSelection,
  type SelectedRects,
} from './selection/CReader_TextSelectTool.ts';
import { HIGHLIGHT_CLASS } from './selection/drawSelection.ts';
import { SelectTextHandler, TOOL_NAME_SELECTTEXT } from './selection/SelectTextHandler.ts';
import { TEXT_SELECTION_PLUGIN, type TextSelectionPlugin } from './selection/TextSelectionPlugin.ts';

/** Selected text of a page-image book, as notes keep it. */
export interface PageSelection {
  /** Id of the page in the book's page playlist. */
  pageId: string;
  /** In PDF user space, which no zoom and no rotation changes. */
  rects: PDFRect[];
  text: string;
}

/** What is selected in the frame with this number; null while it shows no page. */
export function getCustomSelectedTextRectInfo(frameNumber: number): SelectedRects[] | null {
  const plugin = window.frame1?.getPluginByName(TEXT_SELECTION_PLUGIN) as TextSelectionPlugin | undefined;
  return plugin?.getCustomSelectedTextRectInfo(frameNumber) ?? null;
}

/** Points out rectangles in PDF user space until the next click, such as a search's hit. */
export function customHighlightText(rects: readonly PDFRect[], frameNumber: number): boolean {
  return window.frame1?.customHighlightText(0, rects, frameNumber) ?? false;
}

/** Reads the selection from the shown pages, whose ids come in the order of the frames. */
export function readPageSelection(pageIds: readonly string[]): PageSelection | undefined {
  const container = PageListUtils.getHighlightedDocViewer();
  const frame = FRAMES.find((one) => one.container === container);
  const pageId = frame && pageIds[FRAMES.indexOf(frame)];
  if (!pageId) return undefined;
  const rects = getCustomSelectedTextRectInfo(frame.number)?.flatMap(
    ({ selectedRectArray }) => selectedRectArray,
  );
  const handler = window[frame.name]?.getToolHandlerByName(TOOL_NAME_SELECTTEXT);
  if (!rects?.length || !(handler instanceof SelectTextHandler)) return undefined;
  return { pageId, rects, text: handler.getTextSelectTool().getSelectedText(frame.number) };
}

/** Where the selection is seen, in pixels of the window. */
export function locatePageSelection(): DOMRect | undefined {
  const boxes = [...document.querySelectorAll(`.${HIGHLIGHT_CLASS}`)].map((box) =>
    box.getBoundingClientRect(),
  );
  if (boxes.length === 0) return undefined;
  const left = Math.min(...boxes.map((box) => box.left));
  const top = Math.min(...boxes.map((box) => box.top));
  const right = Math.max(...boxes.map((box) => box.right));
  const bottom = Math.max(...boxes.map((box) => box.bottom));
  return new DOMRect(left, top, right - left, bottom - top);
}

export const clearPageSelection = clearAllSelections;
export const collapsePageSelection = collapseSelection;
