/** The names under which the application's events are reported. */
export const ANALYTICS_CONSTANTS = {
  HOME_EVENT_NAME: 'home_element_event',
  VIEW_EVENT_NAME: 'element_view',
  ENGAGEMENT_CATEGORY: 'engagement',
  LIBRARY_CATEGORY: 'library',
  LIBRARY_VIEW_ACTION: 'library_view',
  BANNER_VIEW_ACTION: 'banner_impression',
  BOOK_VIEW_LABEL: 'book_card',
  ADD_TITLE_VIEW_LABEL: 'add_title_card',
  FENNIC_CONTENT_CARD_VIEW_LABEL: 'fennic_content_card',
  PAGE_CONTAINER_CATEGORY: 'home_page',
  PAGE_CONTAINER_EVENT_NAME: 'page_container_view',
  PAGE_CONTAINER_ACTION: 'view',
  PERSON_ID_TYPE: 'ULMET',
  ORGANIZATION_ID_TYPE: 'ORGANIZATION',

  BOOK_INFO_EVENTS: {
    EVENT_CATEGORY: 'book_information',
    FENNIC_FEATURE_ELEMENT_CLICK_EVENT_ACTION: 'fennic_feature_element_click',
    INFO: { CONTINUE_READING: 'continue_reading', OPEN: 'open' },
  },
  BOOK_DOWNLOAD_EVENTS: {
    EVENT_CATEGORY: 'book_download',
    EVENT_NAME: 'book_download_event',
    EVENT_ACTION: 'download',
    TITLE_INFO_MODAL: 'title_information',
    FENNIC_CARD_AREA: 'fennic_card',
  },
  ARCHIVE_EVENTS: {
    VIEW_SELECT_TO_ARCHIVE_CTA: 'view_select_to_archive',
    VIEW_SELECT_TO_UNARCHIVE_CTA: 'view_select_to_unarchive',
    SELECT_TO_ARCHIVE: 'select_to_archive',
    SELECT_TO_UNARCHIVE: 'select_to_unarchive',
  },
  APP_BANNER_EVENTS: {
    EVENT_NAME: 'app_promotion',
    VIEW_EVENT_ACTION: 'view',
    VIEW_EVENT_LABEL: { BOTTOM_DRAWER: 'bottom_drawer', BANNER: 'banner' },
  },
  CHANNEL_CARD_EVENTS: {
    CHANNEL_CARD_ELEMENT_VIEW_EVENT_ACTION: 'channel_card_view',
    CHANNEL_CARD_ELEMENT_CLICK_EVENT_ACTION: 'channel_card_click',
    CHANNEL_CARD_ELEMENT_EVENT_LABEL: 'channel_card',
  },
  DALVO_DASHBOARD_EVENTS: {
    EVENT_CATEGORY: { DASHBOARD: 'assignment_dashboard' },
    EVENT_ACTION: {
      VIEW_DIFFICULT_TOPICS: 'view_difficult_topics',
      VIEW_STRUGGLING_STUDENTS: 'view_struggling_students',
    },
    LOCATION_IN_APP: {
      UP_NEXT_DALVO: 'up_next_assignment',
      STUDENT_DALVO: 'student_assignments',
      EDUCATOR_DALVO: 'instructor_assignments',
    },
  },
  CHANNEL_PERSONALIZED: {
    RECOMMENDED__ASSETS: 'recommended_assets',
    POPULAR_ASSETS: 'popular_assets',
    RECENT_CHANNEL: 'recent_channel',
  },
} as const;
