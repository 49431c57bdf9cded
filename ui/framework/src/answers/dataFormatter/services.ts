import { env } from '../../platform/environment/env.ts';
import { getObjectInStorage } from '../../platform/storage/bookStorage.ts';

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
