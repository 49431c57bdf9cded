import { CONSTANTS } from '../../platform/constants/constants.ts';
import { isGhostAccount } from '../../session/account.ts';
import { dispatchGaEvent } from '../analytics/dispatchGaEvent.ts';

/** Reports that the library's control for archiving books, or for taking them back, came into view. */
export function logArchiveViewEvent(element: Element): void {
  const { ARCHIVE_CONTROL_IDS, ARCHIVE_EVENTS } = CONSTANTS;
  const isArchive = element.id === ARCHIVE_CONTROL_IDS.SELECT_TO_ARCHIVE;
  if (!isArchive && element.id !== ARCHIVE_CONTROL_IDS.SELECT_TO_UNARCHIVE) return;
  dispatchGaEvent(
    CONSTANTS.ENGAGEMENT_CATEGORY,
    CONSTANTS.VIEW_EVENT_NAME,
    isArchive ? ARCHIVE_EVENTS.VIEW_SELECT_TO_ARCHIVE_CTA : ARCHIVE_EVENTS.VIEW_SELECT_TO_UNARCHIVE_CTA,
    isArchive ? ARCHIVE_EVENTS.SELECT_TO_ARCHIVE : ARCHIVE_EVENTS.SELECT_TO_UNARCHIVE,
    {
      location_in_app: CONSTANTS.APP_LOCATION.LIBRARYL2,
      is_ghost_account: isGhostAccount(),
      event_value: null,
    },
  );
}

/** Reports that the promotion of the mobile application came into view, as a drawer or as a banner. */
export function logNativeAppBannerViewEvent(
  element: Element,
  locationInApp: string = CONSTANTS.APP_LOCATION.ZOROZUZU,
): void {
  const { DRAWER, BANNER } = CONSTANTS.APP_BANNER_CLASSES;
  const isDrawer = element.classList.contains(DRAWER);
  if (!isDrawer && !element.classList.contains(BANNER)) return;
  const { EVENT_NAME, VIEW_EVENT_ACTION, VIEW_EVENT_LABEL } = CONSTANTS.APP_BANNER_EVENTS;
  dispatchGaEvent(
    CONSTANTS.ENGAGEMENT_CATEGORY,
    EVENT_NAME,
    VIEW_EVENT_ACTION,
    isDrawer ? VIEW_EVENT_LABEL.BOTTOM_DRAWER : VIEW_EVENT_LABEL.BANNER,
    { location_in_app: locationInApp, is_ghost_account: isGhostAccount() },
  );
}
