import { getLocalIsoTime } from '../platform/values/time.ts';

/** What the operations keep for the page's lifetime. Written here only; `CommonUtils` shows it. */
export class CommonUtilsState {
  /** The previous page-load event: its time, id and the two forms of its date. */
  static loadTime = Date.now();
  static loadUuid: string = crypto.randomUUID();
  static loadDt = new Date().toISOString();
  static userLocalLoadDt = getLocalIsoTime();

  static userEntitlementMixLabel: string | null = null;
  static isHEIUserStatus = false;
  static servicesNeedToSync: string[] = [];

  /** The views that were reported and count once. */
  static cachedTiggeredEvents = new Map<string, unknown>();
  static observer: IntersectionObserver | null = null;
  static dashboardObserver: IntersectionObserver | null = null;
  static elementIntersectObserver: IntersectionObserver | null = null;

  /** Whose answers the two labels above are. */
  private static owner = '';

  /** Answers that are kept belong to one user: the next one on the same page gets answers anew. */
  static keepAnswersOf(userId = ''): void {
    if (userId === CommonUtilsState.owner) return;
    CommonUtilsState.owner = userId;
    CommonUtilsState.userEntitlementMixLabel = null;
    CommonUtilsState.isHEIUserStatus = false;
  }

  static tokenValidationErrorHandlerRegistered = false;
}
