import { WindowRoot } from '@velmora/framework/theme';
import { type ReactNode, useEffect, useMemo, useState } from 'react';

import { type MediaPlace, MediaPlaceProvider, useMediaPlace } from './mediaPlace.ts';

/**
 * Takes what covers the window out of the page of a book in which its card stands. Dialogs give the keys back to the
 * window only; here they return to the card. Show it as long as the dialog is open.
 */
export function OverWindow({ children }: { children: ReactNode }) {
  const { page } = useMediaPlace();
  const place = useMemo(() => {
    if (page === document) return undefined;
    const direction = getComputedStyle(page.body).direction as MediaPlace['direction'];
    return { page: document, isShown: true, direction };
  }, [page]);
  return (
    <WindowRoot>
      <MediaPlaceProvider value={place}>{children}</MediaPlaceProvider>
      {/* Behind the dialog, so that it has the last word. */}
      {page !== document && <ReturnToCard page={page} />}
    </WindowRoot>
  );
}

function ReturnToCard({ page }: { page: Document }) {
  const [opener] = useState(() => page.activeElement as HTMLElement | null);
  useEffect(
    () => () => {
      // The page has the keys again even where its button is gone.
      page.defaultView?.focus();
      opener?.focus({ preventScroll: true });
    },
    [page, opener],
  );
  return null;
}
