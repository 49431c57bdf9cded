export { ApiState, ErrorModel } from './apiState.ts';
export { getStore, storeRegistry } from './pageStores.ts';
export { type StoreDescriptor, StoreRegistry } from './storeRegistry.ts';
