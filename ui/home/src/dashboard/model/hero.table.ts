import { CONSTANTS } from '@velmora/framework/constants';

/** Where a piece of the hero stands. */
export const HERO_POSITION = { TOP: 'top', COL1: 'column-1', COL2: 'column-2', BOTTOM: 'bottom' } as const;
export const CARD_COLUMN = { COL1: 'card-column-1', COL2: 'card-column-2' } as const;

export const HERO_CARD_VARIANT = 'hero';
export const AI_PROMO_PRIMARY = 'AI_PROMO_PRIMARY';
/** Practice stands with the contents, in a tab of its own. */
export const ON_TOC_FLOW_TAB = 'toc-flow-tab';
export const GO_TO_PAGE_MAX_LENGTH = 8;
export const HERO_MAX_ASSETS = 4;
export const TOC_ID_SEPARATOR = '::';

/** What the user's plan can include. */
export const PLAN_ITEM = {
  FENNICBOOK: 'FENNICBOOK',
  STUDY_EXAM_PREP: 'STUDY_EXAM_PREP',
  STUDY_EXAM_PREP_PACK: 'STUDY_EXAM_PREP_PACK',
} as const;

/** Where the dashboard is: at home, or in a course of the course platform. */
export const HOME_LOCATION = 'home';
export const ORVIX_LOCATION = 'orvix';
export const { COURSE_TAB, LIBRARY_L2 } = CONSTANTS.APP_LOCATION;
export const EXAM_PREP_CONTAINER = 'exam_prep_container';

/** What can be done with the hero's book, as its buttons and the host name it. */
export const BOOK_ACTION = {
  OPEN: 'OPEN',
  DOWNLOAD: 'DOWNLOAD',
  CANCEL: 'CANCEL',
  REMOVE: 'REMOVE',
  REMOVE_FROM_COURSE: 'REMOVE_FROM_COURSE',
  INFO: 'INFO',
} as const;
export type BookAction = (typeof BOOK_ACTION)[keyof typeof BOOK_ACTION];

/** The pieces of the hero that reports name. */
export const ELEMENT = {
  AI_TUTOR_CARD: 'ai_tutor_card',
  CHANNEL_CONTAINER_FIELD: 'channel_container',
  PRACTICE: 'practice',
  RECOMMENDED_CONTAINER_FIELD: 'recommended_container',
  PRIMARY_CTA_FIELD: 'primary_button',
  STUDY_EXAMPREP_CARD_FIELD: 'study_exam_prep_card',
  STATUS_CARD_FIELD: 'plan_card',
  VANTRELS_CONTAINER_FIELD: 'popular_channels',
  RELATED_CARD_FIELD: 'related_channel_card',
} as const;

const campaign = (content: string) => ({
  utm_source: 'authhome',
  utm_medium: 'webapp',
  utm_campaign: 'hero',
  utm_content: content,
});

/** Tell a web site from which piece its visitor comes. */
export const CAMPAIGN = {
  AI_TUTOR: campaign('aitutor'),
  CHANNEL_CARD: campaign('channelcard'),
  HEADER: campaign('header'),
  PRACTICE: campaign('practice'),
  VIDEO: campaign('video'),
  STUDY_LINKS: campaign('studylinks'),
  PLAN: campaign('plan'),
  POPULAR: campaign('popularchannels'),
  RELATED: campaign('relatedchannel'),
} as const;

export const COURSE_TAB_EVENTS = {
  CATEGORY: 'course_tab',
  EVENT_NAME: 'course_tab_event',
  COURSE_TAB_CLICK_EVENT_ACTION: 'course_tab_click',
  LOADED_COURSE_EVENT_LABEL: 'loaded_course',
  OTHER_COURSE_EVENT_LABEL: 'other_course',
} as const;

export const BOOK_FEATURE_EVENTS = {
  CATEGORY: CONSTANTS.BOOK_INFO_EVENTS.EVENT_CATEGORY,
  ELEMENT_CLICK: CONSTANTS.BOOK_INFO_EVENTS.FENNIC_FEATURE_ELEMENT_CLICK_EVENT_ACTION,
  FENNIC_CLICK_EVENT_ACTION: 'fennic_click',
  TOC_EVENT_LABEL: 'table_of_contents',
  REMOVE_ICON_EVENT_LABEL: 'remove',
  INFO_EVENT_LABEL: 'information',
  EXEXT_VIEW_FENNICBOOK_EVENT_LABEL: 'view_fennicbooks',
} as const;
