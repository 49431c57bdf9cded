import { type Attempt, type ClassFacts, type Confidence, findPath } from '@velmora/assignments/classes';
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
  // Pages of one name, such as the exercises of each section, are one topic of their chapter.
  const topicOf = (pageId: string) => `${titleOf(pageId, facts)}\n${chapterOf(pageId, facts)}`;
  return SECTIONS.map(({ id, text, confidence }) => {
    const own = answered.filter((one) => one.confidence === confidence);
    return {
      id,
      label: say(text),
      topics: [...groupBy(own, ({ question }) => topicOf(question.pageId)).values()].map((ofTopic) => ({
        name: titleOf(ofTopic[0]!.question.pageId, facts),
        chapterTitle: chapterOf(ofTopic[0]!.question.pageId, facts),
        assignments: [...groupBy(ofTopic, ({ assignmentId }) => assignmentId ?? '')].map(([key, ofOne]) => ({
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

/** The title of the chapter above a page. */
export function chapterOf(pageId: string, { contents }: ClassFacts): string {
  return findPath(contents, pageId).slice(1).at(-1)?.title ?? '';
}
