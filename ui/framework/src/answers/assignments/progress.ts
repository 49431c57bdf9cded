import { CONSTANTS } from '../../platform/constants/constants.ts';
import { localStringCompare } from '../../platform/values/texts.ts';
import type { MessageId } from '../../texts/messageIds.ts';
import { getPageMessage } from '../../texts/pageMessage.ts';
import { statusColorUtils } from './statusColorUtils.ts';

/** How far one student is with one assignment. */
export interface AssignmentProgress {
  /** A key of `PROGRESS_STATUS`. */
  status?: string | null;
  questionsAttempted?: number | null;
  questionsAssigned?: number | null;
}

export interface TooltipSegment {
  label: string;
  value: number;
  color: string | null;
}

const STATUS_MESSAGES: Readonly<Record<string, MessageId>> = {
  COMPLETED: 'dalvo.home.progressCompletedOnTimeLabel',
  IN_PROGRESS: 'dalvo.home.progressInProgressLabel',
  NOT_STARTED: 'dalvo.home.NotAttemptedLabel',
  COMPLETED_LATE: 'dalvo.home.progressCompletedPastDueLabel',
};

/** The card of an assignment that nobody has begun. Odd spellings are those of the card's fields. */
export function progressCardData() {
  return {
    dueDate: null,
    great: 0,
    greatPercentage: 0,
    notAttmpted: 0,
    notAttmptedPercentage: 0,
    gettingThere: 0,
    gettingTherePercentage: 0,
    needReview: 0,
    needReviewPercentage: 0,
    completedOnTime: 0,
    completedOnTimePercentage: 0,
    completedLate: 0,
    completedLatePercentage: 0,
    inProgress: 0,
    inProgressPercentage: 0,
    notStarted: 0,
    notStartedPercentage: 100,
  };
}

/** "In progress 3/10" and how to show it. */
export function getComprehensionData(progress?: AssignmentProgress | null) {
  const { status, questionsAttempted, questionsAssigned } = progress ?? {};
  if (!status) return null;
  const message = STATUS_MESSAGES[status];
  const count = `${questionsAttempted ?? 0}/${questionsAssigned ?? 0}`;
  return {
    comprehension: message ? `${getPageMessage(message)} ${count}` : count,
    status: (CONSTANTS.PROGRESS_STATUS as Readonly<Record<string, string>>)[status],
    showIcon: false,
    showTooltip: localStringCompare(status, CONSTANTS.ASSIGNMENT_STATUS.COMPLETED),
  };
}

/** How many students completed the assignment on time and how many late; null while nobody did. */
export function getTooltipSegments(
  onTime: number | null | undefined,
  late: number | null | undefined,
  status?: string | null,
): TooltipSegment[] | null {
  const { PROGRESS_STATUS, ASSIGNMENT_STATUS, STATUS_COLOR_KEY } = CONSTANTS;
  const completed: readonly (string | null | undefined)[] = [
    PROGRESS_STATUS.COMPLETED,
    PROGRESS_STATUS.COMPLETED_PAST_DUE,
    ASSIGNMENT_STATUS.COMPLETED_LATE,
  ];
  if (!completed.includes(status) || !(onTime || late)) return null;
  const segment = (id: MessageId, value: number | null | undefined, colorKey: string) => ({
    label: getPageMessage(id),
    value: value ?? 0,
    color: statusColorUtils.getTextColor(colorKey) ?? null,
  });
  return [
    segment('dalvo.home.progressCompletedOnTimeLabel', onTime, STATUS_COLOR_KEY.COMPLETED_ON_TIME),
    segment('dalvo.home.progressCompletedPastDueLabel', late, STATUS_COLOR_KEY.COMPLETED_PAST_DUE),
  ];
}
