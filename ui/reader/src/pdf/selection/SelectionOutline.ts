import type { PDFPoint } from '../kit/geometry.ts';
import { HIDDEN } from '../spread/PDFPageView.ts';
import type { ReaderApp } from '../spread/ReaderApp.ts';

/** The rectangle that is dragged over a viewer's pages. */
export class SelectionOutline {
  private readonly app: ReaderApp;
  private readonly element = document.createElement('div');

  constructor(app: ReaderApp) {
    this.app = app;
  }

  /** Between two points of the window. */
  show(first: PDFPoint, second: PDFPoint): void {
    const view = this.app.getDocView()?.getElement();
    if (!view) return;
    this.element.id = `${view.id}_text_bound_select`;
    this.element.className = 'fwr-text-bound-selection';
    const { left, top } = view.getBoundingClientRect();
    Object.assign(this.element.style, {
      position: 'absolute',
      left: `${Math.min(first.x, second.x) - left + view.scrollLeft}px`,
      top: `${Math.min(first.y, second.y) - top + view.scrollTop}px`,
      width: `${Math.abs(first.x - second.x)}px`,
      height: `${Math.abs(first.y - second.y)}px`,
    });
    if (!this.element.isConnected) view.append(this.element);
  }

  hide(): void {
    this.element.classList.add(HIDDEN);
  }
}
