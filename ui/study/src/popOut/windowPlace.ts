import { holdBetween } from '@velmora/framework/gestures';

interface Place {
  left: number;
  top: number;
}

/** In pixels. */
const LEAST = { width: 300, height: 187 };
const FROM_TOP = 30;

/** Where a window opens over an element, and how wide; all in pixels of the page's window. */
export function findFirstPlace(area: HTMLElement, widthPercent: number, maxWidth = Infinity) {
  const { paddingLeft, paddingRight } = getComputedStyle(area);
  const inner = Number.parseFloat(paddingLeft) + Number.parseFloat(paddingRight);
  const { left, top } = area.getBoundingClientRect();
  return {
    width: Math.min((area.clientWidth * widthPercent) / 100, maxWidth) - inner,
    left: left + inner / 2,
    top: top + FROM_TOP,
  };
}

/** Puts the window there as far as it stays over the element; without a place it goes no further than it has to. */
export function moveWithin(
  area: HTMLElement,
  box: HTMLElement,
  place: Place = box.getBoundingClientRect(),
): void {
  const room = findRoom(area);
  // One that is larger would have its close button beyond the edge. It gets its size back with the room.
  box.style.maxWidth = `${room.right - room.left}px`;
  box.style.maxHeight = `${room.bottom - room.top}px`;
  const { offsetWidth, offsetHeight } = box;
  box.style.left = `${holdBetween(place.left, room.left, room.right - offsetWidth)}px`;
  box.style.top = `${holdBetween(place.top, room.top, room.bottom - offsetHeight)}px`;
}

export function resizeWithin(area: HTMLElement, box: HTMLElement, width: number, height: number): void {
  const room = findRoom(area);
  const { left, top } = box.getBoundingClientRect();
  box.style.width = `${holdBetween(width, LEAST.width, room.right - left)}px`;
  box.style.height = `${holdBetween(height, LEAST.height, room.bottom - top)}px`;
}

/** What can be seen of the element; a page is as high as its window. */
function findRoom(area: HTMLElement) {
  const { clientWidth, clientHeight } = document.documentElement;
  if (area === document.body) return { left: 0, top: 0, right: clientWidth, bottom: clientHeight };
  const { left, top, right, bottom } = area.getBoundingClientRect();
  return {
    left: Math.max(0, left),
    top: Math.max(0, top),
    right: Math.min(clientWidth, right),
    bottom: Math.min(clientHeight, bottom),
  };
}
