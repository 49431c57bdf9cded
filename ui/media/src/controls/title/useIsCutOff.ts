import { type RefObject, useLayoutEffect, useState } from 'react';

import { useMediaPlace } from '../place/mediaPlace.ts';

/** Whether a line is wider than its box, whatever its content is at the time. */
export function useIsCutOff(line: RefObject<HTMLElement | null>, content: unknown): boolean {
  const { page } = useMediaPlace();
  const [isCutOff, setIsCutOff] = useState(false);
  useLayoutEffect(() => {
    const element = line.current;
    if (!element) return undefined;
    // Of the element's own window, which tells of its first size as well.
    const { ResizeObserver } = page.defaultView as Window & typeof globalThis;
    const observer = new ResizeObserver(() => setIsCutOff(element.scrollWidth > element.clientWidth));
    observer.observe(element);
    return () => observer.disconnect();
  }, [page, line, content]);
  return isCutOff;
}
