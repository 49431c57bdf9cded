import type { Route } from '../http.ts';

/** Sign-in, sessions and accounts. */
export function identityRoutes(_dataFolder: string): Route[] {
  return [];
}
