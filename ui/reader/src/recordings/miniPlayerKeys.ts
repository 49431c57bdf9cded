import { findShownPage } from '../page/focusPage.ts';

/** The small player of the window, or that of a page. */
const PLAYER = '.mini-popover';

/**
 * Tab goes round in a small player. Leads the keys from there back to the page: by Escape, and when the player closes
 * under them. Returns what ends that.
 */
export function leadKeysBack(): () => void {
  const listeners = new AbortController();
  const { signal } = listeners;
  const isInside = ({ target }: Event) => (target as Element).closest(PLAYER) !== null;
  document.addEventListener(
    'keydown',
    (event) => {
      if (event.key !== 'Escape' || event.defaultPrevented || !isInside(event)) return;
      event.preventDefault();
      findShownPage()?.focus();
    },
    { signal },
  );
  document.addEventListener(
    'click',
    (event) => {
      if (!isInside(event)) return;
      setTimeout(() => {
        if (document.activeElement === document.body) findShownPage()?.focus();
      });
    },
    { signal, capture: true },
  );
  return () => listeners.abort();
}
