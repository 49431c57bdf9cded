import { StoreRegistry } from './storeRegistry.ts';

/** The page's one registry; `getStore` is the short way to what it holds. */
export const storeRegistry = new StoreRegistry();

/** A store of the page by its name; nothing on pages that do not register it. */
export function getStore<Name extends keyof PageStores>(name: Name): PageStores[Name] | undefined {
  return storeRegistry.getStore(name);
}
