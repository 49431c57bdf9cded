/** In pixels of the reader's window. */
export interface WindowPlace {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

interface Box {
  left: number;
  top: number;
  width?: number;
  height?: number;
}

/** Where a place in the window of a page is seen: pages of a fixed layout are shown larger or smaller. */
export function placeInWindow(
  frame: HTMLIFrameElement,
  { left, top, width = 0, height = 0 }: Box,
): WindowPlace {
  const outer = frame.getBoundingClientRect();
  const scale = outer.width / frame.offsetWidth;
  const toWindow = (x: number, y: number) => [outer.left + x * scale, outer.top + y * scale] as const;
  const [start, upper] = toWindow(left, top);
  const [end, lower] = toWindow(left + width, top + height);
  return { left: start, top: upper, right: end, bottom: lower };
}
