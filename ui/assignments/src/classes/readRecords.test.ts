import { expect, test } from 'vitest';

import { readClass, readQuestions } from './readRecords.ts';

test('keeps a class whose records are damaged, with what can be used of them', () => {
  const damaged = {
    settings: 'none',
    students: [null, { name: 'Nobody' }, { id: 7, name: null, role: {}, status: 1 }],
    assignments: [
      {
        id: 'one',
        title: 3,
        date: null,
        time: null,
        textbookCoverage: { pages: ['s1', null, {}], sectionIds: 's1' },
      },
      { id: 'two', title: 'Two', date: '2026-03-09', textbookCoverage: [] },
    ],
    attempts: [[], { id: 'a', studentId: 7, assignmentId: null, helpOpened: null }],
    reports: [{ questionId: 'q', reasons: 'wrong' }],
  };
  expect(readClass(damaged)).toEqual({
    settings: undefined,
    students: [{ id: '7', name: '7', email: '', role: '', status: '1', enrolledDate: '' }],
    assignments: [
      { id: 'one', title: '3', date: '', textbookCoverage: { chapters: [], pages: ['s1'], sectionIds: [] } },
      { id: 'two', title: 'Two', date: '2026-03-09' },
    ],
    attempts: [{ id: 'a', studentId: '7', questionId: '', date: '', assignmentId: null, helpOpened: [] }],
    reports: [{ questionId: 'q', reasons: [], comment: '' }],
  });
  expect(
    readQuestions([
      { chapterId: 'c' },
      { chapterId: 'd', questions: [{ questionId: 'q', explanation: {} }, 5] },
      { chapterId: 'e', questions: [{ questionId: 'q', question_stem: 'again' }] },
    ]),
  ).toEqual([
    { chapterId: 'c', questions: [] },
    { chapterId: 'd', questions: [{ questionId: 'q', pageId: '', question_stem: '', options: [] }] },
    { chapterId: 'e', questions: [] },
  ]);
});
