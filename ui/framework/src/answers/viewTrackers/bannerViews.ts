import { CONSTANTS } from '../../platform/constants/constants.ts';
import { isGhostAccount } from '../../session/account.ts';
import { dispatchGaEvent } from '../analytics/dispatchGaEvent.ts';

/** How many questions a container offers for review. */
export function getRemediationContainerLength(container: Element): number {
  return container.querySelectorAll(CONSTANTS.REMEDIATION_ITEM_SELECTOR).length;
}

/** Reports a banner, named by its `data-banner`, that came into view; other elements are none. */
export function logBannerViewImpression({ target }: Pick<IntersectionObserverEntry, 'target'>): void {
  const banner = target.getAttribute('data-banner');
  if (!banner) return;
  dispatchGaEvent(
    CONSTANTS.ENGAGEMENT_CATEGORY,
    CONSTANTS.VIEW_EVENT_NAME,
    CONSTANTS.BANNER_VIEW_ACTION,
    banner,
    { location_in_app: target.getAttribute('data-title'), is_ghost_account: isGhostAccount() },
  );
}
