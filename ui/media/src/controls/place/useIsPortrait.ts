import { useCallback, useSyncExternalStore } from 'react';

import { useMediaPlace } from './mediaPlace.ts';

/** Whether the window is taller than wide. */
export function useIsPortrait(): boolean {
  const view = useMediaPlace().page.defaultView;
  const subscribe = useCallback(
    (onChange: () => void) => {
      const listeners = new AbortController();
      view?.addEventListener('resize', onChange, listeners);
      view?.addEventListener('orientationchange', onChange, listeners);
      return () => listeners.abort();
    },
    [view],
  );
  return useSyncExternalStore(subscribe, () => Boolean(view && view.innerHeight > view.innerWidth));
}
