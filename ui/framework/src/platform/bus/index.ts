export { BaseService } from './baseService.ts';
export { EventManager, eventManager } from './eventManager.ts';
