import type { ClassFacts } from '@velmora/assignments/classes';

const SECTIONS = ['1.1 Strings', '1.2 Pipes', '1.3 Bells'];

/** A small class for looking at: two students have answered, one has not. */
export const SAMPLE_FACTS: ClassFacts = {
  contents: [
    {
      id: 'c1',
      title: '1 Making music',
      type: 'chapter',
      children: SECTIONS.map((title, index) => ({ id: `s${index}`, title, type: 'section' })),
    },
  ],
  questions: [
    {
      chapterId: 'c1',
      questions: SECTIONS.map((title, index) => ({
        questionId: `q${index}`,
        pageId: `s${index}`,
        question_stem: title,
        options: [],
      })),
    },
  ],
  students: ['Amara Osei', 'Anton Berger', 'Beatriz Costa'].map((name, index) => ({
    id: String(index),
    name,
    email: `${name.toLowerCase().replace(' ', '.')}@northfield.example`,
    role: 'student',
    status: 'active',
    enrolledDate: '2026-01-12',
  })),
  assignments: [
    { id: 'one', title: 'Strings and pipes', date: '2026-02-02', textbookCoverage: { pages: ['s0', 's1'] } },
    { id: 'two', title: 'Bells', date: '2126-02-09', textbookCoverage: { pages: ['s2'] } },
  ],
  reports: [],
  attempts: [
    ['0', 'q0', true],
    ['0', 'q1', false],
    ['1', 'q0', false],
  ].map(([studentId, questionId, isCorrect], minute) => ({
    id: String(minute),
    studentId: String(studentId),
    questionId: String(questionId),
    isCorrect: Boolean(isCorrect),
    assignmentId: 'one',
    optionId: '',
    date: `2026-01-20T10:0${minute}`,
  })),
};
