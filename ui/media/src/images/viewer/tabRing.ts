import { findTabStops } from '@velmora/framework/components';
import type { KeyboardEvent } from 'react';

const CLOSE = '.close-btn, .close-new-btn';

/**
 * A close button that Tab passes by in the header comes last: readers go through picture and caption first, and round
 * again from there.
 */
export function tabToClose(event: KeyboardEvent<HTMLElement>): void {
  const close = event.currentTarget.querySelector<HTMLElement>(CLOSE);
  if (!close || close.tabIndex >= 0) return;
  const stops = [...findTabStops(event.currentTarget), close];
  const place = stops.indexOf(event.target as HTMLElement);
  const next = place + (event.shiftKey ? -1 : 1);
  const isAtClose = stops[place] === close || stops.at(next % stops.length) === close;
  if (place < 0 || !isAtClose) return;
  event.preventDefault();
  stops.at(next % stops.length)?.focus();
}
