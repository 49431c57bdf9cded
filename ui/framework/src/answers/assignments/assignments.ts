import { getStore } from '../../platform/stores/pageStores.ts';
import { getPageMessage } from '../../texts/pageMessage.ts';

/** The assessment to which a question of an assignment belongs. */
export function getAssessmentId(assignmentId?: string | null, questionId?: string | null): string | null {
  if (!assignmentId || !questionId) return null;
  const assignment = getStore('assignment')?.assignments.find((one) => one.assignmentId === assignmentId);
  return assignment?.mcqs?.find((question) => question.questionId === questionId)?.assessmentId ?? null;
}

export function getAssignmentTitleValidationMessages() {
  return {
    titleRequired: getPageMessage('dalvo.assignments.titleValidation.titleRequired'),
    titleTooLong: getPageMessage('dalvo.assignments.titleValidation.titleTooLong'),
    titleInvalidChar: getPageMessage('dalvo.assignments.titleValidation.titleInvalidChar'),
    titleDuplicate: getPageMessage('dalvo.assignments.titleValidation.titleDuplicate'),
  };
}

/** Section numbers in the order of the book: "1.9" before "1.10". */
export function semanticSorting(sections?: readonly string[] | null): string[] {
  return Array.isArray(sections) ? (sections as readonly string[]).toSorted(compareSections) : [];
}

function compareSections(one: string, other: string): number {
  const parts = one.split('.').map(Number);
  const otherParts = other.split('.').map(Number);
  for (let index = 0; index < Math.max(parts.length, otherParts.length); index += 1) {
    const difference = (parts[index] ?? 0) - (otherParts[index] ?? 0);
    // A part that is no number ends the comparison: sorting takes NaN as equal.
    if (difference !== 0) return difference;
  }
  return 0;
}
