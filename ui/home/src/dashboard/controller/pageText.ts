import { getStore } from '@velmora/framework/stores';

/** A text of the page in its language. */
export const getPageText = (id: Parameters<NonNullable<PageStores['languages']>['getMessage']>[0]): string =>
  getStore('languages')?.getMessage(id) ?? '';
