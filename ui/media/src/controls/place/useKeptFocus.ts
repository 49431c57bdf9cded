import { type FocusEvent, useCallback, useLayoutEffect, useRef } from 'react';

const HIDDEN = { visibilityProperty: true };

/**
 * Keeps the focus in a player whose button goes, as the one that starts a film, and its bar a little later. Without that
 * the keys would be the page's again, and turn it. Give the box `tabIndex` -1.
 */
export function useKeptFocus(
  getRef: (element: HTMLElement | null) => void,
  /** The button that does the same now; it may come later than the other has gone. */
  findNext: () => HTMLElement | null,
) {
  const box = useRef<HTMLElement>(null);
  const isWaiting = useRef(false);
  const focused = useRef<Element | null>(null);

  // After each drawing: only then is it known what has gone.
  useLayoutEffect(() => {
    const { ownerDocument: page } = box.current ?? {};
    if (!page) return;
    if (focused.current && !focused.current.isConnected) {
      focused.current = null;
      // Not in the page of a book that was turned with that button.
      isWaiting.current = page.hasFocus() && (!page.activeElement || page.activeElement === page.body);
      if (isWaiting.current) box.current?.focus({ preventScroll: true });
    }
    if (!isWaiting.current) return;
    if (page.activeElement === box.current) findNext()?.focus({ preventScroll: true });
    isWaiting.current = page.activeElement === box.current;
  });

  return {
    ref: useCallback(
      (element: HTMLElement | null) => {
        box.current = element;
        getRef(element);
      },
      [getRef],
    ),
    onFocus: ({ target, currentTarget }: FocusEvent) => {
      focused.current = target;
      // Whoever goes by keys wants a button to stand on.
      if (target === currentTarget && target.matches(':focus-visible')) isWaiting.current = true;
    },
    onBlur: ({ target, relatedTarget, currentTarget }: FocusEvent<HTMLElement>) => {
      // Controls that are only hidden lose it a little later.
      const isHidden = !relatedTarget && target.isConnected && !target.checkVisibility(HIDDEN);
      if (isHidden && target.ownerDocument.hasFocus()) {
        isWaiting.current = true;
        currentTarget.focus({ preventScroll: true });
        return;
      }
      // An element that goes with this drawing is blurred by it.
      setTimeout(() => {
        if (focused.current === target) focused.current = null;
      });
    },
  };
}
