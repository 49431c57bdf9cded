import { isAxiosError } from 'axios';
import { applySnapshot, getSnapshot } from 'mobx-state-tree';

import {
  AUTH_AUTHENTICATED,
  AUTH_LOGIN_REQUESTED,
  CommonUtils,
  Framework,
  isLoginPending,
  type LoginRequest,
  type ProductTokenStore,
  SIGNED_OUT_USER,
  startAuthentication,
  type TarvikUserStore,
  type UserStore,
} from '@velmora/framework';

import { refreshSession, shareToken, startSync } from './handleRefreshToken.ts';
import { keepSession, readSession, readToken, removeSession, type TokenAnswer } from './storedSession.ts';

const RETRY_DELAY = 60_000;
const SIGN_IN_TIMEOUT = 20_000;

export class SignInError extends Error {
  override readonly name = 'SignInError';
  /** "credentials": user name and password do not match; "network": nobody answered; "service": it failed. */
  readonly reason: 'credentials' | 'network' | 'service';

  constructor(reason: SignInError['reason']) {
    super(`The sign-in failed: ${reason}`);
    this.reason = reason;
  }
}

/** Fails with a `SignInError`. */
export async function signIn(username: string, password: string): Promise<void> {
  const form = { isMobile: 'true', client_id: CommonUtils.getClientId(), username, password };
  const answer = await Framework.getClientManager()
    .get('ulmet-oriel')
    .post<TokenAnswer>('/login/webtoken', new URLSearchParams(form), { timeout: SIGN_IN_TIMEOUT })
    .catch((error: unknown) => {
      // The client's own error holds the password.
      throw new SignInError(findReason(error));
    });
  const token = answer.data.data;
  if (answer.data.status !== 'success' || !token) throw new SignInError('credentials');
  keepSession(answer, token);
  showUser();
  shareToken(token);
  continueSession();
  startSync();
}

/**
 * Takes up the session of the last run and answers whether there is one. The user reads on at once, with a
 * network or without; the session is renewed as soon as the service can be reached.
 */
export function restoreSession(): boolean {
  if (!readSession()?.currentToken) {
    forgetUser();
    return false;
  }
  showUser();
  if (isLoginPending()) {
    // Back from the identity service's sign-in page, whose answer the session script takes up.
    const stopListening = Framework.getEventManager().on(AUTH_AUTHENTICATED, () => {
      stopListening();
      startSync();
    });
    continueSession();
  } else {
    void renewSession();
  }
  return true;
}

/** Ends the session here and at the service, and leaves nothing of the user in the page's stores. */
export function signOut(): void {
  const strategy = Framework.getAuthService().getAuthStrategy();
  const refreshToken = readToken()?.refresh_token;
  strategy?.logout(false);
  // The session script has told the service unless it could not be loaded.
  if (!window.orielSession && refreshToken) {
    const client = Framework.getClientManager().get('ulmet-oriel');
    const form = new URLSearchParams({ token: refreshToken });
    client.post('/login/logout?redirect=false', form).catch(() => {});
  }
  removeSession();
  forgetUser();
}

async function renewSession(): Promise<void> {
  while (readSession()) {
    const outcome = await refreshSession(true);
    if (outcome === 'over') return;
    if (outcome === 'renewed') {
      continueSession();
      return;
    }
    await nextChance();
  }
}

function nextChance(): Promise<void> {
  return new Promise((resolve) => {
    const timer = setTimeout(finish, RETRY_DELAY);
    window.addEventListener('online', finish);
    function finish(): void {
      clearTimeout(timer);
      window.removeEventListener('online', finish);
      resolve();
    }
  });
}

/** Hands the session to the session script, which keeps the token fresh from here on. */
function continueSession(): void {
  const service = Framework.getAuthService();
  if (!service.isInitialized) {
    startAuthentication(CommonUtils.getClientId());
    // Notes that were made without a network go out when there is one again.
    window.addEventListener('online', () => {
      if (readSession()) startSync();
    });
    return;
  }
  const request: LoginRequest = { location: location.href };
  Framework.getEventManager().publish(AUTH_LOGIN_REQUESTED, request);
  service.getUserProfile(readSession()?.userId ?? '');
}

/** Fills the `user` store from the stored session and, for the same user, from the profile of the last run. */
function showUser(): void {
  const session = readSession();
  if (!session) return;
  const { userId, currentToken } = session;
  const stores = Framework.getStoreRegistry();
  const user = stores.getStore<UserStore>('user');
  const kept = stores.getStore<TarvikUserStore>('tarvikUsers');
  if (user && kept?.id === userId) applySnapshot(user, getSnapshot(kept));
  user?.setAuthenticated(userId, currentToken, readToken()?.contextId);
}

function forgetUser(): void {
  const stores = Framework.getStoreRegistry();
  for (const name of ['user', 'tarvikUsers']) {
    const store = stores.getStore<UserStore>(name);
    if (store) applySnapshot(store, SIGNED_OUT_USER);
  }
  const productToken = stores.getStore<ProductTokenStore>('productToken');
  if (productToken) applySnapshot(productToken, {});
  localStorage.removeItem('tarvikUsers');
}

function findReason(error: unknown): SignInError['reason'] {
  if (!isAxiosError(error) || !error.response) return 'network';
  return error.response.status === 401 ? 'credentials' : 'service';
}
