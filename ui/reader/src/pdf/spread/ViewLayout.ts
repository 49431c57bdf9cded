import { LayoutMode, PIXELS_PER_POINT, type Zoom, ZOOM_FIT_WIDTH } from './config.table.ts';
import type { PDFDocView } from './PDFDocView.ts';

/** On each side of pages that fit the width, in pixels. */
const HORIZONTAL_MARGIN = 15;

/** How pages are laid out. The two views of a spread have one layout, so that both zoom and turn together. */
export class ViewLayout {
  scale = 1;
  /** In degrees. */
  rotation = 0;
  isFitWidth = false;
  mode: LayoutMode = LayoutMode.CONTINUOUS;
  readonly views = new Set<PDFDocView>();

  /** Between two pages below each other, in pixels. */
  getPageGap(): number {
    return this.mode === LayoutMode.SINGLE_PAGE ? 2 : 14;
  }

  /** The scale at which the pages beside each other fill a room of this width. */
  getFitWidthScale(room: number): number {
    const points = [...this.views].reduce((sum, view) => sum + view.getWidestPage(), 0);
    return (room - 2 * HORIZONTAL_MARGIN) / (points * PIXELS_PER_POINT);
  }

  /** The steps of zooming, with the fitting width in its place among them. */
  getZoomList(steps: readonly number[], room: number): Zoom[] {
    const fitting = this.getFitWidthScale(room);
    const isWider = (zoom: number) => zoom >= fitting;
    return [...steps.filter((zoom) => !isWider(zoom)), ZOOM_FIT_WIDTH, ...steps.filter(isWider)];
  }
}
