import { useSyncExternalStore } from 'react';

/** Whether the window is taller than wide. A page of a book may be so on any screen. */
export function useIsPortrait(): boolean {
  return useSyncExternalStore(subscribe, () => innerHeight > innerWidth);
}

function subscribe(onChange: () => void): () => void {
  const listeners = new AbortController();
  addEventListener('resize', onChange, listeners);
  addEventListener('orientationchange', onChange, listeners);
  return () => listeners.abort();
}
