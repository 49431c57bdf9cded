import { CONSTANTS } from '../../platform/constants/constants.ts';
import { getStore } from '../../platform/stores/pageStores.ts';
import { getLibraryViewEventCustomFields } from '../analytics/customFields.ts';
import { dispatchGaEvent } from '../analytics/dispatchGaEvent.ts';
import type { ScreenOptions } from '../analytics/screenLabels.ts';

const { APP_LOCATION, BANNER_TYPE, BOOK_VIEW_LABEL } = CONSTANTS;

/** What the library may show, each reported on its own. */
const LIBRARY_PARTS = [
  { selector: '.lumbra-lib-bookCard', label: BOOK_VIEW_LABEL },
  { selector: '#lumbra-lib-addtitle', label: CONSTANTS.ADD_TITLE_VIEW_LABEL },
  { selector: '#lumbra-lib-fennic-content-card', label: CONSTANTS.FENNIC_CONTENT_CARD_VIEW_LABEL },
];

/** Reports the books that a container of this location shows, every time it comes into view. */
export function viewPortIntersecting(location: string | null, _options?: ScreenOptions): void {
  if (location === APP_LOCATION.COURSE_TAB) {
    const type = getStore('herobanner')?.bannerType;
    if (type === BANNER_TYPE.BOOK || type === BANNER_TYPE.BOOK_WITH_CHANNEL) {
      logView(BOOK_VIEW_LABEL, location);
    }
  } else if (location === APP_LOCATION.LIBRARY) {
    for (const { selector, label } of LIBRARY_PARTS) {
      if (document.querySelector(selector)) logView(label, location);
    }
  } else if (location === APP_LOCATION.LIBRARYL2) {
    logView(BOOK_VIEW_LABEL, APP_LOCATION.LIBRARY_L2, true);
  }
}

function logView(label: string, screen: string, withoutIds = false): void {
  const { LIBRARY_CATEGORY, HOME_EVENT_NAME, LIBRARY_VIEW_ACTION } = CONSTANTS;
  const fields = getLibraryViewEventCustomFields(screen, withoutIds);
  dispatchGaEvent(LIBRARY_CATEGORY, HOME_EVENT_NAME, LIBRARY_VIEW_ACTION, label, fields);
}
