import type { Route } from '../http.ts';

/** Bookshelves, book archives, page labels and resources. */
export function libraryRoutes(_dataFolder: string): Route[] {
  return [];
}
