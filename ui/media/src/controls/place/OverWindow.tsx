import { WindowRoot } from '@velmora/framework/theme';
import { type ReactNode, useEffect, useEffectEvent, useMemo, useState } from 'react';

import { type MediaPlace, MediaPlaceProvider, useMediaPlace } from './mediaPlace.ts';
import { useTextLinks } from './textLinks.ts';

interface OverWindowProps {
  /** A link in it leads elsewhere in the book, or the page of its card is turned. */
  onLeave: () => void;
  children: ReactNode;
}

/**
 * Takes what covers the window out of the page of a book in which its card stands. Dialogs give the keys back to the
 * window only; here they return to the card. Show it as long as the dialog is open.
 */
export function OverWindow({ onLeave, children }: OverWindowProps) {
  const { page, isShown } = useMediaPlace();
  const followLinks = useTextLinks(onLeave);
  const leave = useEffectEvent(() => onLeave());
  useEffect(() => {
    if (!isShown) leave();
  }, [isShown]);
  const place = useMemo(() => {
    if (page === document) return undefined;
    const direction = getComputedStyle(page.body).direction as MediaPlace['direction'];
    return { page: document, isShown: true, direction };
  }, [page]);
  return (
    <WindowRoot>
      <MediaPlaceProvider value={place}>
        {/* Dialogs stand elsewhere in the window; their clicks come here all the same. */}
        <div role="presentation" style={{ display: 'contents' }} onClick={followLinks}>
          {children}
        </div>
      </MediaPlaceProvider>
      {/* Behind the dialog, so that it has the last word. */}
      {page !== document && <ReturnToCard page={page} />}
    </WindowRoot>
  );
}

function ReturnToCard({ page }: { page: Document }) {
  const [opener] = useState(() => page.activeElement as HTMLElement | null);
  useEffect(
    () => () => {
      // One that was turned meanwhile would take the keys out of sight.
      if (page.defaultView?.frameElement?.checkVisibility({ visibilityProperty: true }) === false) return;
      // The page has them again even where its button is gone.
      page.defaultView?.focus();
      opener?.focus({ preventScroll: true });
    },
    [page, opener],
  );
  return null;
}
