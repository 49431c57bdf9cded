import type { SelectionRect } from '../libraryAnnotation.ts';

/** Where a popup opens, counted from the start of the page. */
export interface Point {
  top: number;
  left: number;
}

/** Room between the top of the window and what it was scrolled to. */
const ROOM_ABOVE = 20;

export function mousePosition({ pageX, pageY }: MouseEvent): Point {
  return { top: pageY, left: pageX };
}

/** The place in the window as a plain record, which messages can carry. */
export function readBox(target: Element | Range): SelectionRect {
  const { left, top, bottom, right, width, height } = target.getBoundingClientRect();
  return { left, top, bottom, right, width, height };
}

/** For what is chosen without a pointer: the end of its last line. */
export function keyPosition(target: Element | Range, { scrollX, scrollY }: Window): Point {
  const { top, right, height } = [...target.getClientRects()].at(-1) ?? target.getBoundingClientRect();
  return { top: top + height / 2 + scrollY, left: right + scrollX };
}

/** Where to scroll so that the element is seen; the scroller is the part of the page that moves. */
export function rect(element: Element, scroller?: Element | null): Point {
  const view = element.ownerDocument.defaultView!;
  const box = element.getBoundingClientRect();
  const top = box.top + view.scrollY + (scroller?.scrollTop ?? 0);
  return { left: box.left + view.scrollX, top: top > 0 ? Math.max(top - ROOM_ABOVE, 0) : 0 };
}

/** "#f4d97b" as the colour function with red, green, blue and, where given, how opaque it is. */
export function hexToRGB(color: string, alpha?: number): string {
  if (color === 'transparent') return color;
  const parts = [1, 3, 5].map((start) => Number.parseInt(color.slice(start, start + 2), 16));
  return alpha === undefined ? `rgb(${parts.join(', ')})` : `rgba(${[...parts, alpha].join(', ')})`;
}
