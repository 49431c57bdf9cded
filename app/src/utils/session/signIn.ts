import { eventBus } from '@velmora/framework/bus';
import { clientManager } from '@velmora/framework/clients';
import {
  AUTH_AUTHENTICATED,
  AUTH_LOGIN_REQUESTED,
  isLoginPending,
  type LoginRequest,
  startAuthentication,
  authService,
  getClientId,
} from '@velmora/framework/session';
import { getStore } from '@velmora/framework/stores';
import { SIGNED_OUT_USER } from '@velmora/framework/user';
import { isAxiosError } from 'axios';
import { applySnapshot, getSnapshot } from 'mobx-state-tree';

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

/** The sign-in that was asked for last. Answers to earlier ones come too late, as does any after a sign-out. */
let latest: symbol | undefined;

/** Fails with a `SignInError`. */
export async function signIn(username: string, password: string): Promise<void> {
  const asked = Symbol('sign-in');
  latest = asked;
  const form = { isMobile: 'true', client_id: getClientId(), username, password };
  const answer = await clientManager
    .get('ulmet-oriel')
    .post<TokenAnswer>('/login/webtoken', new URLSearchParams(form), { timeout: SIGN_IN_TIMEOUT })
    .catch((error: unknown) => {
      // The client's own error holds the password.
      throw new SignInError(findReason(error));
    });
  if (latest !== asked) return;
  const { status, data: token } = answer.data ?? {};
  // What is no answer of the service comes from a network that wants a sign-in of its own.
  if (typeof status !== 'string') throw new SignInError('service');
  if (status !== 'success' || !token) throw new SignInError('credentials');
  keepSession(answer, token);
  showUser();
  shareToken(token);
  continueSession();
  void startSync();
}

/**
 * Takes up the session of the last run and answers whether there is one. The user reads on at once, with a
 * network or without; the session is renewed as soon as the service can be reached.
 */
export function restoreSession(): boolean {
  if (!readSession()?.currentToken) {
    // Whom a sign-out has not forgotten was away for too long: the sign-in knows the name, and says so.
    getStore('tarvikUsers')?.setTarvikToken(null);
    return false;
  }
  showUser();
  if (isLoginPending()) {
    // Back from the identity service's sign-in page, whose answer the session script takes up.
    const stopListening = eventBus.on(AUTH_AUTHENTICATED, () => {
      stopListening();
      void startSync();
    });
    continueSession();
  } else {
    void renewSession();
  }
  return true;
}

/** Ends the session here and at the service, and leaves nothing of the user in the page's stores. */
export function signOut(): void {
  latest = undefined;
  const strategy = authService.getAuthStrategy();
  const refreshToken = readToken()?.refresh_token;
  strategy?.logout(false);
  // The session script has told the service unless it could not be loaded.
  if (!window.orielSession && refreshToken) {
    const client = clientManager.get('ulmet-oriel');
    const form = new URLSearchParams({ token: refreshToken });
    client.post('/login/logout?redirect=false', form).catch(() => {});
  }
  removeSession();
  forgetUser();
}

async function renewSession(): Promise<void> {
  while (readSession()) {
    const outcome = await refreshSession(true);
    if (outcome === 'over' || outcome === 'dropped') return;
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
  if (!authService.isInitialized) {
    startAuthentication(getClientId());
    // Notes that were made without a network go out when there is one again.
    window.addEventListener('online', () => {
      if (readSession()) void startSync();
    });
    return;
  }
  const request: LoginRequest = { location: location.href };
  eventBus.publish(AUTH_LOGIN_REQUESTED, request);
  authService.getUserProfile(readSession()?.userId ?? '');
}

/** Fills the `user` store from the stored session and, for the same user, from the profile of the last run. */
function showUser(): void {
  const session = readSession();
  if (!session) return;
  const { userId, currentToken } = session;
  // Other services take it also while the identity service can't renew it.
  authService.accessToken = currentToken;
  const user = getStore('user');
  const kept = getStore('tarvikUsers');
  if (user && kept?.id === userId) applySnapshot(user, getSnapshot(kept));
  user?.setAuthenticated(userId, currentToken, readToken()?.contextId);
}

function forgetUser(): void {
  for (const name of ['user', 'tarvikUsers'] as const) {
    const store = getStore(name);
    if (store) applySnapshot<typeof SIGNED_OUT_USER>(store, SIGNED_OUT_USER);
  }
  const productToken = getStore('productToken');
  if (productToken) applySnapshot(productToken, {});
  localStorage.removeItem('tarvikUsers');
}

function findReason(error: unknown): SignInError['reason'] {
  if (!isAxiosError(error) || !error.response) return 'network';
  return error.response.status === 401 ? 'credentials' : 'service';
}
