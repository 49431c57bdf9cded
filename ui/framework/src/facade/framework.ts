/*
 * Creates the page's store registry, authentication service and client manager once, when the
 * module is first loaded, and hands out these same instances through getters. The event bus comes
 * from its own module, which `redirectTo` and `BaseService` use directly.
 */
import { AuthService } from '../session/authService.ts';
import { BaseService } from './baseService.ts';
import { ClientManager } from './clientManager.ts';
import { type EventManager, eventManager } from './eventManager.ts';
import { getLogger } from './logger.ts';
import { redirectTo } from './navigation.ts';
import { StoreRegistry } from './storeRegistry.ts';

const storeRegistry = new StoreRegistry();
/**
 * Needs the registry above it, the same one that `getStoreRegistry` returns.
 */
const authService = new AuthService(storeRegistry);
const clientManager = new ClientManager();

/** The page's one way to its shared state and services. */
export const Framework = {
  getStoreRegistry: (): StoreRegistry => storeRegistry,
  getEventManager: (): EventManager => eventManager,
  getClientManager: (): ClientManager => clientManager,
  getAuthService: (): AuthService => authService,
  getLogger,
  /** Replaces the router's current location. */
  redirectTo,
  BaseService,
};
