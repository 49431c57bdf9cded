import { useEffect, useLayoutEffect, useRef } from 'react';

import { floatingPlaces } from './floatingPlaces.ts';

interface FloatingAreaProps {
  /** The documents of frames on the screen, whose keys don't reach the window. */
  pages?: readonly Document[];
}

/** Fills the element around it, which has a position: there is the room for what floats over this screen. */
export function FloatingArea({ pages }: FloatingAreaProps) {
  const area = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => floatingPlaces.openArea(area.current!), []);
  useEffect(() => {
    const listeners = new AbortController();
    for (const page of pages ?? []) page.addEventListener('keydown', floatingPlaces.closeByKey, listeners);
    return () => listeners.abort();
  }, [pages]);
  return <div ref={area} style={{ position: 'absolute', inset: 0, pointerEvents: 'none' }} />;
}
