import { type KeyboardEvent, useRef } from 'react';

/** Marks what the arrow keys go to in a list; buttons beside it are reached by Tab. */
export const STOP = { 'data-stop': '' };

/** Walks a long list with the arrow keys; Up at its first entry leads to `above`. */
export function useListKeys(above?: () => void) {
  const list = useRef<HTMLDivElement>(null);
  const reach = (place: number) => {
    const stops = list.current?.querySelectorAll<HTMLElement>('[data-stop]') ?? [];
    if (place < 0 && above) above();
    else stops[Math.min(Math.max(place, 0), stops.length - 1)]?.focus();
  };
  return {
    list,
    reach,
    onKeyDown: (event: KeyboardEvent<HTMLElement>) => {
      const { key, target, altKey, ctrlKey, metaKey } = event;
      const stops = [...(list.current?.querySelectorAll('[data-stop]') ?? [])];
      const place = stops.indexOf((target as Element).closest('[data-stop]') ?? (target as Element));
      const next = { ArrowDown: place + 1, ArrowUp: place - 1, Home: 0, End: stops.length - 1 }[key];
      if (next === undefined || place < 0 || altKey || ctrlKey || metaKey) return;
      event.preventDefault();
      reach(next);
    },
  };
}
