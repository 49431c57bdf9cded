import { zoomWithWheel } from '@velmora/framework/gestures';
import { type RefObject, useEffect, useEffectEvent } from 'react';

interface WheelHandlers {
  onZoom: (factor: number, point: { x: number; y: number }) => void;
  onTurn: (isForward: boolean) => void;
}

/** Turnings of the wheel that follow each other faster belong together, in milliseconds. */
const PAUSE = 250;

/**
 * With Ctrl the wheel zooms. Else it scrolls, and a new turning of it at the end of the page leads to the
 * next one: what is left of a swing that reached the end doesn't.
 */
export function useWheelOnPages(pane: RefObject<HTMLElement | null>, handlers: WheelHandlers): void {
  const zoom = useEffectEvent(handlers.onZoom);
  const turn = useEffectEvent(handlers.onTurn);
  useEffect(() => {
    const element = pane.current!;
    let lastTime = -Infinity;
    let mayTurn = false;
    const follow = (event: WheelEvent) => {
      const { deltaX, deltaY, clientX: x, clientY: y, timeStamp } = event;
      const factor = zoomWithWheel(event);
      if (factor) {
        zoom(factor, { x, y });
        return;
      }
      const { scrollHeight, clientHeight, scrollTop } = element;
      const rest = deltaY > 0 ? scrollHeight - clientHeight - scrollTop : scrollTop;
      const isAtEnd = rest < 2 && Math.abs(deltaY) > Math.abs(deltaX);
      if (timeStamp - lastTime > PAUSE) mayTurn = isAtEnd;
      lastTime = timeStamp;
      if (!mayTurn || !isAtEnd) return;
      mayTurn = false;
      turn(deltaY > 0);
    };
    // Not passive: else the window would zoom as well.
    element.addEventListener('wheel', follow, { passive: false });
    return () => element.removeEventListener('wheel', follow);
  }, [pane]);
}
