import type { NavigateFunction } from 'react-router';

/** The page's navigation, for code that stands outside of components. */
export interface PageHistory {
  push(path: string): void;
  replace(path: string): void;
  back(): void;
}

export function createPageHistory(router: { navigate: NavigateFunction }): PageHistory {
  return {
    push: (path) => void router.navigate(path),
    replace: (path) => void router.navigate(path, { replace: true }),
    back: () => void router.navigate(-1),
  };
}
