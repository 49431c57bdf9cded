import { LayoutMode, PIXELS_PER_POINT, type Zoom, ZOOM_FIT_WIDTH } from './config.table.ts';
import type { PDFDocView } from './PDFDocView.ts';

/** On each side of pages that fit their room, in pixels. */
export const PAGE_MARGIN = 15;

/** For rooms that are hardly there. */
const SMALLEST_SCALE = 0.05;

/** How pages are laid out. The two views of a spread have one layout, so that both zoom and turn together. */
export class ViewLayout {
  scale = 1;
  /** In degrees. */
  rotation = 0;
  isFitWidth = false;
  mode: LayoutMode = LayoutMode.CONTINUOUS;
  /** So many pages have room beside each other, even where one stands alone. */
  facingCount = 1;
  readonly views = new Set<PDFDocView>();

  /** Between two pages below each other, in pixels. */
  getPageGap(): number {
    return this.mode === LayoutMode.SINGLE_PAGE ? 2 : 14;
  }

  /** The scale at which the pages beside each other fill a room of this width. */
  getFitWidthScale(room: number): number {
    const widths = [...this.views].map((view) => view.getLargestPage().width);
    const missing = Math.max(0, this.facingCount - widths.length) * Math.max(...widths);
    const points = widths.reduce((sum, width) => sum + width, missing);
    return (room - 2 * PAGE_MARGIN) / (points * PIXELS_PER_POINT);
  }

  /** The scale at which the pages beside each other are seen whole. */
  getFitPageScale({ width, height }: { width: number; height: number }): number {
    const points = Math.max(...[...this.views].map((view) => view.getLargestPage().height));
    const upwards = (height - 2 * PAGE_MARGIN) / (points * PIXELS_PER_POINT);
    return Math.max(Math.min(this.getFitWidthScale(width), upwards), SMALLEST_SCALE);
  }

  /** The steps of zooming, with the fitting width in its place among them. */
  getZoomList(steps: readonly number[], room: number): Zoom[] {
    const fitting = this.getFitWidthScale(room);
    const isWider = (zoom: number) => zoom >= fitting;
    return [...steps.filter((zoom) => !isWider(zoom)), ZOOM_FIT_WIDTH, ...steps.filter(isWider)];
  }
}
