import { type MouseEvent, type PointerEvent, useLayoutEffect, useRef } from 'react';

import { DeviceDetection } from '../../core/devices/deviceDetection.ts';

/** Pressed for longer, the player is moved and its buttons do nothing. */
const LONG_PRESS = 300;
/** Pixels within which a hand holds still. */
const STILL = 3;
/** They are pulled themselves. */
const PULLED = '[role="slider"], .custom-progress-bar, input';

interface Press {
  /** Since when, in milliseconds. */
  since: number;
  /** Where the pointer is in the box. */
  left: number;
  top: number;
  start: readonly [x: number, y: number];
  isOver: boolean;
}

/** Lets a box be moved all over the window; each time it opens it is back in its own place. */
export function useDrag(isOpen: boolean) {
  const box = useRef<HTMLDivElement>(null);
  const press = useRef<Press>(undefined);

  useLayoutEffect(() => {
    if (!isOpen) return undefined;
    const { current } = box;
    placeAt(current!);
    // It would stay behind the edge of a window that gets smaller.
    const follow = () => {
      if (current!.style.position) placeAt(current!, current!.getBoundingClientRect());
    };
    window.addEventListener('resize', follow);
    return () => window.removeEventListener('resize', follow);
  }, [isOpen]);

  const end = () => {
    if (press.current) press.current.isOver = true;
    delete box.current!.dataset.held;
  };
  return {
    ref: box,
    onPointerDownCapture(event: PointerEvent<HTMLElement>) {
      press.current = undefined;
      if (event.button !== 0 || (event.target as Element).closest(PULLED)) return;
      const { left, top } = event.currentTarget.getBoundingClientRect();
      const { clientX: x, clientY: y } = event;
      press.current = {
        since: event.timeStamp,
        left: x - left,
        top: y - top,
        start: [x, y],
        isOver: DeviceDetection.isMobile(),
      };
      if (!press.current.isOver) event.currentTarget.dataset.held = '';
    },
    onPointerMove(event: PointerEvent<HTMLElement>) {
      const held = press.current;
      if (!held || held.isOver) return;
      const { currentTarget, pointerId, clientX: x, clientY: y } = event;
      if (!currentTarget.hasPointerCapture(pointerId)) {
        if (Math.hypot(x - held.start[0], y - held.start[1]) <= STILL) return;
        // Also outside of the window. A click after this reaches no button.
        currentTarget.setPointerCapture(pointerId);
      }
      event.preventDefault();
      placeAt(currentTarget, { left: x - held.left, top: y - held.top });
    },
    onPointerUp: end,
    onPointerCancel: end,
    onClickCapture(event: MouseEvent) {
      // Keys click without a pointer.
      const isLong = press.current && event.timeStamp - press.current.since > LONG_PRESS;
      if (event.detail === 0 || !isLong) return;
      event.preventDefault();
      event.stopPropagation();
    },
  };
}

/** Keeps the whole box in the window, where that is large enough; without a position it has its own place again. */
function placeAt(box: HTMLElement, position?: { left: number; top: number }): void {
  const { width, height } = box.getBoundingClientRect();
  const { clientWidth, clientHeight } = box.ownerDocument.documentElement;
  const hold = (place: number, room: number) => Math.max(0, room > 0 ? Math.min(place, room) : place);
  Object.assign(
    box.style,
    position && width > 0 && height > 0
      ? {
          position: 'fixed',
          left: `${hold(position.left, clientWidth - width)}px`,
          top: `${hold(position.top, clientHeight - height)}px`,
        }
      : { position: '', left: '', top: '' },
  );
}
