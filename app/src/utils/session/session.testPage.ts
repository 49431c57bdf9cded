import {
  Framework,
  type Host,
  installHost,
  loadEnvironment,
  loadFrameworkConfig,
  type ProductTokenStore,
  registerPageStores,
  type UserStore,
} from '@velmora/framework';

import { handleRefreshToken, restoreSession, signIn, signOut } from './index.ts';

/** A page that has the application's session and no screens, of the product that its address names. */
const product = new URLSearchParams(location.search).get('product') ?? 'kestro';
const VALUES: Record<string, string> = { USER_DATA_ENV_CONFIG: 'stg', USER_DATA_CURRENT_APP: product };
const settings: unknown = await (await fetch('/settings')).json();

installHost({
  request: (name: string, payload: string) =>
    Promise.resolve(name === 'get-settings' ? settings : VALUES[payload]),
} as unknown as Host);
await loadEnvironment();
await loadFrameworkConfig();
registerPageStores();

const reader = {
  Framework,
  handleRefreshToken,
  signIn,
  signOut,
  wasSignedIn: restoreSession(),
  userName: () => Framework.getStoreRegistry().getStore<UserStore>('user')?.fullName,
  productToken: () => Framework.getStoreRegistry().getStore<ProductTokenStore>('productToken')?.token,
};
export type Reader = typeof reader;
Object.assign(window, { reader });
