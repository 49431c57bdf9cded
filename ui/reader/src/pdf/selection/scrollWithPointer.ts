import type { ReaderApp } from '../spread/ReaderApp.ts';

/** Each move of the mouse beyond what is seen scrolls so far, in pixels. */
const STEP = 20;
const EDGE = 16;

/** Scrolls towards a pointer that has left what is seen of the pages. */
export function scrollWithPointer(app: ReaderApp, { clientX: x, clientY: y }: MouseEvent): void {
  const docView = app.getDocView();
  const view = docView?.getScrollPane().getViewRect();
  if (!view) return;
  const across = stepTowards(x, view.left, view.right - EDGE);
  const down = stepTowards(y, view.top, view.bottom);
  if (across || down) docView?.movePage(across, down);
}

function stepTowards(value: number, from: number, to: number): number {
  if (value < from) return -STEP;
  return value > to ? STEP : 0;
}
