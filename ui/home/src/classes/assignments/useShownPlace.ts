import { useEffect, useRef } from 'react';

/**
 * The place in which one thing is shown after another: keys go on in what has taken the place of the button or row
 * that was pressed, also where that stood on the home page. What is shown without being chosen has no name. From an
 * assignment they come back to its row.
 */
export function useShownPlace(shown: string) {
  const place = useRef<HTMLDivElement>(null);
  const last = useRef('');
  useEffect(() => {
    // Keys stay on a tab that was pressed.
    const isTab = document.activeElement?.role === 'tab';
    if (last.current !== shown && !isTab) {
      const row = findRow(place.current, last.current);
      place.current?.focus({ preventScroll: true });
      place.current?.scrollIntoView({ block: shown ? 'start' : 'nearest' });
      row?.focus();
    }
    last.current = shown;
  }, [shown]);
  return place;
}

/** The button that opens an assignment in a list. */
export function findRow(place: HTMLElement | null, assignmentId: string): HTMLElement | null {
  return place?.querySelector(`[data-assignment="${CSS.escape(assignmentId)}"] h3 button`) ?? null;
}
