import { useEffect, useRef } from 'react';

import { findShownPage } from '../page/focusPage.ts';

/**
 * For what opens over a page and takes the keys: they go back to the element from which it was opened. The browser
 * itself knows only the frame. Returns the operation that takes note of that element; without a frame the keys stay
 * with whatever follows.
 */
export function useReturnToPage(isOpen: boolean): (frame?: HTMLIFrameElement) => void {
  const opener = useRef<HTMLElement | null>(null);
  useEffect(() => {
    if (isOpen) return;
    const frame = opener.current?.ownerDocument.defaultView?.frameElement;
    // A page that was turned meanwhile would take them out of sight: the one that has come gets them.
    if (frame?.checkVisibility({ visibilityProperty: true })) opener.current?.focus({ preventScroll: true });
    else if (frame && document.activeElement?.closest('[aria-modal="true"]')) findShownPage()?.focus();
    opener.current = null;
  }, [isOpen]);
  return (frame) => {
    opener.current = (frame?.contentDocument?.activeElement ?? null) as HTMLElement | null;
  };
}
