import type { Attempt, ClassFacts, Confidence } from '@velmora/assignments/classes';
import { coverageDuplicationUtils } from '@velmora/assignments/foundation';
import type { ReviewSection, TopicSelection } from '@velmora/assignments/insights';
import type { StudyAsset } from '@velmora/study/services';

import { stateOf } from '../classInsights.ts';
import { groupBy, titleOf } from '../classProgress.ts';
import { toReviewedQuestion } from './reviewedQuestion.ts';

/** Ids as the library looks for them, by the confidence that they stand for. */
const SECTIONS = [
  { id: 'Needs review', text: 'needsReview', confidence: 'needsreview' },
  { id: 'Okay', text: 'okay', confidence: 'okay' },
  { id: 'Great', text: 'great', confidence: 'great' },
] as const;

const BY_RESULT = { right: 'great', later: 'okay', wrong: 'needsreview', open: 'needsreview' } as const;

/** All questions that a student has answered, by how sure the student is of them. */
export function toReviewSections(
  facts: ClassFacts,
  say: (id: 'needsReview' | 'okay' | 'great' | 'practice') => string,
): ReviewSection[] {
  const assignments = new Map(facts.assignments.map(({ id, title }) => [id, title]));
  const known = groupBy([...groupAnswers(facts).values()], ([first]) => first!.questionId);
  // In the order of the book, whenever they were answered.
  const answered = facts.questions
    .flatMap((chapter) => chapter.questions)
    .flatMap((question) =>
      (known.get(question.questionId) ?? []).map((answers) => ({
        question,
        assignmentId: answers[0]!.assignmentId,
        answers,
        confidence: readConfidence(answers),
      })),
    );
  return SECTIONS.map(({ id, text, confidence }) => {
    const own = answered.filter((one) => one.confidence === confidence);
    return {
      id,
      label: say(text),
      topics: [...groupBy(own, ({ question }) => question.pageId)].map(([pageId, ofPage]) => ({
        name: titleOf(pageId, facts),
        chapterTitle: chapterOf(pageId, facts),
        assignments: [...groupBy(ofPage, ({ assignmentId }) => assignmentId ?? '')].map(([key, ofOne]) => ({
          assignmentId: key || null,
          assignmentName: assignments.get(key) ?? say('practice'),
          questions: ofOne.map((one) => ({
            ...toReviewedQuestion({ ...one, number: 0 }, facts),
            // Its topic stands beside it.
            chapterTitle: undefined,
            questionId: one.question.questionId,
            status: one.confidence,
          })),
        })),
      })),
    };
  });
}

/** Puts the films and questions that help with the chosen topic beside it. */
export function addAssets(
  section: ReviewSection,
  { section: id, label, chapterTitle }: TopicSelection,
  assets: readonly StudyAsset[],
): ReviewSection {
  if (section.id !== id) return section;
  const topics = section.topics?.map((topic) =>
    typeof topic === 'object' && topic.name === label && topic.chapterTitle === chapterTitle
      ? { ...topic, assets }
      : topic,
  );
  return { ...section, topics };
}

/** A student's answers to each question of each assignment, the first answer first. */
export function groupAnswers({ attempts }: ClassFacts): Map<string, Attempt[]> {
  const ordered = attempts.toSorted((one, other) => (one.date < other.date ? -1 : 1));
  return groupBy(ordered, ({ assignmentId, questionId }) => `${assignmentId} ${questionId}`);
}

/** What the student has said last, else what the answers say. */
function readConfidence(answers: readonly Attempt[]): Confidence {
  const rated = answers.findLast(({ confidence }) => confidence);
  return rated?.confidence ?? BY_RESULT[stateOf(answers)];
}

function chapterOf(pageId: string, { contents }: ClassFacts): string {
  const chapter = contents.find((one) => coverageDuplicationUtils.collectLeafIds(one).includes(pageId));
  return chapter?.id === pageId ? '' : (chapter?.title ?? '');
}
