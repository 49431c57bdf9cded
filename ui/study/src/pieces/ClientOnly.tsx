import { type ReactNode, useSyncExternalStore } from 'react';

const never = () => () => {};

/** Draws its children in a page, not where pages are written beforehand. */
export function ClientOnly({ children }: { children: ReactNode }) {
  const isPage = useSyncExternalStore(
    never,
    () => true,
    () => false,
  );
  return isPage ? children : null;
}
