export { BaseService, type ServiceEvent } from './baseService.ts';
export type { ClientManager, ClientName } from './clientManager.ts';
export type { EventManager } from './eventManager.ts';
export { Framework } from './framework.ts';
export { FrameworkConfig, type FrameworkSettings, loadFrameworkConfig } from './frameworkConfig.ts';
export type { Logger } from './logger.ts';
export { HISTORY_REPLACE_REQUESTED } from './navigation.ts';
export type { StoreDescriptor, StoreRegistry } from './storeRegistry.ts';
export { withoutSecrets } from './withoutSecrets.ts';
