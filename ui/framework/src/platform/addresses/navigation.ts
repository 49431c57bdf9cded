import { eventBus } from '../bus/eventBus.ts';

declare global {
  interface BusTopics {
    /** The page replaces the router's current location. */
    HISTORY_REPLACE_REQUESTED: [target: { path: string }];
  }
}

export const HISTORY_REPLACE_REQUESTED = 'HISTORY_REPLACE_REQUESTED';

export function redirectTo(path: string): void {
  eventBus.publish(HISTORY_REPLACE_REQUESTED, { path });
}
