import type { Route } from '../http.ts';
import type { Identity } from './identity.ts';
import { profileRoutes } from './profileRoutes.ts';
import { signInPageRoutes } from './signInPageRoutes.ts';
import { tokenRoutes } from './tokenRoutes.ts';

/** Sign-in, sessions and accounts. */
export function identityRoutes(identity: Identity): Route[] {
  return [...tokenRoutes(identity), ...signInPageRoutes(identity), ...profileRoutes(identity)];
}
