import { WindowRoot } from '@velmora/framework/theme';
import { type ReactNode, useLayoutEffect } from 'react';

import { MediaPlaceProvider, useMediaPlace } from './mediaPlace.ts';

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
  return (
    <WindowRoot>
      <MediaPlaceProvider value={undefined}>{children}</MediaPlaceProvider>
    </WindowRoot>
  );
}
