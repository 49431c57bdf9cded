import { type ReactNode, useCallback, useState } from 'react';
import { createPortal } from 'react-dom';

/** What keeps the focus inside, and hides the rest of the page from screen readers. */
const MODAL = '[role="dialog"], .MuiPopover-paper';

/**
 * Where a calendar opens: in the dialog or menu around its field, where both the focus and screen readers can
 * reach it, else above the page.
 */
export function CalendarLayer({ children }: { children?: ReactNode }) {
  const [layer, setLayer] = useState<Element>();
  const findLayer = useCallback((place: Element | null) => {
    if (place) setLayer(place.closest(MODAL) ?? place.ownerDocument.body);
  }, []);
  return (
    <>
      <span hidden ref={findLayer} />
      {layer && children && createPortal(children, layer)}
    </>
  );
}
