import { useLayoutEffect, useState } from 'react';

export type BoxSize = Pick<DOMRect, 'width' | 'height'>;

/** The inner size of an element, also after it has changed; nothing while there is none. */
export function useBoxSize(element: HTMLElement | null): BoxSize | undefined {
  const [size, setSize] = useState<BoxSize>();
  useLayoutEffect(() => {
    if (!element) return undefined;
    const { ResizeObserver: Observer } = element.ownerDocument.defaultView as Window & typeof globalThis;
    const measure = () => setSize({ width: element.clientWidth, height: element.clientHeight });
    measure();
    const observer = new Observer(measure);
    observer.observe(element);
    return () => observer.disconnect();
  }, [element]);
  return size;
}
