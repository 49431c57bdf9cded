import { zoomWithWheel } from '@velmora/framework/gestures';
import { type RefObject, useEffect } from 'react';

import type { PictureZoom } from './PictureZoom.ts';
import type { Point } from './zoomView.ts';

/** Within the area, but with presses of their own. */
const CONTROLS = '.scrollbarx, .scrollbary, button';

/** Moves and zooms the picture by mouse, touchpad and fingers. */
export function useZoomGestures(area: RefObject<HTMLElement | null>, zoom: PictureZoom): void {
  useEffect(() => {
    const element = area.current!;
    const listeners = new AbortController();
    const { signal } = listeners;
    const fromCentre = ({ clientX, clientY }: MouseEvent): Point => {
      const { left, top, width, height } = element.getBoundingClientRect();
      return { x: clientX - left - width / 2, y: clientY - top - height / 2 };
    };

    const pointers = new Map<number, Point>();
    const press = (event: PointerEvent) => {
      if (event.button !== 0 || (event.target as Element).closest(CONTROLS)) return;
      pointers.set(event.pointerId, fromCentre(event));
      element.setPointerCapture(event.pointerId);
    };
    const move = (event: PointerEvent) => {
      const from = pointers.get(event.pointerId);
      if (!from) return;
      const to = fromCentre(event);
      pointers.set(event.pointerId, to);
      const other = [...pointers].find(([id]) => id !== event.pointerId)?.[1];
      if (other) zoom.zoomBy(distance(other, to) / distance(other, from), other);
      else zoom.moveBy(to.x - from.x, to.y - from.y);
    };
    const release = ({ pointerId }: PointerEvent) => pointers.delete(pointerId);
    element.addEventListener('pointerdown', press, { signal });
    element.addEventListener('pointermove', move, { signal });
    element.addEventListener('pointerup', release, { signal });
    element.addEventListener('pointercancel', release, { signal });
    element.addEventListener('contextmenu', (event) => event.preventDefault(), { signal });

    // A double click on a picture in the page opens it with its first press, and ends here.
    let isFirstHere = false;
    const click = ({ detail }: MouseEvent) => {
      if (detail === 1) isFirstHere = true;
    };
    const clickTwice = (event: MouseEvent) => {
      if (isFirstHere) zoom.toggle(fromCentre(event));
    };
    element.addEventListener('click', click, { signal });
    element.addEventListener('dblclick', clickTwice, { signal });

    const turnWheel = (event: WheelEvent) => {
      const factor = zoomWithWheel(event);
      if (factor) zoom.zoomBy(factor, fromCentre(event));
      else if (element.contains(event.target as Node)) zoom.moveBy(-event.deltaX, -event.deltaY);
    };
    // Over its other parts too the window would zoom in place of the picture.
    const dialog = element.closest('[role="dialog"]') ?? element;
    dialog.addEventListener('wheel', turnWheel as EventListener, { signal, passive: false });
    return () => listeners.abort();
  }, [area, zoom]);
}

const distance = (one: Point, other: Point) => Math.hypot(one.x - other.x, one.y - other.y) || 1;
