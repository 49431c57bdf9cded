import type { KeyboardEvent } from 'react';

const ITEMS = '[role^="menuitem"], [role="option"]';

export function findItems(list: Element | null): HTMLElement[] {
  return [...(list?.querySelectorAll<HTMLElement>(ITEMS) ?? [])].filter(
    (item) => item.ariaDisabled !== 'true',
  );
}

/** The arrows go from item to item, and stay at the ends. */
export function moveWithArrows(event: KeyboardEvent): void {
  const by = { ArrowDown: 1, ArrowUp: -1 }[event.key];
  if (!by) return;
  event.preventDefault();
  const items = findItems(event.currentTarget);
  items[items.indexOf(event.target as HTMLElement) + by]?.focus();
}

/** Keeps Tab in the menu: from its last item to the first, and back with Shift. */
export function wrapTab(event: KeyboardEvent): void {
  const items = findItems(event.currentTarget);
  const [edge, next] = event.shiftKey ? [items[0], items.at(-1)] : [items.at(-1), items[0]];
  if (event.target !== edge) return;
  event.preventDefault();
  event.stopPropagation();
  next?.focus();
}

/** The control after a menu's anchor, where Tab leads out of the menu. */
export function focusAfter(anchor: Element | null | undefined): void {
  const next = anchor?.nextElementSibling;
  const button = next?.matches('button') ? (next as HTMLElement) : next?.querySelector('button');
  (button ?? anchor?.querySelector('button'))?.focus();
}
