import { EventProvider } from '@velmora/framework/analytics';

import { AnalyticsEvents, type ReaderAction } from './analyticsEvents.table.ts';

/** Reports what the user does in the reader, with what is known only now. */
export function reportAction(action: ReaderAction, fields: Record<string, unknown> = {}): void {
  EventProvider.getEventManager().dispatch({ ...AnalyticsEvents[action], ...fields });
}
