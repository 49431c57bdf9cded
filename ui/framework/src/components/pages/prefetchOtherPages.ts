import type { CacheEnabledClient } from './cacheEnabledClient.ts';

export interface PlaylistEntry {
  type?: string;
  uri?: string;
  href?: string;
}

export interface NeighbourOptions {
  /** Set when a specific version of the book is shown: its pages are found by `href` alone. */
  versionId?: string;
  contentType?: string;
}

const PAGES_BEFORE = 1;
const PAGES_AFTER = 2;

/** Fetches the pages that the reader will probably turn to next. */
export function prefetchOtherPages(
  client: Pick<CacheEnabledClient<object>, 'prefetch'>,
  playlist: readonly PlaylistEntry[],
  shownIndex: number,
  { versionId, contentType }: NeighbourOptions = {},
): void {
  for (let index = shownIndex - PAGES_BEFORE; index <= shownIndex + PAGES_AFTER; index++) {
    const entry = playlist[index];
    if (index === shownIndex || entry?.type !== 'page') continue;
    const address = versionId ? entry.href : entry.uri || entry.href;
    if (address) client.prefetch(address, contentType);
  }
}
