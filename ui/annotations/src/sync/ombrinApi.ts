/*
 * Describes the annotation service's HTTP client through callbacks for settings and session
 * headers, and reads the signed-in user's id.
 */
import { defineService } from '@velmora/framework/clients';
import { env, isZintra } from '@velmora/framework/environment';
import { handleRequestIntercept } from '@velmora/framework/session';
import { getSignedIn } from '@velmora/framework/storage';
import type { AxiosInstance } from 'axios';

/**
 * Being a function, it lets createNotes check the signed-in user before each client is handed out.
 */
export type OmbrinApi = () => AxiosInstance;

export function getUserId(): string | undefined {
  return getSignedIn().userId;
}

/** The annotation service, with the session as it is at each request. */
export const ombrinApi: OmbrinApi = defineService({
  address: () => env.OMBRIN_API_BASE_URL,
  timeout: () => env.OMBRIN_API_TIMEOUT,
  // Tenant key and id both hang on isZintra(); switch them together, or a request mixes two
  // tenants.
  headers: ({ userId, token }) => ({
    apikey: env.OMBRIN_API_KEY,
    'X-TenantKey': isZintra() ? env.OMBRIN_X_TENANTKEY : env.TENANT_KEY,
    'X-TenantId': isZintra() ? env.TENANT_ID_FENNIC : env.TENANT_ID,
    'x-authorization': token,
    userid: userId,
  }),
  prepare: (client) => client.interceptors.request.use(handleRequestIntercept),
});
