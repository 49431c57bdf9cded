import type { ClassFacts } from '@velmora/assignments/classes';

import type { AnsweredQuestion } from '../classInsights.ts';
import { titleOf } from '../classProgress.ts';

/** A question as the library shows it, with all that the student chose. */
export function toReviewedQuestion(
  { question, number, answers }: Omit<AnsweredQuestion, 'state' | 'assignmentId'>,
  facts: ClassFacts,
) {
  return {
    questionStem: question.question_stem,
    questionNumber: number > 0 ? String(number) : '',
    chapterTitle: titleOf(question.pageId, facts),
    attempts: answers.length,
    options: question.options.map(({ id, distractor, correct_choice }) => ({
      id,
      value: id,
      label: distractor,
      correct: correct_choice === 'Yes',
    })),
    selectedOptions: answers.map(({ optionId }) => ({ id: optionId })),
  };
}
