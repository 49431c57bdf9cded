import { reaction } from 'mobx';
import { applySnapshot } from 'mobx-state-tree';

import { Framework } from '../facade/framework.ts';
import type { StoreDescriptor } from '../facade/storeRegistry.ts';
import { Language } from '../messages/language.ts';
import { UserProfileService } from '../session/userProfileService.ts';
import { AppState } from './appState.ts';
import { HOME_STORES } from './homeStores.ts';
import { ProductToken } from './productToken.ts';
import { Promo } from './promo.ts';
import { TarvikUser, type TarvikUserStore } from './tarvikUser.ts';
import { SIGNED_OUT_USER, User, type UserStore } from './user.ts';

const PAGE_STORES: StoreDescriptor[] = [
  {
    name: 'language',
    saveLocally: true,
    spec: Language,
    initialState: { language: '', userLanguages: [], fromParam: false },
  },
  { name: 'tarvikUsers', saveLocally: true, spec: TarvikUser, initialState: SIGNED_OUT_USER },
  { name: 'user', spec: User, initialState: SIGNED_OUT_USER, init: shareIdentity },
  { name: 'productToken', spec: ProductToken, initialState: {} },
  { name: 'appState', spec: AppState, initialState: { isInitialized: false } },
  { name: 'promo', saveLocally: true, spec: Promo, initialState: { mobilePromoDismissed: false } },
  ...HOME_STORES,
];

/**
 * Registers the page's stores and readies the clients that fill them; called once by the page's entry, after
 * the settings are loaded. Stores of other packages are handed in.
 */
export function registerPageStores(further: StoreDescriptor[] = []): void {
  const registry = Framework.getStoreRegistry();
  for (const descriptor of [...PAGE_STORES, ...further]) registry.register(descriptor);
  const clients = Framework.getClientManager();
  for (const name of ['user-profile', 'sarvel'] as const) {
    Framework.getAuthService().intercept('Authorization', 'Bearer ', clients.get(name));
  }
  new UserProfileService(clients, registry);
}

/** The authentication writes to the `user` store alone; the kept record follows it. */
function shareIdentity(user: UserStore): void {
  reaction(
    () => ({ id: user.id, token: user.token }),
    ({ id, token }) => {
      const kept = Framework.getStoreRegistry().getStore<TarvikUserStore>('tarvikUsers');
      if (!kept || (kept.id === id && kept.token === token)) return;
      const identity = { id, token, isAuthenticated: token !== '', contextId: user.contextId };
      if (kept.id === id) {
        kept.set(identity);
        return;
      }
      // Nothing of another user's profile may stay.
      for (const store of [kept, user]) applySnapshot(store, { ...SIGNED_OUT_USER, ...identity });
    },
  );
}
