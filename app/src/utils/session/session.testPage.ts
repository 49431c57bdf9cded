import { type MainProcess, installMainProcess } from '@velmora/framework/connection';
import { loadEnvironment, loadFrameworkConfig } from '@velmora/framework/environment';
import { Framework } from '@velmora/framework/facade';
import { registerPageStores } from '@velmora/framework/page';
import { getStore } from '@velmora/framework/stores';

import { handleRefreshToken, restoreSession, signIn, signOut } from './index.ts';

/** A page that has the application's session and no screens, of the product that its address names. */
const product = new URLSearchParams(location.search).get('product') ?? 'kestro';
const VALUES: Record<string, string> = { USER_DATA_ENV_CONFIG: 'stg', USER_DATA_CURRENT_APP: product };
const settings: unknown = await (await fetch('/settings')).json();

installMainProcess({
  request: (name: string, payload: string) =>
    Promise.resolve(name === 'get-settings' ? settings : VALUES[payload]),
} as unknown as MainProcess);
await loadEnvironment();
await loadFrameworkConfig();
registerPageStores();

const reader = {
  Framework,
  handleRefreshToken,
  signIn,
  signOut,
  wasSignedIn: restoreSession(),
  userName: () => getStore('user')?.fullName,
  productToken: () => getStore('productToken')?.token,
};
export type Reader = typeof reader;
Object.assign(window, { reader });
