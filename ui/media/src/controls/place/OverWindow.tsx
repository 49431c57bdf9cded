import { WindowRoot } from '@velmora/framework/theme';
import { type ReactNode, useLayoutEffect, useMemo } from 'react';

import { type MediaPlace, MediaPlaceProvider, useMediaPlace } from './mediaPlace.ts';

/**
 * Takes what covers the window out of the page of a book in which its card stands. Dialogs give the keys back to the
 * window only; here they return to the card. Show it as long as the dialog is open.
 */
export function OverWindow({ children }: { children: ReactNode }) {
  const { page } = useMediaPlace();
  useLayoutEffect(() => {
    if (page === document) return undefined;
    const opener = page.activeElement as HTMLElement | null;
    return () => opener?.focus({ preventScroll: true });
  }, [page]);
  const place = useMemo(() => {
    if (page === document) return undefined;
    const direction = getComputedStyle(page.body).direction as MediaPlace['direction'];
    return { page: document, isShown: true, direction };
  }, [page]);
  return (
    <WindowRoot>
      <MediaPlaceProvider value={place}>{children}</MediaPlaceProvider>
    </WindowRoot>
  );
}
