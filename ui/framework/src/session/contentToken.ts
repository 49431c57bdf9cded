import { getMainProcess } from '../platform/connection/mainProcess.ts';
import { CONSTANTS } from '../platform/constants/constants.ts';
import { getExpireTime } from '../platform/storage/cookies.ts';

/** Lets the main process fetch interactive content with the user's content-delivery token. */
export async function setFennicCDNToken(token?: string | null): Promise<void> {
  if (!token) return;
  const { host } = await getMainProcess().request('get-settings', undefined);
  await getMainProcess().request('set-cookie', {
    url: host.webAddress,
    name: CONSTANTS.FENNIC_CDN_TOKEN_COOKIE,
    domain: `.${host.webDomain}`,
    path: '/',
    value: token,
    expirationDate: getExpireTime(),
    sameSite: 'no_restriction',
  });
}
