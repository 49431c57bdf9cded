import { Config } from './config.table.ts';
import type { PDFPageView } from './PDFPageView.ts';
import type { VisibleRange } from './visibleRange.ts';

const { maxNewPagesPerTime, maxResizePagesPerTime } = Config.defaults;

/** Makes the boxes of a long document's pages in blocks, and sizes those near the ones in sight. */
export class PageBoxes {
  private readonly pageViews: readonly PDFPageView[];
  private readonly element: HTMLElement;

  constructor(pageViews: readonly PDFPageView[], element: HTMLElement) {
    this.pageViews = pageViews;
    this.element = element;
  }

  /** Makes the block that the page belongs to, unless it is there. */
  create(pageIndex: number): void {
    if (this.pageViews[pageIndex]?.isContentCreated() !== false) return;
    const start = pageIndex - (pageIndex % maxNewPagesPerTime);
    const next = this.pageViews.find(
      (pageView) => pageView.isContentCreated() && pageView.getPageIndex() > pageIndex,
    );
    const block = this.pageViews.slice(start, start + maxNewPagesPerTime);
    const boxes = block.map((pageView) => pageView.createContent());
    for (const pageView of block) pageView.updateDimension();
    if (next) next.getPlace().before(...boxes);
    else this.element.append(...boxes);
  }

  /** Makes the blocks before and after the pages in sight. */
  createNeighbours({ first, last }: VisibleRange): void {
    this.create(first - 1);
    this.create(last + 1);
  }

  resize({ first, last }: VisibleRange): void {
    const start = Math.max(0, first - maxResizePagesPerTime);
    for (const pageView of this.pageViews.slice(start, last + maxResizePagesPerTime + 1)) {
      if (pageView.isContentCreated() && !pageView.isDimensionUpdated()) pageView.updateDimension();
    }
  }

  /** The scale or the direction has changed. */
  expire(): void {
    for (const pageView of this.pageViews) pageView.setDimensionUpdated(false);
  }
}
