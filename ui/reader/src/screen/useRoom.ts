import { useLayoutEffect, useState } from 'react';

export interface Size {
  width: number;
  height: number;
}

/** How large the element is, before anything in it is drawn. */
export function useRoom(element: HTMLElement | null): Size {
  const [room, setRoom] = useState({ width: 0, height: 0 });
  useLayoutEffect(() => {
    if (!element) return undefined;
    const measure = () => setRoom({ width: element.clientWidth, height: element.clientHeight });
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    return () => observer.disconnect();
  }, [element]);
  return room;
}
