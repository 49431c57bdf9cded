import { type RefObject, useLayoutEffect } from 'react';

/** Gives the focus of a box that goes to the button that opened it, else to the one before it. */
export function useFocusReturn(box: RefObject<HTMLElement | null>): void {
  useLayoutEffect(() => {
    const element = box.current;
    const page = element?.ownerDocument;
    const opener = page?.activeElement?.closest('button');
    return () => {
      if (!page || !element?.contains(page.activeElement)) return;
      const isBefore = (button: Element) =>
        button.compareDocumentPosition(element) === Node.DOCUMENT_POSITION_FOLLOWING;
      const buttons = [...page.querySelectorAll<HTMLElement>('button:enabled')];
      (opener?.isConnected ? opener : buttons.findLast(isBefore))?.focus();
    };
  }, [box]);
}
