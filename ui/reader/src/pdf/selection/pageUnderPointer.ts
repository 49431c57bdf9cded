import { isInRect, type PDFPoint } from '../kit/geometry.ts';
import type { PDFPageView } from '../spread/PDFPageView.ts';
import type { ReaderApp } from '../spread/ReaderApp.ts';

/** So far below a page the pointer still belongs to it, in pixels. */
const GAP = 14;

export interface PageUnderPointer {
  pageView: PDFPageView;
  /** Where the pointer is in the page's box. */
  offset: PDFPoint;
}

/**
 * The page at the pointer's height, or the current one when it is wanted as a fallback. A pointer outside the
 * view counts only when it may be anywhere.
 */
export function getPageViewInfoByMouseEvent(
  app: ReaderApp,
  { clientX: x, clientY: y }: MouseEvent,
  { isFallbackWanted, isAnywhere }: { isFallbackWanted: boolean; isAnywhere: boolean },
): PageUnderPointer | undefined {
  const docView = app.getDocView();
  if (!docView || (!isAnywhere && !isInRect({ x, y }, docView.getDocViewClientRect()))) return undefined;
  const { left } = docView.getElement().getBoundingClientRect();
  const isAcross = x >= left && x <= left + docView.getDimension().width;
  const pageView =
    docView.getVisiblePageViews().find((candidate) => {
      const { top } = candidate.getContainer().getBoundingClientRect();
      return isAcross && y >= top && y <= top + candidate.getPageViewHeight() + GAP;
    }) ?? (isFallbackWanted ? docView.getPageView(docView.getCurPageIndex()) : undefined);
  if (!pageView) return undefined;
  const box = pageView.getContainer().getBoundingClientRect();
  return { pageView, offset: { x: x - box.left, y: y - box.top } };
}
