import type { Route } from '../http.ts';
import { openIdentity } from './identity.ts';
import { profileRoutes } from './profileRoutes.ts';
import { signInPageRoutes } from './signInPageRoutes.ts';
import { tokenRoutes } from './tokenRoutes.ts';

/** Sign-in, sessions and accounts. */
export function identityRoutes(dataFolder: string): Route[] {
  const identity = openIdentity(dataFolder);
  return [...tokenRoutes(identity), ...signInPageRoutes(identity), ...profileRoutes(dataFolder)];
}
