import { CONSTANTS } from '../../platform/constants/constants.ts';
import { bytesToMBConvert } from '../../platform/values/texts.ts';
import { isGhostAccount } from '../../session/account.ts';
import { isBookDownloaded } from '../books/bookQuestions.ts';
import type { ShelfBook } from '../books/shelfBook.ts';
import { dispatchGaEvent } from './dispatchGaEvent.ts';

const { APP_LOCATION } = CONSTANTS;

/** A click that opens a downloaded book from its information. */
export function handleInfoBookCTAEvents(
  book: ShelfBook,
  send = true,
  locationInApp: string = APP_LOCATION.COURSE_TAB,
  withLabel = true,
): void {
  if (!withLabel || !send || !isBookDownloaded(book)) return;
  const { EVENT_CATEGORY, FENNIC_FEATURE_ELEMENT_CLICK_EVENT_ACTION, INFO } = CONSTANTS.BOOK_INFO_EVENTS;
  const isContinued = Boolean(book['last_activity']) && locationInApp === APP_LOCATION.COURSE_TAB;
  dispatchGaEvent(
    EVENT_CATEGORY,
    CONSTANTS.HOME_EVENT_NAME,
    FENNIC_FEATURE_ELEMENT_CLICK_EVENT_ACTION,
    isContinued ? INFO.CONTINUE_READING : INFO.OPEN,
    { is_ghost_account: isGhostAccount(), location_in_app: locationInApp },
  );
}

export function handleBookDownloadEvents(
  bookId = '',
  productModelName = '',
  status?: string,
  sizeInBytes: number | string = '',
  statusCode: number | string = '',
  fromTitleInfo = false,
): void {
  const { EVENT_CATEGORY, EVENT_NAME, EVENT_ACTION, TITLE_INFO_MODAL, FENNIC_CARD_AREA } =
    CONSTANTS.BOOK_DOWNLOAD_EVENTS;
  dispatchGaEvent(EVENT_CATEGORY, EVENT_NAME, EVENT_ACTION, null, {
    download_status: status,
    download_status_code: statusCode,
    download_size: bytesToMBConvert(sizeInBytes),
    book_id: bookId,
    product_model_name: productModelName,
    location_in_app: fromTitleInfo ? TITLE_INFO_MODAL : FENNIC_CARD_AREA,
  });
}
