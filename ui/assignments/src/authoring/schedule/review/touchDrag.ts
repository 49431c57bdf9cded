import { enableDragDropTouch } from '@dragdroptouch/drag-drop-touch';

/** How near to the edge of a list, in pixels, a finger with something scrolls it, and by how much a frame. */
const EDGE = 56;
const STEP = 8;

/**
 * Lets fingers drag what lies in `area` as a mouse does, by the handles of its rows: elsewhere a finger scrolls the
 * `contents`. Gives what ends it.
 */
export function enableTouchDrag(area: Element, contents: Element): () => void {
  const end = new AbortController();
  const { signal } = end;
  let frame = 0;
  let touch: TouchEvent | null = null;

  const stopScrolling = () => cancelAnimationFrame(frame);
  // Under a finger that rests, the list moves on: the layer has to look anew at what lies there.
  const scroll = (list: Element, step: number) => {
    stopScrolling();
    frame = requestAnimationFrame(() => {
      const { scrollTop } = list;
      list.scrollTop += step;
      if (list.scrollTop !== scrollTop && touch) repeat(touch);
    });
  };

  contents.addEventListener(
    'touchstart',
    (event) => {
      if (!(event.target as Element).closest('[data-drag-handle]')) event.stopPropagation();
    },
    { signal },
  );
  enableDragDropTouch(area, area, { dragThresholdPixels: 8 });
  area.addEventListener('touchmove', (event) => void (touch = event as TouchEvent), {
    signal,
    capture: true,
  });
  for (const type of ['touchend', 'touchcancel']) area.addEventListener(type, stopScrolling, { signal });
  area.addEventListener(
    'dragover',
    (event) => {
      const list = findScroller(event.target as Element);
      // Browsers scroll by themselves for a mouse.
      if (event.isTrusted || !list) return;
      const { clientY } = event as DragEvent;
      const { top, bottom } = list.getBoundingClientRect();
      // Of a list that is higher than the window, the edges that are seen count.
      if (clientY < Math.max(top, 0) + EDGE) scroll(list, -STEP);
      else if (clientY > Math.min(bottom, innerHeight) - EDGE) scroll(list, STEP);
      else stopScrolling();
    },
    { signal },
  );
  return () => {
    stopScrolling();
    end.abort();
  };
}

function repeat({ target, touches, changedTouches }: TouchEvent): void {
  const again = {
    bubbles: true,
    cancelable: true,
    touches: [...touches],
    changedTouches: [...changedTouches],
  };
  target?.dispatchEvent(new TouchEvent('touchmove', again));
}

function findScroller(element: Element): Element | null {
  for (let one: Element | null = element; one; one = one.parentElement) {
    if (one.scrollHeight > one.clientHeight && /auto|scroll/.test(getComputedStyle(one).overflowY))
      return one;
  }
  return null;
}
