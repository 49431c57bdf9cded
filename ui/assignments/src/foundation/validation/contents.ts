import { NO_CHAPTERS, NO_CHAPTERS_MESSAGE } from '../constants.ts';
import type { CoveringAssignment } from '../contents/coverage.ts';
import {
  calculateSectionsAndQuestions,
  type ChapterQuestions,
  rehydrateSelectedNodesFromCoverage,
} from '../contents/selection.ts';
import type { NodeOrId, TocNode } from '../contents/tocNode.ts';
import type { ValidationError } from './validationError.ts';

export type QuestionMapping = readonly ChapterQuestions[] | null | undefined;

export function validateMappedChapters(
  assignment: CoveringAssignment | null | undefined,
  tree: readonly TocNode[] = [],
): ValidationError | null {
  const nodes = rehydrateSelectedNodesFromCoverage(assignment?.textbookCoverage, tree, { preferPages: true });
  return nodes.length > 0 ? null : { type: NO_CHAPTERS, message: NO_CHAPTERS_MESSAGE };
}

export function hasNoChaptersError(errors: readonly ValidationError[] = []): boolean {
  return errors.some(({ type }) => type === NO_CHAPTERS);
}

/** Without a mapping nothing is known of questions, and nothing is wrong. */
export function getNoQuestionsError(
  chapters: readonly NodeOrId[] | null | undefined,
  tree: readonly TocNode[] | undefined,
  mapping: QuestionMapping,
): ValidationError | null {
  if (!mapping || !chapters?.length) return null;
  const { questions } = calculateSectionsAndQuestions({ chapters }, mapping, tree);
  return questions > 0 ? null : { type: 'NO_QUESTIONS', message: 'Selected chapters have no questions' };
}
