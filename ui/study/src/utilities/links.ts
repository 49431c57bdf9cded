import { buildAddress } from '@velmora/framework/addresses';
import { isGhostAccount } from '@velmora/framework/session';
import { getObjectInStorage, keepObject } from '@velmora/framework/storage';

import { getSkeldUrl } from '../services/addresses.ts';

const GHOST = { isTpi: 'Y' };

/** Whether the page was opened for the account of a partner's platform. */
export const isGhostUser = isGhostAccount;

/** What a query gets so that the site behind a link knows such accounts. */
export function addGhostUserQueryParams(query = ''): string {
  if (!isGhostUser()) return query;
  return `${query}${query ? '&' : '?'}${new URLSearchParams(GHOST)}`;
}

/** The query of every link into the study-video site: from which container it comes, and for whom. */
export function siteQuery(containerSource?: string, isItPro = false): Record<string, string | undefined> {
  return { [isItPro ? 'ITPEP' : 'CEP']: containerSource, ...(isGhostUser() ? GHOST : {}) };
}

export function getChannelLink(
  channelPath: string,
  basePath = '/vantrels/',
  entryPoint?: string,
  isItPro = false,
): string {
  return buildAddress(basePath, [channelPath], siteQuery(entryPoint, isItPro));
}

/** Where the user finds jobs and internships, for a major where one was chosen. */
export function getSkeldLink(env: string, major?: string): string {
  return buildAddress(getSkeldUrl(env), ['jobmatch', 'dashboard'], {
    utm_source: 'ah_jobmatch_container',
    utm_medium: 'webpage',
    major,
    ...(isGhostUser() ? GHOST : {}),
  });
}

export function setUserVisitedSkeld(userId: string): void {
  keepObject(`skeld-visited-${userId}`, true);
}

export function getUserVisitedSkeld(userId: string): boolean | null {
  return getObjectInStorage<boolean>(`skeld-visited-${userId}`);
}
