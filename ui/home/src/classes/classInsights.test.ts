import type { Attempt, ClassFacts, ClassSettings } from '@velmora/assignments/classes';
import { expect, test } from 'vitest';

import { listItems } from './assignments/listItems.ts';
import {
  countStandings,
  listHardest,
  listDifficultTopics,
  studyAnswers,
  studyQuestions,
} from './classInsights.ts';
import { countAssignment } from './classProgress.ts';
import { toReviewSections } from './insights/reviewSections.ts';
import { SAMPLE_FACTS } from './sampleFacts.ts';

/** "q0" is asked in section "s0", "q1" in "s1"; the assignment is due at the end of the 2nd of February. */
function factsOf(
  ...answers: [student: string, question: string, option: string, day: string, more?: Partial<Attempt>][]
): ClassFacts {
  return {
    ...SAMPLE_FACTS,
    attempts: answers.map(([studentId, questionId, optionId, day, more], index) => ({
      id: String(index),
      studentId,
      assignmentId: 'one',
      questionId,
      optionId,
      isCorrect: optionId === 'right',
      date: `2026-02-${day}T10:00:00`,
      ...more,
    })),
  };
}

const CLASS = factsOf(
  ['0', 'q0', 'left', '01', { helpOpened: ['reading'] }],
  ['0', 'q0', 'right', '01'],
  ['0', 'q1', 'right', '01'],
  ['1', 'q0', 'left', '01'],
  // A second answer after the day changes nothing, the first answer to a question does.
  ['1', 'q0', 'right', '05'],
  ['1', 'q1', 'right', '05'],
  ['2', 'q0', 'up', '01'],
);
const one = CLASS.assignments[0]!;

test('tells who has finished in time', () => {
  expect(countStandings(one, CLASS)).toEqual({ onTime: 1, late: 1, inProgress: 1, notStarted: 0 });
  const strict = { ...CLASS, settings: { allowLateWork: false } as ClassSettings };
  expect(countStandings(one, strict)).toEqual({ onTime: 1, late: 0, inProgress: 2, notStarted: 0 });
  expect(countAssignment(one, strict).finished).toBe(1);
});

test('counts only those who are to answer', () => {
  const [first, second, third] = CLASS.students;
  const gone = { ...first!, id: 'gone', status: 'inactive' };
  const teaching = { ...first!, id: 'ta', role: 'ta' };
  // The answers of somebody who was taken out stay with the service.
  const [item] = listItems(
    { ...CLASS, students: [second!, third!, gone, teaching] },
    { completed: 'done', inprogress: 'begun', notstarted: 'open' },
  );
  const read = (segments: readonly { label: string; value: string | number }[] = []) =>
    segments.map(({ label, value }) => `${value} ${label}`);
  expect(read(item!.progressTooltipSegments)).toEqual(['1 done', '1 begun', '0 open']);
  expect(read(item!.progressSegments)).toEqual(['50 done', '50 begun']);
});

test('finds what was hard, and why', () => {
  const questions = studyQuestions(one, CLASS);
  expect(questions[0]).toMatchObject({
    answered: 3,
    rightAtFirst: 0,
    rightLater: 67,
    notYetRight: 33,
    help: { reading: 33 },
    commonMistake: 'left',
    struggling: ['0', '1', '2'],
  });
  expect(listHardest(questions).map(({ number }) => number)).toEqual([1]);
  expect(listDifficultTopics(questions, CLASS).map(({ pageId }) => pageId)).toEqual(
    countAssignment(one, CLASS).topicIds,
  );

  // A report brings up what nobody found hard.
  const reports = [{ questionId: 'q1', role: 'student' as const, reasons: ['unsafe'], comment: '' }];
  const reported = { ...CLASS, reports };
  const topics = listDifficultTopics(studyQuestions(one, reported), reported);
  expect(topics.map(({ pageId, reports: count }) => [pageId, count])).toEqual([
    ['s0', 0],
    ['s1', 1],
  ]);
});

test('tells a student by question, and sorts the answers by what was said of them, else by the result', () => {
  const own = factsOf(
    ['0', 'q0', 'left', '01'],
    ['0', 'q0', 'right', '02'],
    ['0', 'q1', 'right', '01', { confidence: 'needsreview' }],
    ['0', 'q2', 'right', '01', { assignmentId: null }],
  );
  expect(studyAnswers('0', one, own).map(({ state }) => state)).toEqual(['later', 'right']);
  const sections = toReviewSections(own, (id) => id);
  const found = sections.map(({ id, topics = [] }) => [
    id,
    topics.map((topic) =>
      typeof topic === 'string' ? topic : [topic.name, topic.assignments?.[0]?.assignmentName],
    ),
  ]);
  expect(found).toEqual([
    ['Needs review', [['1.2 Pipes', 'Strings and pipes']]],
    ['Okay', [['1.1 Strings', 'Strings and pipes']]],
    ['Great', [['1.3 Bells', 'practice']]],
  ]);
  const backwards = factsOf(['0', 'q1', 'right', '01'], ['0', 'q0', 'right', '02']);
  expect(toReviewSections(backwards, (id) => id)[2]!.topics).toMatchObject([
    { name: '1.1 Strings' },
    { name: '1.2 Pipes' },
  ]);

  // What has the same name in a chapter can't be told apart: it is one topic, with the questions of all.
  const contents = SAMPLE_FACTS.contents.map((chapter) => ({
    ...chapter,
    children: chapter.children?.map((page) => ({ ...page, title: 'Exercises' })),
  }));
  expect(toReviewSections({ ...backwards, contents }, (id) => id)[2]!.topics).toMatchObject([
    { name: 'Exercises', assignments: [{ questions: [{ questionId: 'q0' }, { questionId: 'q1' }] }] },
  ]);
});
