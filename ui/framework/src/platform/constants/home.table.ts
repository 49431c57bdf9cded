const BANNER_TYPE = {
  BOOK: 'BOOK',
  BOOK_WITH_CHANNEL: 'BOOK_WITH_CHANNEL',
  CHANNEL: 'CHANNEL',
  MARKETING_TEMPLATE: 'MARKETING_TEMPLATE',
} as const;
const DALVO_TEMPLATE = {
  STUDENT_DALVO: 'STUDENT_DALVO',
  EDUCATOR_DALVO_ASSIGNMENTS: 'EDUCATOR_DALVO_ASSIGNMENTS',
  EDUCATOR_DALVO_EMPTY_STATE: 'EDUCATOR_DALVO_EMPTY_STATE',
} as const;
const EXACT_LITE_SCREEN = 'EXACT_LITE_SCREEN';
const RELATED_CHANNEL_SCREEN = 'RELATED_CHANNEL_SCREEN';

/** What the home screen shows, and where in the application it stands. */
export const HOME_CONSTANTS = {
  BANNER_TYPE,
  DALVO_TEMPLATE,
  EXACT_LITE_SCREEN,
  RELATED_CHANNEL_SCREEN,
  CHANNEL_MAPPING_TYPE: { EXACT: 'EXACT', EXACTLITE: 'EXACTLITE', RELATED: 'RELATED' },

  /** The names under which screens and containers are reported. */
  CONTAINER_VALUE: {
    [BANNER_TYPE.BOOK]: 'hero_book',
    [BANNER_TYPE.BOOK_WITH_CHANNEL]: 'hero_book_with_channel',
    [BANNER_TYPE.CHANNEL]: 'hero_channel',
    [BANNER_TYPE.MARKETING_TEMPLATE]: 'hero_marketing',
    [DALVO_TEMPLATE.STUDENT_DALVO]: 'student_assignments',
    [DALVO_TEMPLATE.EDUCATOR_DALVO_ASSIGNMENTS]: 'instructor_assignments',
    [DALVO_TEMPLATE.EDUCATOR_DALVO_EMPTY_STATE]: 'instructor_without_assignments',
    [EXACT_LITE_SCREEN]: 'hero_book_with_lite_channel',
    [RELATED_CHANNEL_SCREEN]: 'hero_book_with_related_channel',
    FENNIC_MAPPEDCHANNEL_LITE: 'fennic_lite_channel',
    FENNIC_RELATED_CHANNEL: 'fennic_related_channel',
  },
  APP_LOCATION: {
    ZOROZUZU: 'home',
    COURSE_TAB: 'course_tab',
    LIBRARY: 'library',
    LIBRARYL2: 'library_all_titles',
    LIBRARY_L2: 'library_l2',
    HERO_FENNIC_MAPPED_CHANNEL: 'hero_fennic_mapped_channel',
    HERO_RECENTCHANNEL: 'hero_recent_channel',
    NEW_MOST_RELATED_CONTAINER: 'new_most_related',
    NEW_OTHER_COURSE_CONTAINER: 'new_other_course',
    NEW_OTHER_COURSE_CONTAINER_RELATED: 'new_other_course_related',
    NEW_OTHER_COURSE_CONTAINER_UNRELATED: 'new_other_course_unrelated',
  },

  /** Elements of the home screen whose views are reported. */
  PAGE_CONTAINER_SELECTORS: [
    '[data-title="course_tab"]',
    '[data-title="library"]',
    '[data-title="library_all_titles"]',
    '[data-componentid*="SUBSCRIPTION_STATUS"]',
    '[data-componentid*="RELATED_CHANNEL"]',
    '[data-componentid*="POPULAR_VANTRELS_SLIDER"]',
    '[data-componentid*="POPULAR_VANTRELS_EMPTY_STATE"]',
    '[data-componentid*="REVIEW_REMEDIATION_CONTAINER"]',
    '[data-componentid="DIFFICULT_TOPICS"]',
    '[data-componentid="STRUGGLING_STUDENTS"]',
  ],
  APP_ELEMENT_SELECTORS: ['#select-to-archive', '#select-to-unarchive', '.app-drawer', '.app-banner'],
  ARCHIVE_CONTROL_IDS: { SELECT_TO_ARCHIVE: 'select-to-archive', SELECT_TO_UNARCHIVE: 'select-to-unarchive' },
  APP_BANNER_CLASSES: { DRAWER: 'app-drawer', BANNER: 'app-banner' },
  REMEDIATION_ITEM_SELECTOR: '[data-remediation-item]',

  /** From a part of an element's component id to the kind of study-video card; the first match counts. */
  CHANNEL_CARD_COMPONENT: {
    SUBSCRIPTION_STATUS: 'subscription_status_card',
    RELATED_CHANNEL: 'related_channel_card',
    POPULAR_VANTRELS_SLIDER: 'popular_channels',
    POPULAR_VANTRELS_EMPTY_STATE: 'popular_channels_empty_state',
    REVIEW_REMEDIATION_CONTAINER: 'review_options',
  },
  POPULAR_SLIDER_CHANNEL_KEY: 'popular_channels_on_channel',
  POPULAR_SLIDER_BOOK_KEY: 'popular_channels_on_book',
  DIFFICULT_TOPICS_COMPONENT_ID: 'DIFFICULT_TOPICS',
  STRUGGLING_STUDENTS_COMPONENT_ID: 'STRUGGLING_STUDENTS',
  VIEW_QUESTION_REMEDIATION_OPTIONS: 'VIEW_QUESTION_REMEDIATION_OPTIONS',
} as const;
