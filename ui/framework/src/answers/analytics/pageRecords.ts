import Bowser from 'bowser';

import { EventProvider } from '../../components/analytics/EventProvider.tsx';
import { CONSTANTS } from '../../platform/constants/constants.ts';
import { env, getDeviceId } from '../../platform/environment/env.ts';
import { getObjectInStorage } from '../../platform/storage/bookStorage.ts';
import { getUUID } from '../../platform/values/texts.ts';
import { getLocalIsoTime } from '../../platform/values/time.ts';
import { getDeviceType } from '../../session/account.ts';
import type { SessionRecord } from '../../session/orielSession.ts';
import { CommonUtilsState } from '../commonUtilsState.ts';

/** A store that reports when its page was loaded, itself or through its product. */
export interface PageLoadTarget {
  setPLAEvents(...fields: unknown[]): void;
  getProduct?(): Pick<PageLoadTarget, 'setPLAEvents'>;
}

/** Reports the application and the machine, once a session. */
export function pushGlobalParams(): void {
  EventProvider.getEventManager().dispatch({
    app_id: env.PRODUCT_ZINTRA?.toUpperCase(),
    app_version: '2.0.6',
    user_timezone_offset: Math.abs(new Date().getTimezoneOffset() / 60),
    web_browser: 'Chromium DeskTop',
    device_type: getDeviceType(),
    device_id: getDeviceId(),
    operating_system_code: Bowser.getParser(navigator.userAgent).getOSName(),
    environment_code: env.ENVIRONMENT.toUpperCase(),
    ga_client_id: env.ZINTRA_CLIENT_ID,
  });
}

/** Reports who is signed in. Everyone counts as a student here. */
export function logUserTelemetryEvent(): void {
  const session = getObjectInStorage<Partial<SessionRecord>>('orielSession');
  EventProvider.getEventManager().dispatch({
    person_id: session?.userId,
    person_id_type: CONSTANTS.PERSON_ID_TYPE,
    person_role_code: 'Student',
    login_session_id: session?.sessionId,
    secondary_person_id: null,
    secondary_person_id_type: null,
    secondary_person_role_code: null,
    organization_id: null,
    organization_id_type: CONSTANTS.ORGANIZATION_ID_TYPE,
  });
}

/** Reports that a screen was opened. */
export function sendPageViewEvent(): void {
  EventProvider.getEventManager().dispatch({
    event: 'page_view',
    event_name: 'page_view',
    page_path: location.pathname,
    transaction_local_dt: getLocalIsoTime(),
    event_unix_timestamp: Date.now(),
    message_id: getUUID(),
  });
}

/** Reports a page load together with the one before it; `a` to `d` are the caller's own. */
export function sendCommonPLAEvents(
  target: PageLoadTarget,
  a?: unknown,
  useProduct?: boolean,
  b?: unknown,
  c?: unknown,
  d?: unknown,
): void {
  const receiver = (useProduct && target.getProduct?.()) || target;
  const { loadTime, loadUuid, loadDt, userLocalLoadDt } = CommonUtilsState;
  const now = new Date();
  const seconds = ((now.getTime() - loadTime) / 1000).toFixed(0);
  const [uuid, utcTime, localTime] = [getUUID(), now.toISOString(), getLocalIsoTime()];
  const current = [seconds, uuid, utcTime, localTime];
  receiver.setPLAEvents(target, a, useProduct, b, ...current, loadUuid, loadDt, userLocalLoadDt, c, d);
  CommonUtilsState.loadTime = now.getTime();
  CommonUtilsState.loadUuid = uuid;
  CommonUtilsState.loadDt = utcTime;
  CommonUtilsState.userLocalLoadDt = localTime;
}
