import { findByKey } from '@velmora/framework/keys';

import { nameOfKey } from './keys.ts';

interface VectorOptions {
  /** The keys stop at the ends in place of going round. */
  isClosed?: boolean;
  /** Gets the element that now has the focus. */
  stepHandler?: (element: HTMLElement) => void;
}

/** Lets arrow keys walk a list of elements, which has one tab stop. Returns what undoes it. */
export function enableVectorHandler(
  container: HTMLElement,
  items: readonly HTMLElement[],
  { isClosed = false, stepHandler }: VectorOptions = {},
): () => void {
  let current = 0;
  const handler = (event: KeyboardEvent) => {
    const pressed = items.findIndex((item) => item.contains(event.target as Node));
    if (pressed >= 0) current = pressed;
    const next = findByKey(nameOfKey(event), current, items.length, { arrows: 'both', isRound: !isClosed });
    const item = next === undefined ? undefined : items[next];
    if (next === undefined || !item) return;
    event.preventDefault();
    items[current]?.setAttribute('tabindex', '-1');
    item.setAttribute('tabindex', '0');
    item.focus();
    current = next;
    stepHandler?.(item);
  };
  container.setAttribute('data-a11y-vector-kb-handler', '');
  items[0]?.setAttribute('tabindex', '0');
  container.addEventListener('keydown', handler);
  return () => {
    container.removeEventListener('keydown', handler);
    container.removeAttribute('data-a11y-vector-kb-handler');
    items[0]?.setAttribute('tabindex', '-1');
  };
}
