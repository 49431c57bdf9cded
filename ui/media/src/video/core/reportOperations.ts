import { toSharedAddress } from '@velmora/framework/connection';
import { Utilities } from '@velmora/framework/utilities';
import { getLocalIsoTime } from '@velmora/framework/values';

import { MEDIA_VERSION } from '../../core/build.ts';
import type { Film } from './film.ts';

/** Reports an action: to the host, where it takes reports, else to the page's analytics. */
export function dispatchEvent(film: Film, action: string, fields: Record<string, unknown> = {}): void {
  const { props, state, place } = film;
  const title = Utilities.stripHtml(props.title);
  const address = props.url && toSharedAddress(props.url);
  const event = {
    event_action: action,
    event: 'videoplayerevent',
    event_category: 'Video Player',
    eventType: 'video',
    category: 'Video Player',
    content_id: props.contentURN || address,
    content_title: title,
    video_timestamp: film.getCurrentTime(),
    transaction_local_dt: getLocalIsoTime(),
    label: title,
    event_label: title,
    cc_status: state.ccStatus,
    data: { Title: title, ID: address },
    componentVersion: MEDIA_VERSION,
    ...props.additionalGaDataFromData,
    ...props.additionalGaData,
    ...props.analyticsEventData,
    ...fields,
  };
  if (props.onAnalyticsDispatchCall) props.onAnalyticsDispatchCall(action, event);
  else place.dispatch(event);
}

/** Tells that the player was opened or closed, unless its host does. */
export function reportOpening(film: Film, action: string): void {
  if (!film.props.isOpeningReported) film.operations.dispatchEvent(action);
}
