import { eventBus } from '@velmora/framework/bus';
import { clientManager } from '@velmora/framework/clients';
import { env, isZintra } from '@velmora/framework/environment';
import { withoutSecrets } from '@velmora/framework/logging';
import { TOKEN_VALIDATION_ERROR, authService, getClientId } from '@velmora/framework/session';
import { getStore } from '@velmora/framework/stores';
import { NetworkErrorHandler, NetworkUtils } from '@velmora/network';
import { type AxiosError, type AxiosInstance, isAxiosError } from 'axios';

import { keepSession, readToken, type TokenAnswer, type TokenRecord } from './storedSession.ts';

const REFRESH_TIMEOUT = 20_000;

/** With these the service says that the session is over. Any other status tells of the service or the way to it. */
const REFUSALS = [400, 401, 403];

/**
 * "kept": the session stays as it is for now; "over": only a new sign-in helps; "dropped": the answer came
 * after the user had signed out, or somebody else had signed in.
 */
export type RefreshOutcome = 'renewed' | 'kept' | 'offline' | 'over' | 'dropped';

let running: Promise<RefreshOutcome> | undefined;

/**
 * Renews the identity session without a sign-in; at the page's start it starts the notes' sync too.
 * Rejects, without a reason, when the machine is offline or the session is over.
 */
export async function handleRefreshToken(isInit: boolean): Promise<void> {
  const outcome = await refreshSession(isInit);
  // Callers expect no reason.
  if (outcome === 'offline' || outcome === 'over') return Promise.reject();
}

/** Everyone who asks while a refresh is under way shares it: a refresh token may be good only once. */
export async function refreshSession(isInit: boolean): Promise<RefreshOutcome> {
  running ??= requestRefresh().finally(() => {
    running = undefined;
  });
  const outcome = await running;
  if (outcome === 'renewed' && isInit) void startSync();
  return outcome;
}

async function requestRefresh(): Promise<RefreshOutcome> {
  if (!(await NetworkUtils.isOnline())) {
    console.log('~ TokenRefreshUtils:: No network connection: ', new Date());
    return 'offline';
  }
  const refreshToken = readToken()?.refresh_token;
  if (!refreshToken) {
    console.log('~ TokenRefreshUtils:: Refresh token is null: ', new Date());
    return announceEnd();
  }
  const client = clientManager.get('ulmet-oriel');
  limitTime(client);
  const isDropped = () => readToken()?.refresh_token !== refreshToken;
  try {
    const answer = await client.post<TokenAnswer>(
      '/login/webtoken',
      `isMobile=true&refresh=true&client_id=${getClientId()}&OrielAuthSession=${refreshToken}`,
      { headers: { 'Content-Type': 'application/x-www-form-urlencoded' } },
    );
    if (isDropped()) return 'dropped';
    const token = answer.data?.data;
    if (answer.data?.status !== 'success' || !token) return 'kept';
    keepSession(answer, token);
    shareToken(token);
    return 'renewed';
  } catch (error) {
    if (isDropped()) return 'dropped';
    // A service that is down, busy or silent keeps nobody from the books on this machine.
    if (isAxiosError(error) && error.response && !REFUSALS.includes(error.response.status)) return 'kept';
    if ((error as AxiosError).code === 'ETIMEDOUT') return 'kept';
    const context = 'TokenRefreshUtils - Refresh Token Fetch';
    return NetworkErrorHandler.handleNetworkError(error, context) ? 'kept' : announceEnd();
  }
}

function announceEnd(): RefreshOutcome {
  // At the page's start nobody listens yet: the first screen learns it from the store.
  getStore('user')?.set({ isAuthenticated: false });
  eventBus.publish(TOKEN_VALIDATION_ERROR, 'failed');
  return 'over';
}

/** Gives a new token to the page's stores, and to the requests that leave before the identity session starts. */
export function shareToken({ userId, access_token: token, contextId }: TokenRecord): void {
  authService.accessToken = token;
  getStore('user')?.setAuthenticated(userId, token, contextId);
  getStore('tarvikUsers')?.setTarvikToken(token);
  if (isZintra()) {
    void getStore('productToken')?.fetch(env.PRODUCT_TOKEN);
  }
}

/** Brings the notes that the user made elsewhere. Their database comes after the first screen. */
export async function startSync(): Promise<void> {
  const { SyncManager } = await import('@velmora/annotations/sync');
  const userId = getStore('tarvikUsers')?.id ?? '';
  SyncManager.syncAnnotations(userId, (error) =>
    console.log('###syncAnnotation SyncManager sync Completed Callback', withoutSecrets(error)),
  );
}

/** Before a sign-out: only their owner can send them. A service that doesn't answer soon keeps nobody here. */
export async function sendLastNotes(): Promise<void> {
  try {
    const { sendNotes } = await import('@velmora/annotations/sync');
    await sendNotes();
  } catch (error) {
    console.error('The last notes wait for the next sign-in:', withoutSecrets(error));
  }
}

const limitedClients = new WeakSet<AxiosInstance>();

/** A time-out is reported under a code of its own, so that it does not pass for a lost connection. */
function limitTime(client: AxiosInstance): void {
  if (limitedClients.has(client)) return;
  limitedClients.add(client);
  client.interceptors.request.use((request) => {
    request.timeout = REFRESH_TIMEOUT;
    request.transitional = { ...request.transitional, clarifyTimeoutError: true };
    return request;
  });
}
