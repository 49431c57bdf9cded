import { env } from '../../environment/index.ts';
import { FrameworkInternationalSupport } from '../../messages/index.ts';
import { getObjectInStorage, getStoredText, pageBook, setObjectInStorage } from './bookStorage.ts';

export interface ListedProduct {
  id: string | number;
  title?: string;
  books?: { id: string; metadata?: { role?: string } }[];
}

export interface ServiceDirectory {
  'kestro-api': {
    url: string;
    tenants: { platforms: string[]; tag?: string; hawkId?: string; appId?: string }[];
  };
}

export interface ServiceDirectoryDetails {
  apiURL: string;
  tag?: string;
  hawkId?: string;
  appId?: string;
}

const TEN_HOURS = 36_000_000;
const DEFAULT_LANGUAGE = 'enus';

/** The product's book of the role, else its first, which becomes the page's book. */
export function getBookIdForProduct(
  productId: string | number,
  products: readonly ListedProduct[],
  role: string,
): string | false {
  const product = products.findLast(({ id }) => String(id) === String(productId));
  const book = product?.books?.find(({ metadata }) => metadata?.role === role) ?? product?.books?.[0];
  if (!product || !book) return false;
  pageBook.id = book.id;
  setObjectInStorage('currentBookName', product.title);
  setObjectInStorage('bookTitle', product.title);
  return book.id || false;
}

/** The web platform's entry of the given directory; null stands for the stored one. */
export function getServiceDirectoryDetails(
  directory?: ServiceDirectory | null,
): ServiceDirectoryDetails | null {
  const used = directory === null ? getObjectInStorage<ServiceDirectory>('serviceDirectory') : directory;
  if (!used) return null;
  const { url, tenants } = used['kestro-api'];
  const tenant = tenants.findLast(({ platforms }) => platforms[0] === 'web');
  return { apiURL: url, tag: tenant?.tag, hawkId: tenant?.hawkId, appId: tenant?.appId };
}

/** The interface language in compact form: "enus". */
export function getLanguage(): string {
  const code = toCompactCode(getStoredText('currentLocale') ?? DEFAULT_LANGUAGE);
  const offered = Object.keys(FrameworkInternationalSupport.getInstance().getTranslations() ?? {});
  return offered.some((key) => toCompactCode(key) === code) ? code : DEFAULT_LANGUAGE;
}

/** When a cookie that is set now ends. */
export function getExpireTime(): string {
  return new Date(Date.now() + TEN_HOURS).toUTCString();
}

export function getCookie(name: string): string | null {
  const start = `${name}=`;
  const cookie = document.cookie
    .split(';')
    .map((piece) => piece.trimStart())
    .find((piece) => piece.startsWith(start));
  return cookie === undefined ? null : cookie.slice(start.length);
}

/** Blocks the page until the host has answered; asked only when the machine says that it is offline. */
export function hostReachable(): boolean {
  if (navigator.onLine) return true;
  const random = Math.floor((1 + Math.random()) * 0x10000);
  try {
    const request = new XMLHttpRequest();
    request.open('HEAD', `${env.TARVIK_API_BASE_URL}?rand=${random}`, false);
    request.send();
    return (request.status >= 200 && request.status < 300) || request.status === 304;
  } catch {
    return false;
  }
}

function toCompactCode(locale: string): string {
  return locale.replaceAll(/[^a-z0-9]/gi, '').toLowerCase();
}
