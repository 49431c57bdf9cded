import { getLocalIsoTime } from '@velmora/framework/values';

import { DataLayerQueue, type EventFields, pushToDataLayer } from './DataLayerQueue.ts';

type Text = string | null;

/** What the job-match section reports. */
export class JobMatchEventQueue extends DataLayerQueue {
  constructor() {
    super({ user_signed_in: 'true', carousel_order: null });
  }

  sendEventLoadJobMatchContainerAboveFold(label: Text, value: Text, extra?: EventFields): void {
    this.report('Load JobMatch Container Above Fold', label, value, extra);
  }

  sendEventSelectJobMatch(label: Text, value: Text, extra?: EventFields): void {
    this.report('Select JobMatch', label, value, extra);
  }

  sendEventClickJobMatchContainerCarousel(label: Text, value: Text, order: Text, extra?: EventFields): void {
    this.report('Click JobMatch Container Carousel', label, value, { carousel_order: order, ...extra });
  }

  private report(action: string, label: Text, value: Text, extra?: EventFields): void {
    this.sendEvent({
      event: 'jobmatchevent',
      event_category: 'JobMatch',
      ...describe(action, label, value),
      ...extra,
    });
  }
}

/** What the language carousel and its catalogue report. */
export class LanguagesEventQueue extends DataLayerQueue {
  constructor() {
    super({
      user_signed_in: 'true',
      language_personalized: 'Default',
      carousel_order: null,
      language_name: null,
    });
  }

  sendEventLoadLanguagesContainerAboveFold(label: Text, value: Text, extra?: EventFields): void {
    this.report('Load Languages Container Above Fold', label, value, extra);
  }

  sendEventClickGotoLanguagesCatalog(label: Text, value: Text, extra?: EventFields): void {
    this.report('Click Go to Languages Catalog', label, value, extra);
  }

  sendEventSelectLanguage(label: Text, value: Text, extra?: EventFields): void {
    this.report('Select Language', label, value, extra);
  }

  sendEventClickLanguagesContainerCarousel(label: Text, value: Text, order: Text, extra?: EventFields): void {
    this.report('Click Languages Container Carousel', label, value, { carousel_order: order, ...extra });
  }

  private report(action: string, label: Text, value: Text, extra?: EventFields): void {
    this.sendEvent({
      event: 'languagesevent',
      event_category: 'Languages',
      ...describe(action, label, value),
      ...extra,
    });
  }
}

/** The home page's own reports of job matching wait for nothing. */
export function sendEventUserSeesJobMatch(isGhostAccount: boolean, locationInApp: string): void {
  pushToDataLayer({
    ...HOME,
    event_action: 'View Job Match',
    event_label: 'OpenJobMatch',
    location_in_app: locationInApp,
    is_ghost_account: isGhostAccount,
    transaction_local_dt: getLocalIsoTime(),
  });
}

export function sendEventGetStartedJobMatch(
  action: string,
  label: string,
  isGhostAccount: boolean,
  locationInApp?: string,
  majorId?: string,
): void {
  pushToDataLayer({
    ...HOME,
    event_action: action,
    event_label: label,
    location_in_app: locationInApp,
    is_ghost_account: isGhostAccount,
    transaction_local_dt: getLocalIsoTime(),
    major_id: majorId,
  });
}

const HOME = { event: 'authhomeevent', event_category: 'Auth Home' };

const describe = (action: string, label: Text, value: Text) => ({
  event_action: action,
  event_label: label,
  event_value: value,
});
