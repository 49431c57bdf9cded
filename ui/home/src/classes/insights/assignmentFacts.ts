import {
  type BookQuestion,
  type ClassAssignment,
  type ClassFacts,
  dueAt,
  listQuestions,
} from '@velmora/assignments/classes';

import type { Standing } from '../classInsights.ts';
import type { Progress } from '../classProgress.ts';

/** A colour for each, since the shares of one colour light up together. */
export const STANDING_COLORS: Record<Standing, string> = {
  onTime: '#00b057',
  late: '#3d7bd9',
  inProgress: '#e49d2d',
  notStarted: '#b9aede',
};

/** Ids of the table of status colours. */
export const STANDING_STATUS: Record<Standing, string> = {
  onTime: 'completed',
  late: 'completedPastDue',
  inProgress: 'inprogress',
  notStarted: 'notstarted',
};

/** What is late says so, whatever has been done of it. Pages without questions are only to be read. */
export function describeStatus({ status }: Progress, assignment: ClassAssignment, facts: ClassFacts) {
  if (listQuestions(assignment, facts).length === 0) return { id: 'topicStyles', text: 'toRead' } as const;
  if (status !== 'completed' && dueAt(assignment) < new Date())
    return { id: 'n/a', text: 'pastDue' } as const;
  const texts = { notstarted: 'notStarted', inprogress: 'inProgress', completed: 'completed' } as const;
  return { id: status, text: texts[status] };
}

/** The answers of a question, with the mistake that most made. */
export function markMistake({ options }: BookQuestion, commonMistake: string | undefined) {
  return options.map((option) => ({
    ...option,
    is_most_common_incorrect_response: option.id === commonMistake,
  }));
}
