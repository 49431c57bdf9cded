import { useEffect, useLayoutEffect, useRef } from 'react';

import { findShownPage } from '../page/focusPage.ts';

/**
 * Leads the keys into what has opened beside the text, and back to where they were when it closes. They go to the
 * element itself unless there is one that `first` selects.
 */
export function useKeysInside(isWanted = true, first?: string) {
  const place = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const element = place.current!;
    if (!isWanted || element.contains(document.activeElement)) return;
    const target = first ? element.querySelector<HTMLElement>(first) : null;
    (target ?? element).focus();
  }, [isWanted, first]);
  useLayoutEffect(() => {
    const element = place.current!;
    // The frame of a page can't be told from nothing at all.
    const before: (HTMLElement | null)[] = [];
    const remember = ({ relatedTarget }: FocusEvent) => {
      if (!element.contains(relatedTarget as Node | null)) before.push(relatedTarget as HTMLElement | null);
    };
    element.addEventListener('focusin', remember);
    return () => {
      element.removeEventListener('focusin', remember);
      if (!element.contains(document.activeElement)) return;
      // Menus and cards that were opened from inside are gone, and so may be the page that had them.
      const isThere = (other: HTMLElement | null) =>
        other?.checkVisibility({ visibilityProperty: true }) ?? true;
      (before.findLast(isThere) ?? findShownPage())?.focus();
    };
  }, []);
  return place;
}
