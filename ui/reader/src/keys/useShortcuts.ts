import { useEffect, useEffectEvent } from 'react';

import type { OpenPage } from '../book/bookSession.ts';
import { useText } from '../texts/index.ts';
import { type Shortcut, SHORTCUTS } from './shortcuts.table.ts';

const isMac = navigator.userAgent.includes('Macintosh');

/** Returns what adds to a label the keys that do the same, for tooltips. */
export function useShortcutLabels(): (label: string, shortcut: Shortcut | undefined) => string {
  const say = useText();
  return (label, shortcut) => {
    const [letter] = Object.entries(SHORTCUTS).find(([, name]) => name === shortcut) ?? [];
    if (!letter) return label;
    const key = letter.toUpperCase();
    return isMac ? `${label} (⌘${key})` : say('withKey', { label, letter: key });
  };
}

export type ShortcutActions = Readonly<Partial<Record<Shortcut, (event: KeyboardEvent) => void>>>;

/** Keys that work wherever the focus is: in the bars and panels, and in the pages, whose frames keep theirs. */
export function useShortcuts(actions: ShortcutActions, pages: readonly OpenPage[]): void {
  const act = useEffectEvent((event: KeyboardEvent) => {
    const { key, altKey, ctrlKey, metaKey, target } = event;
    const isCommand = /^F\d/.test(key) || (isMac ? metaKey : ctrlKey);
    if (altKey || !isCommand) return;
    const shortcut = findShortcut(key) ?? findShortcut(key.toLowerCase());
    // Whoever writes takes back the last words, not a note that was deleted before.
    if (shortcut === 'undo' && (target as Element).closest?.('input, textarea, [contenteditable]')) return;
    const run = shortcut && actions[shortcut];
    if (!run) return;
    event.preventDefault();
    if (!isCovered()) run(event);
  });
  useEffect(() => {
    const listeners = new AbortController();
    for (const place of [window, ...pages.map(({ document }) => document)]) {
      place.addEventListener('keydown', (event) => act(event as KeyboardEvent), listeners);
    }
    return () => listeners.abort();
  }, [pages]);
}

/** By a dialog, or by a film that fills the screen: what a key would open there takes the keys out of sight. */
function isCovered(): boolean {
  return document.fullscreenElement !== null || document.querySelector('[aria-modal="true"]') !== null;
}

function findShortcut(key: string): Shortcut | undefined {
  return Object.hasOwn(SHORTCUTS, key) ? SHORTCUTS[key as keyof typeof SHORTCUTS] : undefined;
}
