import type { KeyboardEvent } from 'react';

import { findByKey, type ListKeyOptions } from './findByKey.ts';

/** Marks what the arrow keys go to in a list; buttons beside it are reached by Tab. */
export const STOP = { 'data-stop': '' };

const ITEMS = '[role^="menuitem"], [role="option"], [data-stop]';

/** What the keys of a list or menu go to. */
export function findItems(list: Element | null): HTMLElement[] {
  return [...(list?.querySelectorAll<HTMLElement>(ITEMS) ?? [])].filter(
    (item) => item.ariaDisabled !== 'true' && !item.matches(':disabled'),
  );
}

/**
 * The `onKeyDown` of a list or menu: leads the focus from item to item. Answers whether the key was for it, so that
 * the list can do more with the others.
 */
export function moveFocus(
  event: KeyboardEvent,
  options?: ListKeyOptions,
  items = findItems(event.currentTarget),
): boolean {
  const { key, target, currentTarget, altKey, ctrlKey, metaKey } = event;
  const place = items.findIndex((item) => item.contains(target as Node));
  // Buttons beside an item, and menus that are drawn elsewhere, have keys of their own.
  const isOurs = place >= 0 || target === currentTarget;
  const next = isOurs && !altKey && !ctrlKey && !metaKey && findByKey(key, place, items.length, options);
  if (typeof next !== 'number') return false;
  event.preventDefault();
  items[next]?.focus();
  return true;
}
