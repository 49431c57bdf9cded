import type { PDFRect } from '../kit/geometry.ts';
import { drawBoxes } from '../spread/drawBoxes.ts';
import type { PDFPageView } from '../spread/PDFPageView.ts';

export const HIGHLIGHT_CLASS = 'fwr-text-highlight';

const LAYER = { suffix: '_TextHighLights', boxId: 'text_highlight_', boxClass: HIGHLIGHT_CLASS };

/** Draws the selection on a page, in the place of what either viewer has shown so far. */
export function drawSelection(pageView: PDFPageView | undefined, rects: readonly PDFRect[]): void {
  const isSame = (first: PDFRect, second: PDFRect) =>
    first.left === second.left &&
    first.top === second.top &&
    first.right === second.right &&
    first.bottom === second.bottom;
  const different = rects.filter((rect, place) => rects.findIndex((other) => isSame(other, rect)) === place);
  for (const box of document.querySelectorAll(`.${HIGHLIGHT_CLASS}`)) box.remove();
  window.pdfRect = different;
  if (pageView?.isContentCreated() && different.length > 0) drawBoxes(pageView, LAYER, different);
}
