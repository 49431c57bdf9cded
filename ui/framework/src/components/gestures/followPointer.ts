import type { PointerEvent } from 'react';

/**
 * From a press on until the pointer is let go: tells how far it is, in pixels. It is followed also over the pages of
 * books, whose frames keep the pointer to themselves.
 */
export function followPointer(
  { currentTarget, pointerId, clientX, clientY }: PointerEvent<Element & GlobalEventHandlers>,
  onMove: (across: number, down: number) => void,
): void {
  const follow = (event: globalThis.PointerEvent) => onMove(event.clientX - clientX, event.clientY - clientY);
  currentTarget.setPointerCapture(pointerId);
  currentTarget.addEventListener('pointermove', follow);
  const end = () => currentTarget.removeEventListener('pointermove', follow);
  currentTarget.addEventListener('lostpointercapture', end, { once: true });
}
