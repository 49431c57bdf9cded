import { redirectTo } from '../platform/addresses/navigation.ts';
import { BaseService } from '../platform/bus/baseService.ts';
import { type EventBus, eventBus } from '../platform/bus/eventBus.ts';
import { type ClientManager, clientManager } from '../platform/clients/clientManager.ts';
import { getLogger } from '../platform/logging/logger.ts';
import { storeRegistry } from '../platform/stores/pageStores.ts';
import type { StoreRegistry } from '../platform/stores/storeRegistry.ts';
import { type AuthService, authService } from './authService.ts';

/** The page's shared state and services under one name. Our own code imports each from its own door. */
export const Framework = {
  getStoreRegistry: (): StoreRegistry => storeRegistry,
  getEventManager: (): EventBus => eventBus,
  getClientManager: (): ClientManager => clientManager,
  getAuthService: (): AuthService => authService,
  getLogger,
  /** Replaces the router's current location. */
  redirectTo,
  BaseService,
};
