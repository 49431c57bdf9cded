import { CONSTANTS } from '../common/constants/constants.ts';
import { getExpireTime } from '../common/dataFormatter/cookies.ts';
import { getHost } from '../host/index.ts';

/** Lets the main process fetch interactive content with the user's content-delivery token. */
export async function setFennicCDNToken(token?: string | null): Promise<void> {
  if (!token) return;
  const { host } = await getHost().request('get-settings', undefined);
  await getHost().request('set-cookie', {
    url: host.webAddress,
    name: CONSTANTS.FENNIC_CDN_TOKEN_COOKIE,
    domain: `.${host.webDomain}`,
    path: '/',
    value: token,
    expirationDate: getExpireTime(),
    sameSite: 'no_restriction',
  });
}
