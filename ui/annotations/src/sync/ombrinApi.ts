import { env, isZintra } from '@velmora/framework/environment';
import { handleRequestIntercept } from '@velmora/framework/session';
import { getObjectInStorage } from '@velmora/framework/storage';
import axios, { type AxiosInstance } from 'axios';

export type OmbrinApi = () => AxiosInstance;

/** The signed-in user's id, as the record that the user store keeps in the browser storage tells it. */
export function getUserId(): string | undefined {
  const user = getObjectInStorage('tarvikUsers') as { id?: string } | null;
  return user?.id;
}

/** A client of the annotation service for one request, with the session as it is now. */
export function ombrinApi(): AxiosInstance {
  const session = getObjectInStorage('orielSession') as { currentToken?: string } | null;
  const isZintraProduct = isZintra();
  const api = axios.create({
    baseURL: env.OMBRIN_API_BASE_URL,
    timeout: env.OMBRIN_API_TIMEOUT,
    headers: {
      apikey: env.OMBRIN_API_KEY,
      'X-TenantKey': isZintraProduct ? env.OMBRIN_X_TENANTKEY : env.TENANT_KEY,
      'X-TenantId': isZintraProduct ? env.TENANT_ID_FENNIC : env.TENANT_ID,
      'x-authorization': session?.currentToken,
      userid: getUserId(),
    },
  });
  api.interceptors.request.use(handleRequestIntercept);
  return api;
}
