export { CacheEnabledClient } from '../pages/cacheEnabledClient.ts';
export { prefetchOtherPages } from '../pages/prefetchOtherPages.ts';
export { Utilities } from './utilities.ts';
