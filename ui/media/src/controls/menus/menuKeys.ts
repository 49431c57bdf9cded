import { findItems } from '@velmora/framework/keys';
import type { KeyboardEvent } from 'react';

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
