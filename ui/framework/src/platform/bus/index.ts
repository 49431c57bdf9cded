export { BaseService, type ServiceEvent } from './baseService.ts';
export { EventBus, eventBus } from './eventBus.ts';
