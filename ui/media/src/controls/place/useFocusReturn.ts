import { type RefObject, useLayoutEffect } from 'react';

/** Gives the focus to the button before a box that goes and would take it along. */
export function useFocusReturn(box: RefObject<HTMLElement | null>): void {
  useLayoutEffect(() => {
    const element = box.current;
    return () => {
      const page = element?.ownerDocument;
      if (!page || !element.contains(page.activeElement)) return;
      const buttons = [...page.querySelectorAll<HTMLElement>('button:enabled')];
      const isBefore = (button: Element) =>
        button.compareDocumentPosition(element) === Node.DOCUMENT_POSITION_FOLLOWING;
      buttons.findLast(isBefore)?.focus();
    };
  }, [box]);
}
