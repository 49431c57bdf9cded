export { type Service, type ServiceOptions, startService } from './service.ts';
export type { Fault } from './faults.ts';
