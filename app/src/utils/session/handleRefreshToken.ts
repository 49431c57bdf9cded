import { type AxiosInstance, isAxiosError } from 'axios';

import { SyncManager } from '@velmora/annotations';
import {
  CommonUtils,
  env,
  Framework,
  type ProductTokenStore,
  type TarvikUserStore,
  TOKEN_VALIDATION_ERROR,
  type UserStore,
  withoutSecrets,
} from '@velmora/framework';

import { NetworkErrorHandler, NetworkUtils } from '../network/index.ts';
import { keepSession, readToken, type TokenAnswer, type TokenRecord } from './storedSession.ts';

const REFRESH_TIMEOUT = 20_000;

/** "kept": the session stays as it is for now; "over": only a new sign-in helps. */
export type RefreshOutcome = 'renewed' | 'kept' | 'offline' | 'over';

let running: Promise<RefreshOutcome> | undefined;

/**
 * Renews the identity session without a sign-in; at the page's start it starts the notes' sync too.
 * Rejects, without a reason, when the machine is offline or the session is over.
 */
export async function handleRefreshToken(isInit: boolean): Promise<void> {
  const outcome = await refreshSession(isInit);
  // oxlint-disable-next-line typescript/prefer-promise-reject-errors -- callers expect no reason
  if (outcome === 'offline' || outcome === 'over') return Promise.reject();
}

/** Everyone who asks while a refresh is under way shares it: a refresh token may be good only once. */
export async function refreshSession(isInit: boolean): Promise<RefreshOutcome> {
  running ??= requestRefresh().finally(() => {
    running = undefined;
  });
  const outcome = await running;
  if (outcome === 'renewed' && isInit) startSync();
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
  const client = Framework.getClientManager().get('ulmet-oriel');
  limitTime(client);
  try {
    const answer = await client.post<TokenAnswer>(
      '/login/webtoken',
      `isMobile=true&refresh=true&client_id=${CommonUtils.getClientId()}&OrielAuthSession=${refreshToken}`,
      { headers: { 'Content-Type': 'application/x-www-form-urlencoded' } },
    );
    const token = answer.data.data;
    if (answer.data.status !== 'success' || !token) return 'kept';
    keepSession(answer, token);
    shareToken(token);
    return 'renewed';
  } catch (error) {
    // A service that is down says nothing about the session, and books on this machine need no service.
    if (isAxiosError(error) && (error.response?.status ?? 0) >= 500) return 'kept';
    const context = 'TokenRefreshUtils - Refresh Token Fetch';
    return NetworkErrorHandler.handleNetworkError(error, context) ? 'kept' : announceEnd();
  }
}

function announceEnd(): RefreshOutcome {
  Framework.getEventManager().publish(TOKEN_VALIDATION_ERROR, 'failed');
  return 'over';
}

/** Gives a new token to the page's stores, and to the requests that leave before the identity session starts. */
export function shareToken({ userId, access_token: token, contextId }: TokenRecord): void {
  const stores = Framework.getStoreRegistry();
  Framework.getAuthService().accessToken = token;
  stores.getStore<UserStore>('user')?.setAuthenticated(userId, token, contextId);
  stores.getStore<TarvikUserStore>('tarvikUsers')?.setTarvikToken(token);
  if (CommonUtils.isZintra()) {
    void stores.getStore<ProductTokenStore>('productToken')?.fetch(env.PRODUCT_TOKEN);
  }
}

/** Brings the notes that the user made elsewhere. */
export function startSync(): void {
  const userId = Framework.getStoreRegistry().getStore<TarvikUserStore>('tarvikUsers')?.id ?? '';
  SyncManager.syncAnnotations(userId, (error) =>
    console.log('###syncAnnotation SyncManager sync Completed Callback', withoutSecrets(error)),
  );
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
