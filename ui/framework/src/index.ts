// Lists have it in every page, whatever else the page takes from here.
import './common/values/indexOfKey.ts';

// Each folder's index lists its exports by name.
export * from './appShell/index.ts';
export * from './common/index.ts';
export * from './core/index.ts';
export * from './dates/index.ts';
export * from './documents/index.ts';
export * from './environment/index.ts';
export * from './facade/index.ts';
export * from './host/index.ts';
export * from './messages/index.ts';
export * from './models/index.ts';
export * from './session/index.ts';
export * from './theme/index.ts';
export type { ComponentStates } from './componentStates.ts';
// The facade's event bus type has the same name; pages reach the bus through `Framework` alone.
export { EventManager } from './core/index.ts';
