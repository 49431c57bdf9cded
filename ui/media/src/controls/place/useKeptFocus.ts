import { type FocusEvent, useCallback, useLayoutEffect, useRef } from 'react';

/**
 * Keeps the focus in a player whose button goes when it is pressed, as the one that starts a film. Without that the
 * keys would be the page's again, and turn it. Give the box `tabIndex` -1.
 */
export function useKeptFocus(getRef: (element: HTMLElement | null) => void) {
  const box = useRef<HTMLElement>(null);
  const focused = useRef<Element | null>(null);

  // After each drawing: only then is it known what has gone.
  useLayoutEffect(() => {
    const { ownerDocument: page } = box.current ?? {};
    if (!page || !focused.current || focused.current.isConnected) return;
    focused.current = null;
    if (!page.activeElement || page.activeElement === page.body) box.current?.focus({ preventScroll: true });
  });

  return {
    ref: useCallback(
      (element: HTMLElement | null) => {
        box.current = element;
        getRef(element);
      },
      [getRef],
    ),
    onFocus: ({ target }: FocusEvent) => {
      focused.current = target;
    },
    onBlur: ({ target }: FocusEvent) => {
      // An element that goes with this drawing is blurred by it.
      setTimeout(() => {
        if (focused.current === target) focused.current = null;
      });
    },
  };
}
