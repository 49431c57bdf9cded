import { useEffect } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { useShortcuts } from '../keys/useShortcuts.ts';
import { usePanels } from '../parts/usePanels.ts';
import { bookSearch } from './bookSearch.ts';
import { useHits } from './useHits.ts';

/** Goes from hit to hit by key, and puts the marks away when the search is over. */
export function SearchKeys() {
  const { pages } = useBookSession();
  const { open, isDocked } = usePanels();
  const { step } = useHits();
  const follow = (event: KeyboardEvent) => void step(!event.shiftKey);
  useShortcuts({ nextHit: follow }, pages);

  const isOpen = open === 'search';
  useEffect(() => {
    if (isOpen) bookSearch.mark(true);
    // A panel that lay over the text may have given way to the place that was chosen.
    else if (isDocked || !bookSearch.chosen) bookSearch.mark(false);
  }, [isOpen, isDocked]);
  useEffect(() => {
    const stop = (event: Event) => {
      // What floats over the page is closed first.
      if ((event as KeyboardEvent).key === 'Escape' && !event.defaultPrevented) bookSearch.mark(false);
    };
    const listeners = new AbortController();
    for (const { document } of pages) document.addEventListener('keydown', stop, listeners);
    return () => listeners.abort();
  }, [pages]);
  useEffect(() => () => bookSearch.close(), []);
  return null;
}
