import { findTabStops } from './scopeTab.ts';

/**
 * What stands beside the page's content has keys of its own, such as the one that closes it. Other places, such as a
 * slider whose arrows go at its ends, ask for it.
 */
const PANELS = 'aside, [role="dialog"], [data-keeps-focus]';
/** In milliseconds: whoever gives the focus a place of its own has done so by then. */
const PATIENCE = 50;

/**
 * Hands the focus on in a panel when the control that has it goes or is switched off, such as an entry of a list that
 * is deleted. The browser drops it, and with it the panel's keys and the place of a screen reader.
 */
export function keepFocus(page: Document, signal: AbortSignal): void {
  const handOn = ({ target, relatedTarget }: FocusEvent) => {
    if (relatedTarget || !(target instanceof HTMLElement)) return;
    // Stays where the control was while that leaves the document.
    const place = page.createRange();
    place.selectNode(target);
    setTimeout(() => {
      const isUsable = target.checkVisibility({ visibilityProperty: true }) && !target.matches(':disabled');
      if (isUsable || page.activeElement !== page.body) return;
      const panel = (place.startContainer as Element).closest(PANELS);
      const stops = panel ? findTabStops(panel) : [];
      const next = stops.find((stop) => place.comparePoint(stop, 0) > 0) ?? stops.at(-1);
      next?.focus({ preventScroll: true });
    }, PATIENCE);
  };
  page.addEventListener('focusout', handOn, { signal });
}
