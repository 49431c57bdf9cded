/*
 * Turns study-video cards that scroll into view or are pressed into analytics events. A view takes
 * its kind from the element's `data-componentid`, then passes a rule on repeats that depends on
 * the hero, and only then reaches the sender, which reads the hero again and adds the screen's
 * label. What has been counted is held in `CommonUtilsState.cachedTiggeredEvents`, where
 * popular-channel keys and channel ids lie side by side: the former map to one kind, the latter to
 * a list of kinds.
 */
import { eventBus } from '../../platform/bus/eventBus.ts';
import { CONSTANTS } from '../../platform/constants/constants.ts';
import { getStore } from '../../platform/stores/pageStores.ts';
import { isGhostAccount } from '../../session/account.ts';
import { dispatchGaEvent } from '../analytics/dispatchGaEvent.ts';
import { getCurrentScreenEventLabel, type ScreenOptions } from '../analytics/screenLabels.ts';
import { CommonUtilsState } from '../commonUtilsState.ts';
import { getChannelIdForVantrelsCardEvent } from '../studyVideo/cardData.ts';
import { getRemediationContainerLength } from './bannerViews.ts';

declare global {
  interface BusTopics {
    VIEW_QUESTION_REMEDIATION_OPTIONS: [options: object];
  }
}

const { BANNER_TYPE, CHANNEL_CARD_COMPONENT: KIND } = CONSTANTS;

/** Reports a study-video card that came into view. Some kinds count once for each channel or hero. */
export function viewVantrelsViewPort(options: ScreenOptions, element: Element): void {
  const componentId = element.getAttribute('data-componentid') ?? '';
  // The first key of `KIND` found inside the id wins, so the table's order matters when an id
  // contains several keys.
  const kind = Object.entries(KIND).find(([fragment]) => componentId.includes(fragment))?.[1];
  if (!kind) return;
  const { channelId, bannerType } = getHero();
  const report = (value: number | null) => tiggerViewVantrelsCardEvent(kind, true, options, value);

  if (kind === KIND.POPULAR_VANTRELS_SLIDER || kind === KIND.POPULAR_VANTRELS_EMPTY_STATE) {
    const key = getPopularKey(channelId, bannerType);
    if (CommonUtilsState.cachedTiggeredEvents.has(key)) return;
    CommonUtilsState.cachedTiggeredEvents.set(key, kind);
    report(null);
    return;
  }
  const length = getRemediationContainerLength(element);
  // Without a channel there is nothing to count by, so a book hero reports these two kinds on each
  // view and other heroes report nothing.
  if (!channelId) {
    const isForBooks = kind === KIND.SUBSCRIPTION_STATUS || kind === KIND.RELATED_CHANNEL;
    if (isForBooks && bannerType === BANNER_TYPE.BOOK) report(length);
  } else if (kind === KIND.REVIEW_REMEDIATION_CONTAINER) {
    report(length);
    eventBus.publish(CONSTANTS.VIEW_QUESTION_REMEDIATION_OPTIONS, {});
  } else if (isFirstView(channelId, kind)) report(length);
}

/** Reports that a study-video card was seen or, without `isView`, pressed. */
export function tiggerViewVantrelsCardEvent(
  kind: string,
  isView = false,
  options?: ScreenOptions,
  value: number | string | null = null,
): void {
  const { channelId, bannerType } = getHero();
  // A hero type outside `BANNER_TYPE` sends nothing; a missing one has already become
  // `MARKETING_TEMPLATE` and passes.
  if (!(Object.values(BANNER_TYPE) as string[]).includes(bannerType)) return;
  const {
    CHANNEL_CARD_ELEMENT_VIEW_EVENT_ACTION,
    CHANNEL_CARD_ELEMENT_CLICK_EVENT_ACTION,
    CHANNEL_CARD_ELEMENT_EVENT_LABEL,
  } = CONSTANTS.CHANNEL_CARD_EVENTS;
  // A `value` of null, 0 or empty text leaves `event_value` out altogether; a length of 2 goes out
  // as '2'.
  dispatchGaEvent(
    CONSTANTS.LIBRARY_CATEGORY,
    CONSTANTS.HOME_EVENT_NAME,
    isView ? CHANNEL_CARD_ELEMENT_VIEW_EVENT_ACTION : CHANNEL_CARD_ELEMENT_CLICK_EVENT_ACTION,
    CHANNEL_CARD_ELEMENT_EVENT_LABEL,
    {
      is_ghost_account: isGhostAccount(),
      channel_id: getChannelIdForVantrelsCardEvent(kind, channelId),
      container_value: getCurrentScreenEventLabel(options),
      location_in_app: kind,
      ...(value ? { event_value: String(value) } : {}),
    },
  );
}

function getHero() {
  const hero = getStore('herobanner');
  return { channelId: hero?.channelId, bannerType: hero?.bannerType ?? BANNER_TYPE.MARKETING_TEMPLATE };
}

/** Notes the view, so that a channel's card of one kind is told once only. */
function isFirstView(channelId: string, kind: string): boolean {
  // For a new channel the list is empty, so its first kind is stored and true returned. The same
  // kind then gives false, while another kind is appended and gives true.
  const kinds = (CommonUtilsState.cachedTiggeredEvents.get(channelId) ?? []) as string[];
  if (kinds.includes(kind)) return false;
  CommonUtilsState.cachedTiggeredEvents.set(channelId, [...kinds, kind]);
  return true;
}

/** The popular channels count once on each sort of hero. */
function getPopularKey(channelId: string | null | undefined, bannerType: string): string {
  // The template is tested first, so it has its own key even when a channel id is present.
  if (bannerType === BANNER_TYPE.MARKETING_TEMPLATE) return KIND.POPULAR_VANTRELS_EMPTY_STATE;
  return channelId && bannerType !== BANNER_TYPE.BOOK
    ? CONSTANTS.POPULAR_SLIDER_CHANNEL_KEY
    : CONSTANTS.POPULAR_SLIDER_BOOK_KEY;
}
