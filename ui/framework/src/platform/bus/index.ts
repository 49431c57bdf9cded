export { BaseService, type ServiceEvent } from './baseService.ts';
export { EventManager, eventManager } from './eventManager.ts';
