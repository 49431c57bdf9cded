import { eventManager } from './eventManager.ts';

/** Payload: `{ path }`. The app shell replaces the router's current location. */
export const HISTORY_REPLACE_REQUESTED = 'HISTORY_REPLACE_REQUESTED';

export function redirectTo(path: string): void {
  eventManager.publish(HISTORY_REPLACE_REQUESTED, { path });
}
