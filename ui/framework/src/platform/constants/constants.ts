import { ANALYTICS_CONSTANTS } from './analytics.table.ts';
import { ASSIGNMENT_CONSTANTS } from './assignments.table.ts';
import { BOOK_CONSTANTS } from './books.table.ts';
import { HOME_CONSTANTS } from './home.table.ts';
import { PAGE_CONSTANTS } from './pages.table.ts';
import { STUDY_VIDEO_CONSTANTS } from './studyVideo.table.ts';
import { SUBSCRIPTION_CONSTANTS } from './subscriptions.table.ts';

/** The named constants that the screens share; each group's file holds its values. */
export const CONSTANTS = {
  ...ANALYTICS_CONSTANTS,
  ...ASSIGNMENT_CONSTANTS,
  ...BOOK_CONSTANTS,
  ...HOME_CONSTANTS,
  ...PAGE_CONSTANTS,
  ...STUDY_VIDEO_CONSTANTS,
  ...SUBSCRIPTION_CONSTANTS,
} as const;
