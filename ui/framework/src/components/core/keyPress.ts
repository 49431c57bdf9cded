import type { KeyboardEvent } from 'react';

/**
 * Answers to the keys that enter a character, and to Enter. Keys that only move on, such as Tab and the
 * arrows, and the browser's own shortcuts are left alone.
 */
export function handleKeyPress(callback: (event: KeyboardEvent) => void) {
  return (event: KeyboardEvent) => {
    const isCharacter = event.key.length === 1 && !event.ctrlKey && !event.metaKey && !event.altKey;
    if (!isCharacter && event.key !== 'Enter') return;
    // Space would scroll the page as well.
    event.preventDefault();
    callback(event);
  };
}
