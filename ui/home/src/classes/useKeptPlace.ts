import { useOnline } from '@velmora/framework/page';
import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';

interface Place {
  top: number;
  focused: Element | null;
}

/** What is hidden without a network leaves a shorter page: afterwards people are led back to where they were. */
export function useKeptPlace(scroller: RefObject<HTMLElement | null>): void {
  const isOnline = useOnline();
  const place = useRef<Place | null>(null);

  useEffect(() => {
    const note = () => {
      place.current = { top: scroller.current?.scrollTop ?? 0, focused: document.activeElement };
    };
    // Before anything is hidden.
    window.addEventListener('offline', note, true);
    return () => window.removeEventListener('offline', note, true);
  }, [scroller]);

  useLayoutEffect(() => {
    if (!isOnline || !place.current) return;
    const { top, focused } = place.current;
    place.current = null;
    scroller.current?.scrollTo({ top });
    const isFree = document.activeElement === document.body;
    if (isFree && focused instanceof HTMLElement) focused.focus({ preventScroll: true });
  }, [isOnline, scroller]);
}
