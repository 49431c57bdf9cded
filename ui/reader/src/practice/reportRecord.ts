import type { AnalyticsRecord } from '@velmora/assignments/practice-widget';
import { EventProvider } from '@velmora/framework/analytics';

/** Hands the widget's records of its use to the reader's reports. */
export function reportRecord(record: AnalyticsRecord): void {
  for (const event of Object.values(record)) EventProvider.getEventManager().dispatch(event);
}
