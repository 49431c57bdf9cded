export { CacheEnabledClient, type PageCacheOptions, type PageClient } from '../pages/cacheEnabledClient.ts';
export { type PlaylistEntry, prefetchOtherPages } from '../pages/prefetchOtherPages.ts';
export { Utilities } from './utilities.ts';
