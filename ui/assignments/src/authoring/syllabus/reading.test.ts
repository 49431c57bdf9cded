import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import type { TocNode } from '../../foundation/contents/tocNode.ts';
import { checkReading } from './checkReading.ts';
import { readReading } from './readReading.ts';

beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 7, 20), toFake: ['Date'] }));
afterEach(() => void vi.useRealTimers());

const chapter = (number: number): TocNode => ({
  id: `c${number}`,
  title: `${number} Chapter`,
  type: 'chapter',
  children: [1, 2].map((part) => ({ id: `s${number}${part}`, title: `${number}.${part} Part` })),
});
const CONTENTS: TocNode[] = [{ id: 'cover', title: 'Cover', type: 'chapter' }, ...[1, 2, 3, 4].map(chapter)];
const COURSE = { courseStartDate: '2026-08-24', courseEndDate: '2027-01-15T00:00:00' };

const entry = (title: string, date: string, ...nums: (number | string)[]) => ({
  type: 'reading',
  title,
  date,
  textbookCoverage: { chapters: nums.map((num) => ({ num })) },
});

test('finds the chapters that a syllabus names by number, and says what is wrong with its entries', () => {
  const schedule = [
    entry('Good', '2026-09-07', 1),
    { ...entry('Exam', '2026-09-14', 1), type: 'exam' },
    entry('Undated', '', 2),
    entry('Beyond the book', '2026-09-21', 9),
    entry('Again', '2026-09-28', 1),
    entry('Partly again', '2026-10-05', 2, '3.1'),
    entry('Last year', '2025-10-12', '3.2'),
    entry('After new year', '2026-01-10', '4.2'),
  ];
  const { rows, repeated } = checkReading(readReading({ data: { schedule } }, CONTENTS), {
    tocData: CONTENTS,
    chapterMcqMapping: [1, 2, 3, 4].map((number) => ({
      chapterId: `c${number}`,
      questions: [{ pageId: `s${number}1` }, { pageId: `s${number}2` }],
    })),
    assignments: [{ title: 'Assigned', textbookCoverage: { pages: ['s41'] } }],
    course: COURSE,
  });
  expect(
    rows.map((row) => [
      row.title,
      row.date,
      row.dateNormalizationAction ?? row.coverageDedupeAction ?? row.validationErrors[0]?.type,
    ]),
  ).toEqual([
    ['Good', '2026-09-07', undefined],
    ['Undated', '', 'MANUAL_ENTRY_REQUIRED'],
    ['Beyond the book', '2026-09-21', 'NO_CHAPTERS'],
    ['Partly again', '2026-10-05', 'COVERAGE_ADJUSTED'],
    ['Last year', '2026-10-12', 'YEAR_ADJUSTED'],
    ['After new year', '2027-01-10', 'YEAR_ADJUSTED'],
  ]);
  expect(repeated).toBe(1);
});

test.each([
  { book: 'numbers before titles', titles: ['Cover', '1 Ropes', '2 Pipes'] },
  { book: 'numbers with a dot', titles: ['Cover', '1. Ropes', '2. Pipes'] },
  { book: 'numbers in words', titles: ['Part 2: All of it', 'Chapter 1: Ropes', 'Kapitel 2. Pipes'] },
  { book: 'no numbers', titles: ['Cover', 'Ropes', 'Pipes'] },
])('finds chapters in a book with $book', ({ titles }) => {
  const contents = titles.map((title, index) => ({
    id: title,
    title,
    type: 'chapter',
    children: index === 0 ? [] : [{ id: `Part of ${title}`, title: 'A beginning' }],
  }));
  const [reading] = readReading({ data: { schedule: [entry('Second', '', 2)] } }, contents);
  expect(reading!.textbookCoverage.pages).toEqual([`Part of ${titles[2]}`, titles[2]]);
});

test('reads an answer with damaged entries', () => {
  const schedule = [
    null,
    { type: 'reading', title: null, textbookCoverage: { chapters: [null, { num: 1 }] } },
  ];
  expect(readReading({ data: { schedule } } as never, CONTENTS)).toMatchObject([
    { title: '', date: '', textbookCoverage: { pages: ['s11', 's12', 'c1'] } },
  ]);
  expect(readReading({ data: { schedule: 'none' } } as never, CONTENTS)).toEqual([]);
});
