import type { PDFRect } from '../kit/geometry.ts';
import type { PDFPageView } from './PDFPageView.ts';

interface BoxLayer {
  /** Closes the layer's id, which begins with that of the page's box. */
  suffix: string;
  /** Begins the id of each box; the page's index and the box's follow. */
  boxId: string;
  boxClass: string;
}

/** Replaces what a layer of the page shows by boxes over these rectangles of the page. */
export function drawBoxes(pageView: PDFPageView, layer: BoxLayer, rects: readonly PDFRect[]): HTMLElement[] {
  const boxes = rects.map((rect, index) => {
    const { left, top, right, bottom } = pageView.pdfRectToDevice(rect, true);
    const box = document.createElement('div');
    box.id = `${layer.boxId}${pageView.getPageIndex()}_${index}`;
    box.className = layer.boxClass;
    Object.assign(box.style, {
      position: 'absolute',
      left: `${left}px`,
      top: `${top}px`,
      width: `${right - left}px`,
      height: `${bottom - top}px`,
    });
    return box;
  });
  findLayer(pageView, layer.suffix).replaceChildren(...boxes);
  return boxes;
}

function findLayer(pageView: PDFPageView, suffix: string): HTMLElement {
  const id = pageView.getPageViewContainerID() + suffix;
  const known = document.getElementById(id);
  if (known) return known;
  const element = document.createElement('div');
  element.id = id;
  Object.assign(element.style, { position: 'absolute', inset: '0', zIndex: '7', pointerEvents: 'none' });
  pageView.getContainer().append(element);
  return element;
}
