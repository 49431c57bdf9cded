import {
  BOOK_ROUTE,
  BOOK_SCHEME,
  type DeploymentSettings,
  type DeviceInfo,
  type HostSettings,
  type SettingRecord,
} from '@velmora/contract';

import type { MainValues } from '../settings/mainValues.ts';
import { readAddress } from '../settings/settingError.ts';
import type { RequestRule } from '../shell/index.ts';

type Headers = Record<string, string>;

export interface HeaderFacts {
  currentApp: string;
  deviceId: string;
  deviceInfo: DeviceInfo;
  /** First path segment of the stream API's address. */
  streamSegment: string;
}

/** The rule for all requests of the session. */
export function requestRule(
  { host, environment }: DeploymentSettings,
  values: MainValues,
  pageHost: string,
): RequestRule {
  const { STREAM_BASE_URL } = (environment.base?.QUILLON ?? {}) as SettingRecord;
  const stream = readAddress('QUILLON.STREAM_BASE_URL', STREAM_BASE_URL);
  const streamSegment = stream.pathname.split('/')[1] ?? '';
  return {
    patterns: [
      'https://logi*',
      'https://pre*',
      'https://plu*',
      `${BOOK_SCHEME}*`,
      ...[...host.loginAddresses, ...host.cookielessAddresses].map((address) => `${address}*`),
    ],
    locate: (address, { Referer: asking = '' }) => {
      if (!address.startsWith(BOOK_SCHEME)) return undefined;
      const path = address.slice(BOOK_SCHEME.length);
      // A book that runs on its own host has its files there.
      const site = URL.canParse(asking) ? new URL(asking).host : pageHost;
      return site === pageHost ? `http://${pageHost}${BOOK_ROUTE}${path}` : `http://${site}/${path}`;
    },
    rewrite: (address, headers) =>
      rewriteRequestHeaders(address, headers, host, {
        currentApp: values.get('USER_DATA_CURRENT_APP') ?? '',
        deviceId: values.get('USER_DATA_DEVICE_ID') ?? '',
        deviceInfo: values.get('APP_DEVICE_INFO') as DeviceInfo,
        streamSegment,
      }),
  };
}

/**
 * The login pages learn from the user agent which device signs in; the test-preparation service and the
 * stream API get no cookies. Both go by the request's real host: the user agent tells who the device is.
 */
export function rewriteRequestHeaders(
  address: string,
  headers: Headers,
  settings: HostSettings,
  facts: HeaderFacts,
): Headers {
  const url = new URL(address);
  if (isLoginPage(url, settings)) return replaceHeader(headers, 'User-Agent', loginUserAgent(facts));
  if (!takesNoCookies(url, settings, facts)) return headers;
  return Object.fromEntries(Object.entries(headers).filter(([name]) => name.toLowerCase() !== 'cookie'));
}

function isLoginPage(url: URL, { webDomain, loginAddresses }: HostSettings): boolean {
  return isServiceHost(url, 'logi', webDomain) || isBelowAny(url, loginAddresses);
}

function takesNoCookies(url: URL, settings: HostSettings, { streamSegment }: HeaderFacts): boolean {
  const { webDomain, cookielessAddresses } = settings;
  return (
    isServiceHost(url, 'pre', webDomain) ||
    (isServiceHost(url, 'plu', webDomain) && url.pathname.split('/')[1] === streamSegment) ||
    isBelowAny(url, cookielessAddresses)
  );
}

/** A host of the service whose name begins so: "login-stg" and the domain, for "logi". */
function isServiceHost({ protocol, hostname }: URL, start: string, webDomain: string): boolean {
  return protocol === 'https:' && hostname.startsWith(start) && hostname.endsWith(`.${webDomain}`);
}

function isBelowAny(url: URL, addresses: string[]): boolean {
  return addresses.some((address) => {
    const { origin, pathname } = new URL(address);
    return url.origin === origin && url.pathname.startsWith(pathname);
  });
}

function loginUserAgent({ currentApp, deviceId, deviceInfo }: HeaderFacts): string {
  return currentApp === 'corvane'
    ? `mobile_app|${JSON.stringify(deviceInfo)}`
    : // The login pages read exactly this text; it is no JSON.
      `{"deviceId":${deviceId},"app": "kestro_desktop", "device":"Desktop"}`;
}

function replaceHeader(headers: Headers, name: string, value: string): Headers {
  const others = Object.entries(headers).filter(([header]) => header.toLowerCase() !== name.toLowerCase());
  return { ...Object.fromEntries(others), [name]: value };
}
