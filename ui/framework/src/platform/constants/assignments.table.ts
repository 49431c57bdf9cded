/** The assignment dashboard's statuses and dates. */
export const ASSIGNMENT_CONSTANTS = {
  DUE_DATE_FORMAT: 'MMM DD, YYYY',
  PROGRESS_STATUS: {
    COMPLETED: 'Completed',
    IN_PROGRESS: 'In progress',
    NOT_STARTED: 'Not started',
    COMPLETED_LATE: 'Completed past due',
    COMPLETED_PAST_DUE: 'Completed past due',
  },
  ASSIGNMENT_STATUS: { COMPLETED: 'COMPLETED', COMPLETED_LATE: 'COMPLETED_LATE' },
  /** Ids of the status colours. */
  STATUS_COLOR_KEY: { COMPLETED_ON_TIME: 'completedOnTime', COMPLETED_PAST_DUE: 'completedPastDue' },
} as const;
