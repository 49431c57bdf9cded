import type { AxiosError, AxiosInstance } from 'axios';
import { reaction } from 'mobx';
import { applySnapshot } from 'mobx-state-tree';

import { HOME_STORES } from '../../answers/home/homeStores.ts';
import { clientManager } from '../../platform/clients/clientManager.ts';
import { getStore, storeRegistry } from '../../platform/stores/pageStores.ts';
import type { StoreDescriptor } from '../../platform/stores/storeRegistry.ts';
import { authService } from '../../session/authService.ts';
import { ProductToken } from '../../session/user/productToken.ts';
import { TarvikUser } from '../../session/user/tarvikUser.ts';
import { SIGNED_OUT_USER, User, type UserStore } from '../../session/user/user.ts';
import { UserProfileService } from '../../session/userProfileService.ts';
import { Language } from '../../texts/language.ts';
import { AppState } from './appState.ts';
import { Promo } from './promo.ts';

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
  for (const descriptor of [...PAGE_STORES, ...further]) storeRegistry.register(descriptor);
  for (const name of ['user-profile', 'sarvel'] as const) interceptAtStart(clientManager.get(name));
  new UserProfileService(clientManager, storeRegistry);
}

/** What every start asks for may be refused: an error page would keep the user from the books on this machine. */
function interceptAtStart(client: AxiosInstance): void {
  authService.intercept('Authorization', 'Bearer ', client, true, false);
  client.interceptors.response.use(undefined, (error: AxiosError) => {
    if (error.status !== 403) authService.handleErrors(error, error.response);
    throw error;
  });
}

/** The authentication writes to the `user` store alone; the kept record follows it. */
function shareIdentity(user: UserStore): void {
  reaction(
    () => ({ id: user.id, token: user.token }),
    ({ id, token }) => {
      const kept = getStore('tarvikUsers');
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
