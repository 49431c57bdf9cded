import {
  addQueryParameter,
  getQueryParameterbyName,
  isQueryParamAvailable,
} from '../../platform/addresses/query.ts';
import { isSafeAddress } from '../../platform/addresses/safeAddress.ts';
import { CONSTANTS } from '../../platform/constants/constants.ts';
import { env } from '../../platform/environment/env.ts';
import { getBase64Decoded, localStringCompare } from '../../platform/values/texts.ts';

const { HOME_QUERY, HOME2_QUERY_PARAM, HOME2_REDIRECT_VALUE, TPI_HOST_PART } = CONSTANTS;

/**
 * Where the user goes after the sign-in. `value` is the wanted address in Base64, or names a home page.
 * The first argument is not read; callers pass it on from the sign-in.
 */
export function redirectToUrl(_unread: unknown, forceTpi = false, value: string | null = null): string {
  const wanted = value && getBase64Decoded(value);
  if (wanted && isSafeAddress(wanted)) return wanted;

  const redirectURL = getQueryParameterbyName('redirectURL');
  const asksForHome2 = isQueryParamAvailable(HOME2_QUERY_PARAM, 'y');
  const isHome2 = asksForHome2 || localStringCompare(value, HOME2_REDIRECT_VALUE);
  const home = `${env.CONTENT_HOST}/${isHome2 ? 'home2' : 'home'}?${HOME_QUERY}`;
  if (forceTpi || (location.hostname.includes(TPI_HOST_PART) && !redirectURL)) return `${home}&isTpi=Y`;
  const mayReturn = !value && !asksForHome2 && redirectURL && isSafeAddress(redirectURL);
  return mayReturn ? addQueryParameter(HOME_QUERY, redirectURL) : home;
}
