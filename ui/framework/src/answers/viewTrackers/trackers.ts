import { CONSTANTS } from '../../platform/constants/constants.ts';
import { dispatchGaEvent } from '../analytics/dispatchGaEvent.ts';
import type { ScreenOptions } from '../analytics/screenLabels.ts';
import { CommonUtilsState } from '../commonUtilsState.ts';
import { logBannerViewImpression } from './bannerViews.ts';
import { viewPortIntersecting } from './containerViews.ts';
import { logArchiveViewEvent, logNativeAppBannerViewEvent } from './elementViews.ts';
import { viewDalvoDashboardViewPort } from './insightViews.ts';
import { viewVantrelsViewPort } from './studyVideoViews.ts';

type ObserverName = 'observer' | 'dashboardObserver' | 'elementIntersectObserver';

/** An element counts as seen once it is well inside the window. */
const WELL_INSIDE: IntersectionObserverInit = { rootMargin: '-200px 0px -200px 0px', threshold: 0 };
const WHOLLY_VISIBLE: IntersectionObserverInit = { rootMargin: '0px', threshold: 1 };

/** Reports the containers and study-video cards of the home screen that come into view. */
export function pageContainerTracker(options: ScreenOptions = {}): void {
  observe('observer', CONSTANTS.PAGE_CONTAINER_SELECTORS, WELL_INSIDE, (entry) => {
    const { target } = entry;
    try {
      viewVantrelsViewPort(options, target);
    } catch (error) {
      console.log('~on viewVantrels card scroll event error', error);
    }
    const title = target.getAttribute('data-title');
    const order = target.getAttribute('data-order');
    if (order !== null) logOrderedContainer(title, order);
    viewPortIntersecting(title, options);
    logBannerViewImpression(entry);
  });
}

/** Reports the insights of the instructor's dashboard that come into view. */
export function dashboardPageContainerTracker(options: ScreenOptions = {}): void {
  observe('dashboardObserver', CONSTANTS.PAGE_CONTAINER_SELECTORS, WELL_INSIDE, ({ target }) => {
    try {
      viewDalvoDashboardViewPort(options, target);
    } catch (error) {
      console.log('~on DALVO dashboard viewport event error', error);
    }
  });
}

/** Reports the library's archive controls and the application's promotion when they come into view. */
export function appDomElementIntersectionTracker(options: { locationInApp?: string } = {}): void {
  observe('elementIntersectObserver', CONSTANTS.APP_ELEMENT_SELECTORS, WHOLLY_VISIBLE, ({ target }) => {
    logArchiveViewEvent(target);
    logNativeAppBannerViewEvent(target, options.locationInApp);
  });
}

/**
 * Observes the elements that are on the page now, in place of those of an earlier call. The observer, and
 * with it what is done about seen elements, stays that of the first call.
 */
function observe(
  name: ObserverName,
  selectors: readonly string[],
  settings: IntersectionObserverInit,
  onSeen: (entry: IntersectionObserverEntry) => void,
): void {
  CommonUtilsState[name]?.disconnect();
  const observer = (CommonUtilsState[name] ??= new IntersectionObserver((entries) => {
    for (const entry of entries) if (entry.isIntersecting) onSeen(entry);
  }, settings));
  for (const selector of selectors) {
    const element = document.querySelector(selector);
    if (element) observer.observe(element);
  }
}

function logOrderedContainer(title: string | null, order: string): void {
  const { PAGE_CONTAINER_CATEGORY, PAGE_CONTAINER_EVENT_NAME, PAGE_CONTAINER_ACTION } = CONSTANTS;
  dispatchGaEvent(PAGE_CONTAINER_CATEGORY, PAGE_CONTAINER_EVENT_NAME, PAGE_CONTAINER_ACTION, title, {
    event_value: order,
    personId: window.orielSession?.userId(),
    pageName: PAGE_CONTAINER_CATEGORY,
  });
}
