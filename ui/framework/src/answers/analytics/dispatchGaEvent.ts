import { EventProvider } from '../../components/analytics/EventProvider.tsx';
import { getUUID } from '../../platform/values/texts.ts';
import { getLocalIsoTime } from '../../platform/values/time.ts';

/** Reports an event of the application. The fields set here win over further ones of the same name. */
export function dispatchGaEvent(
  category: string,
  eventName: string,
  action: string,
  label: string | null,
  extraFields: Readonly<Record<string, unknown>> | null = null,
): void {
  EventProvider.getEventManager().dispatch({
    ...extraFields,
    event_category: category,
    event_action: action,
    event_label: label,
    event: eventName,
    event_name: eventName,
    transaction_local_dt: getLocalIsoTime(),
    user_local_event_dt: getLocalIsoTime(),
    event_unix_timestamp: Date.now(),
    message_id: getUUID(),
  });
}
