import { useEffect, useEffectEvent } from 'react';

import type { OpenPage } from '../book/bookSession.ts';

const isMac = navigator.userAgent.includes('Macintosh');

/** By the key that goes with Ctrl, or with Command on a Mac. */
export type Shortcuts = Readonly<Record<string, () => void>>;

/** Keys that work wherever the focus is: in the bars and panels, and in the pages, whose frames keep theirs. */
export function useShortcuts(shortcuts: Shortcuts, pages: readonly OpenPage[]): void {
  const act = useEffectEvent((event: KeyboardEvent) => {
    const { key, altKey, ctrlKey, metaKey, defaultPrevented } = event;
    if (altKey || defaultPrevented || !(isMac ? metaKey : ctrlKey)) return;
    const run = shortcuts[key.toLowerCase()];
    if (!run) return;
    event.preventDefault();
    run();
  });
  useEffect(() => {
    const listeners = new AbortController();
    for (const place of [window, ...pages.map(({ document }) => document)]) {
      place.addEventListener('keydown', (event) => act(event as KeyboardEvent), listeners);
    }
    return () => listeners.abort();
  }, [pages]);
}
