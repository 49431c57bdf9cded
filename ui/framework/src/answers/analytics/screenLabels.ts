import { CONSTANTS } from '../../platform/constants/constants.ts';
import type { FeatureFlags } from '../../platform/environment/featureFlags.ts';
import { getStore } from '../../platform/stores/pageStores.ts';
import { localStringCompare } from '../../platform/values/texts.ts';
import { getIsStudent } from '../books/bookQuestions.ts';
import type { ShelfBook } from '../books/shelfBook.ts';
import type { HeroBannerStore } from '../home/heroBanner.ts';
import { HeroDashboardController } from '../home/heroDashboard.ts';

/** Feature flags that the reports of the home screen depend on. */
export type ScreenOptions = Partial<Pick<FeatureFlags, 'enableExactLiteMapping'>>;

const { APP_LOCATION, BANNER_TYPE, CHANNEL_MAPPING_TYPE, CONTAINER_VALUE, DALVO_TEMPLATE } = CONSTANTS;

/** The name under which the home screen, as it is now, is reported. */
export function getCurrentScreenEventLabel(options: ScreenOptions = {}): string | null {
  const hero = getStore('herobanner');
  let screen = hero?.bannerType ?? '';
  if (hero?.isDalvoEnabled) screen = getAssignmentTemplate(hero);
  else if (options.enableExactLiteMapping && isActiveTabMapped(CHANNEL_MAPPING_TYPE.EXACTLITE)) {
    screen = CONSTANTS.EXACT_LITE_SCREEN;
  } else if (isActiveTabMapped(CHANNEL_MAPPING_TYPE.RELATED)) screen = CONSTANTS.RELATED_CHANNEL_SCREEN;
  return (CONTAINER_VALUE as Readonly<Record<string, string>>)[screen] ?? null;
}

export function getCurrentHeroTemplate(bannerType: string): string {
  if (bannerType === BANNER_TYPE.BOOK && isActiveTabMapped(CHANNEL_MAPPING_TYPE.RELATED)) {
    return CONTAINER_VALUE.FENNIC_RELATED_CHANNEL;
  }
  const hero = getStore('herobanner');
  return hero?.isDalvoEnabled ? getAssignmentTemplate(hero) : bannerType;
}

/** The name under which a book's card is reported, by the study-video channel that goes with the book. */
export function containerValue(book: ShelfBook = {}, options: ScreenOptions = {}): string {
  const isMapped = (type: string) =>
    Boolean(book['channel_id']) && localStringCompare(book.channel_mapping_type, type);
  if (options.enableExactLiteMapping && isMapped(CHANNEL_MAPPING_TYPE.EXACTLITE)) {
    return CONTAINER_VALUE.FENNIC_MAPPEDCHANNEL_LITE;
  }
  return isMapped(CHANNEL_MAPPING_TYPE.EXACT) ? CONTAINER_VALUE.BOOK_WITH_CHANNEL : CONTAINER_VALUE.BOOK;
}

/** The part of the screen from which a channel was added. */
export function getChannelAddedSource(
  card?: { isMostRelated?: boolean; recommended?: boolean } | null,
): string {
  if (card?.isMostRelated) return APP_LOCATION.NEW_MOST_RELATED_CONTAINER;
  if (card?.recommended) return APP_LOCATION.NEW_OTHER_COURSE_CONTAINER_RELATED;
  return isActiveTabMapped(CHANNEL_MAPPING_TYPE.RELATED)
    ? APP_LOCATION.NEW_OTHER_COURSE_CONTAINER_UNRELATED
    : APP_LOCATION.NEW_OTHER_COURSE_CONTAINER;
}

/** Why a study-video card of the hero is shown, and where. */
export function getVantrelsViewEventDataForSol1D(card?: { template?: string } | null) {
  const { SOL1D_CARD, CHANNEL_PERSONALIZED } = CONSTANTS;
  const template = card?.template;
  if (template === SOL1D_CARD.MAPPED_CHANNEL_ASSET_CARD.TEXT) {
    return {
      channelPersonalized: CHANNEL_PERSONALIZED.RECOMMENDED__ASSETS,
      locationInAppForSol1D: APP_LOCATION.HERO_FENNIC_MAPPED_CHANNEL,
    };
  }
  if (template === SOL1D_CARD.POPULAR_CHANNEL_ASSETS_CARD.TEXT) {
    return {
      channelPersonalized: CHANNEL_PERSONALIZED.POPULAR_ASSETS,
      locationInAppForSol1D: APP_LOCATION.HERO_FENNIC_MAPPED_CHANNEL,
    };
  }
  const isRecent =
    template === SOL1D_CARD.LAST_ACCESSED_CHANNEL_ASSETS.TEXT ||
    getStore('herobanner')?.bannerType === BANNER_TYPE.CHANNEL;
  return {
    channelPersonalized: isRecent ? CHANNEL_PERSONALIZED.RECENT_CHANNEL : null,
    locationInAppForSol1D: isRecent ? APP_LOCATION.HERO_RECENTCHANNEL : null,
  };
}

function getAssignmentTemplate(hero: HeroBannerStore): string {
  if (getIsStudent(hero.getHeroBook())) return DALVO_TEMPLATE.STUDENT_DALVO;
  return getStore('assignment')?.assignments.length
    ? DALVO_TEMPLATE.EDUCATOR_DALVO_ASSIGNMENTS
    : DALVO_TEMPLATE.EDUCATOR_DALVO_EMPTY_STATE;
}

function isActiveTabMapped(type: string): boolean {
  return localStringCompare(HeroDashboardController.activeCourseTab?.channelMappingType, type);
}
