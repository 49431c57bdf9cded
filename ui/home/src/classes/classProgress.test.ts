import type { ClassFacts } from '@velmora/assignments/classes';
import { expect, test } from 'vitest';

import { countAssignment, countStudent } from './classProgress.ts';

const question = (questionId: string, pageId: string) => ({
  questionId,
  pageId,
  question_stem: '',
  options: [],
});
const attempt = (studentId: string, questionId: string, isCorrect: boolean, minute: number) => ({
  id: `${studentId}-${minute}`,
  studentId,
  assignmentId: 'one',
  questionId,
  optionId: '',
  isCorrect,
  date: `2026-01-01T10:0${minute}`,
});
const student = (id: string) => ({
  id,
  name: id,
  email: '',
  role: 'student',
  status: 'active',
  enrolledDate: '',
});

const FACTS: ClassFacts = {
  contents: [
    {
      id: 'c1',
      title: '1 Waves',
      type: 'chapter',
      children: [
        { id: 's1', title: '1.1 Strings' },
        { id: 's2', title: '1.2 Pipes' },
        { id: 's3', title: '1.3 Bells' },
      ],
    },
  ],
  // The chapter's own question is not assigned with its sections.
  questions: [
    {
      chapterId: 'c1',
      questions: [question('a', 's1'), question('b', 's2'), question('c', 's3'), question('d', 'c1')],
    },
  ],
  students: [student('Ada'), student('Ben'), student('Cleo')],
  assignments: [
    { id: 'one', title: 'One', date: '2026-01-02', textbookCoverage: { pages: ['s1', 's2', 'c1'] } },
    { id: 'two', title: 'Two', date: '2026-01-09', textbookCoverage: { sectionIds: ['s3'] } },
  ],
  reports: [],
  attempts: [
    attempt('Ada', 'a', true, 2),
    // Stored later, given earlier.
    attempt('Ada', 'a', false, 1),
    attempt('Ada', 'b', true, 3),
    attempt('Ben', 'a', false, 4),
    attempt('Cleo', 'a', false, 5),
  ],
};

test('counts a student by the first answers', () => {
  expect(countStudent('Ada', FACTS)).toEqual({
    assigned: 3,
    answered: 2,
    percent: 67,
    firstTry: 50,
    status: 'inprogress',
    topics: ['1.1 Strings'],
    topicIds: ['s1'],
  });
  expect(countStudent('Dora', FACTS)).toMatchObject({ percent: 0, firstTry: null, status: 'notstarted' });
});

test('counts a class by those who have finished, and names what many got wrong', () => {
  expect(countAssignment(FACTS.assignments[0]!, FACTS)).toMatchObject({
    finished: 1,
    status: 'inprogress',
    topics: ['1.1 Strings'],
  });
  expect(countAssignment(FACTS.assignments[1]!, FACTS)).toMatchObject({ finished: 0, status: 'notstarted' });
});
