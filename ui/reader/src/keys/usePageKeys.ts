import { useEffect, useEffectEvent } from 'react';

import {
  END_OF_PAGE,
  isVertical,
  measureRest,
  type ReadingPlace,
  type Scroller,
  scrollWindowful,
} from '../book/readingPlace.ts';
import { PAGES_ID } from '../page/focusPage.ts';

/** Opens the neighbour at its start, unless a place is given. */
export type TurnPage = (isForward: boolean, place?: ReadingPlace) => void;

/**
 * Keys that move through the book, wherever the focus is: the arrows turn pages, Page Up, Page Down and the
 * space bar scroll first. Returns what to do with a key from inside the shown page.
 */
export function usePageKeys(scroller: Scroller | undefined, turnPage: TurnPage) {
  const scroll = (event: KeyboardEvent, isFromPage: boolean) => {
    const { key, shiftKey } = event;
    if (key !== 'PageUp' && key !== 'PageDown' && key !== ' ') return;
    // Nobody has seen the page yet that the key would leave.
    if (!scroller) return;
    const isForward = key === 'PageDown' || (key === ' ' && !shiftKey);
    const rest = measureRest(scroller);
    // Reading backwards goes on where the page before ends.
    if ((isForward ? rest.after : rest.before) < 2) turnPage(isForward, isForward ? undefined : END_OF_PAGE);
    // The browser scrolls the page that has the focus, but knows no way sideways.
    else if (!isFromPage || isVertical(scroller)) scrollWindowful(scroller, isForward ? 1 : -1);
    else return;
    event.preventDefault();
  };

  const scrollFromBars = useEffectEvent((event: KeyboardEvent) => {
    const isTaken = (event.target as Element).closest?.('input, textarea, [role="dialog"]');
    if (!event.defaultPrevented && !isTaken && event.key !== ' ') scroll(event, false);
  });
  useEffect(() => {
    const listeners = new AbortController();
    window.addEventListener('keydown', scrollFromBars, listeners);
    return () => listeners.abort();
  }, []);

  return (event: KeyboardEvent) => {
    if (event.key !== 'ArrowLeft' && event.key !== 'ArrowRight') {
      scroll(event, true);
      return;
    }
    event.preventDefault();
    // The page bar listens to the window, which keys in a frame do not reach.
    const { key } = event;
    document
      .getElementById(PAGES_ID)
      ?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));
  };
}

/** Keeps arrow keys in the box that has the focus from turning the pages behind it. */
export function holdArrowKeys(event: { key: string; stopPropagation: () => void }): void {
  if (event.key.startsWith('Arrow')) event.stopPropagation();
}
