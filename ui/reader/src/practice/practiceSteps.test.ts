import { expect, test } from 'vitest';

import { findNextSection, listSteps, type PracticeFacts } from './practiceSteps.ts';

const NOW = new Date('2026-03-02T12:00:00Z');
const section = (id: string, ...children: PracticeFacts['contents']) => ({
  id,
  title: id,
  type: 'section',
  children,
});
const ask = (questionId: string) => ({
  questionId,
  pageId: questionId.slice(0, -1),
  question_stem: '',
  options: [],
});
const assign = (id: string, date: string, ...pages: string[]) => ({
  id,
  title: id,
  date,
  textbookCoverage: { pages },
});

const FACTS: PracticeFacts = {
  contents: [section('1', section('1.1'), section('1.2')), section('2', section('2.1'), section('2.2'))],
  questions: [
    { chapterId: '1', questions: [ask('1.1a'), ask('1.1b'), ask('1.2a')] },
    { chapterId: '2', questions: [ask('2.1a')] },
  ],
  classes: [
    {
      courseId: 'c',
      bookId: 'b',
      assignments: [assign('late', '2026-02-01', '1.1', '1.2'), assign('next', '2026-03-09', '1.2', '2.1')],
    },
  ],
};
const keysOf = (sectionId: string, wantedId?: string) =>
  listSteps(sectionId, FACTS, wantedId, NOW).map(({ key }) => key);

test('asks what is due next first, each question once', () => {
  expect(keysOf('1')).toEqual(['next 1.2a', 'end next', 'late 1.1a', 'late 1.1b', 'end late']);
  expect(keysOf('1', 'late')).toEqual(['late 1.1a', 'late 1.1b', 'late 1.2a', 'end late']);
  expect(keysOf('2.2')).toEqual([]);
});

test('knows whether the last question of an assignment was among them', () => {
  const ends = listSteps('1.2', FACTS, undefined, NOW).filter((step) => step.kind === 'end');
  expect(ends.map(({ isLast }) => isLast)).toEqual([false]);
});

test.each([
  { name: 'to assigned work that is open', isOpen: true, from: '2.2', next: '1.2' },
  { name: 'to the next questions', isOpen: false, from: '1.1', next: '1.2' },
  { name: 'back to the first at the end', isOpen: false, from: '2.2', next: '1.1' },
])('leads on $name', ({ isOpen, from, next }) => {
  expect(findNextSection(from, FACTS, undefined, NOW, () => isOpen)).toBe(next);
});
