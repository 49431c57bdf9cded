import type { Route } from '../http.ts';

/** The notes that the users' devices share. */
export function annotationRoutes(_dataFolder: string): Route[] {
  return [];
}
