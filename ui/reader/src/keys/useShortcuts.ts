import { useEffect, useEffectEvent } from 'react';

import type { OpenPage } from '../book/bookSession.ts';
import { useText } from '../texts/index.ts';

const isMac = navigator.userAgent.includes('Macintosh');

/** Returns what adds to a label the keys that do the same, for tooltips. */
export function useShortcutLabels(): (label: string, letter: string | undefined) => string {
  const say = useText();
  return (label, letter) => {
    if (!letter) return label;
    const key = letter.toUpperCase();
    return isMac ? `${label} (⌘${key})` : say('withKey', { label, letter: key });
  };
}

/** By the key that goes with Ctrl, or with Command on a Mac; function keys stand alone. */
export type Shortcuts = Readonly<Record<string, (event: KeyboardEvent) => void>>;

/** Keys that work wherever the focus is: in the bars and panels, and in the pages, whose frames keep theirs. */
export function useShortcuts(shortcuts: Shortcuts, pages: readonly OpenPage[]): void {
  const act = useEffectEvent((event: KeyboardEvent) => {
    const { key, altKey, ctrlKey, metaKey, target } = event;
    const isCommand = /^F\d/.test(key) || (isMac ? metaKey : ctrlKey);
    if (altKey || !isCommand) return;
    // Whoever writes takes back the last words, not a note that was deleted before.
    if (key === 'z' && (target as Element).closest?.('input, textarea, [contenteditable]')) return;
    const run = shortcuts[key] ?? shortcuts[key.toLowerCase()];
    if (!run) return;
    event.preventDefault();
    run(event);
  });
  useEffect(() => {
    const listeners = new AbortController();
    for (const place of [window, ...pages.map(({ document }) => document)]) {
      place.addEventListener('keydown', (event) => act(event as KeyboardEvent), listeners);
    }
    return () => listeners.abort();
  }, [pages]);
}
