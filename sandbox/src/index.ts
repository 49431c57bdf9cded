export { type Service, startService } from './service.ts';
export type { Fault } from './faults.ts';
