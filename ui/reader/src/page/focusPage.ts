import { findElement, readPlace, type Scroller } from '../book/readingPlace.ts';

/** What the pages stand in, with the notices over them. */
export const PAGES_ID = 'reader-pages';

/** What takes the keys for the shown page: its frame, or the picture of it that isn't being made ready behind it. */
export function findShownPage(): HTMLElement | null {
  return document.querySelector(`#contentIframe, #${PAGES_ID} [role="document"]:not([aria-hidden] *)`);
}

/** Hands the keys to the shown page. A reader who is busy elsewhere keeps them, unless the page was chosen. */
export function focusPage(scroller: Scroller, isChosen: boolean): void {
  const { activeElement } = document;
  const isElsewhere = activeElement !== document.body && !activeElement?.closest(`#${PAGES_ID}`);
  // The next arrow key goes on along the slider.
  const isStepping = activeElement?.matches('[type="range"]:focus-visible');
  if (isStepping || (isElsewhere && !isChosen)) return;
  const frame = document.getElementById('contentIframe') as HTMLIFrameElement | null;
  (frame ?? (scroller as HTMLElement)).focus({ preventScroll: true });
  if (frame?.contentDocument?.body) startTabbing(frame.contentDocument);
}

/**
 * Gives the keys back to the link or highlight that had them when they left the page, be it for a menu or a panel. The
 * browser returns to the page alone.
 */
export function rememberFocus(page: Document, signal: AbortSignal): void {
  let left: HTMLElement | undefined;
  const options = { signal, capture: true };
  const remember = ({ target }: FocusEvent) =>
    queueMicrotask(() => {
      if (!page.hasFocus()) left = target as HTMLElement;
    });
  page.addEventListener('focusout', remember, options);
  for (const type of ['focusin', 'keydown', 'pointerdown']) {
    page.addEventListener(type, () => (left = undefined), options);
  }
  const giveBack = () => page.hasFocus() && left?.focus({ preventScroll: true });
  // A click, or Tab, has found its own place by then.
  page.defaultView?.addEventListener('focus', () => setTimeout(giveBack), { signal });
}

/**
 * Lets Tab go on from what is read first in the window. By itself it would begin at the page's start, and with Shift
 * at its end.
 */
function startTabbing(page: Document): void {
  const start = findElement(page, readPlace(page) ?? { path: [] }) as HTMLElement;
  const hasStop = start.hasAttribute('tabindex');
  if (!hasStop) start.tabIndex = -1;
  start.focus({ preventScroll: true });
  start.blur();
  if (!hasStop) start.removeAttribute('tabindex');
}
