import { findItems } from '@velmora/framework/keys';
import { type KeyboardEvent, useRef } from 'react';

/** As long as lists of the browser wait for the next letter. */
const PAUSE_MS = 1000;

/**
 * Leads to the option of a long menu whose name begins with what is typed. The kit's own search takes the time at
 * which a letter is handled, which in a long menu is so late that letters get lost, and is over after half a second.
 */
export function useFirstLetters(): (event: KeyboardEvent<HTMLElement>) => void {
  const typed = useRef({ letters: '', at: -Infinity });
  return (event) => {
    const { key, timeStamp, currentTarget } = event;
    if (key.length > 1 || key === ' ' || event.ctrlKey || event.metaKey || event.altKey) return;
    event.preventDefault();
    event.stopPropagation();
    const { letters, at } = typed.current;
    const sought = (timeStamp - at > PAUSE_MS ? '' : letters) + key.toLowerCase();
    typed.current = { letters: sought, at: timeStamp };

    const options = findItems(currentTarget);
    const current = options.findIndex((option) => option === document.activeElement);
    // The same letter again leads to the next name that begins with it.
    const isRepeated = sought === key.toLowerCase().repeat(sought.length);
    const start = isRepeated ? current + 1 : Math.max(current, 0);
    const beginning = isRepeated ? key.toLowerCase() : sought;
    [...options.slice(start), ...options.slice(0, start)]
      .find((option) => option.textContent.toLowerCase().startsWith(beginning))
      ?.focus();
  };
}
