export { DEFAULT_DUE_TIME } from '@velmora/framework/dates';

/** Weekday codes to the calendar's day numbers. */
export const WEEKDAY_INDEX: Readonly<Record<string, number>> = { Su: 0, M: 1, T: 2, W: 3, Th: 4, F: 5, S: 6 };

export interface TabRecord {
  index: number;
  id: string;
}

export const DEFAULT_TAB_LIST: readonly TabRecord[] = [
  { index: 0, id: 'upload' },
  { index: 1, id: 'addmanually' },
];

/** Ids of the table of status colours. */
export const STATUS_COMPLETED = 'completed';
export const STATUS_GREAT = 'great';
export const STATUS_NEEDS_REVIEW = 'needsreview';
export const STATUS_OKAY = 'okay';
export const STATUS_NEEDS_WORK = 'needsWork';

export const DARK_THEME = 'dark';
export const TIME_ZONE_FIELD_CLASS = 'assignment-form-timezone-field';
export const NEEDS_REVIEW_LABEL = 'Needs review';
export const TOPIC_TYPE = 'topic';
export const TIME_SEGMENT = { HOUR: 'hour', MINUTE: 'minute', PERIOD: 'period' } as const;
export const TIME_PERIOD = { AM: 'am', PM: 'pm' } as const;
/** First word of the ids of generated slots. */
export const ASSIGNMENT_ID_PREFIX = 'assignment';
export const COVERAGE_DEDUPE_ACTION = { ADJUSTED: 'COVERAGE_ADJUSTED' } as const;
export const PAST_DUE_DATE = 'PAST_DUE_DATE';
export const NO_CHAPTERS = 'NO_CHAPTERS';
export const NO_CHAPTERS_MESSAGE = 'No properly mapped chapters';
/** By `KeyboardEvent.code`. */
export const ACTIVATION_KEYS: readonly string[] = ['Space', 'Enter'];
export const ROW_MENU_ACTION = {
  ADD_TO_DATE: 'addToDate',
  QUESTIONS: 'questions',
  PREVIEW: 'preview',
} as const;
export const ALERT_VARIANT = { WARNING: 'warning', ALERT: 'alert', INFO: 'info' } as const;
