import { describe, expect, test } from 'vitest';

import type { CoveringAssignment, TextbookCoverage } from './coverage.ts';
import { coverageDuplicationUtils } from './coverageDuplicationUtils.ts';
import { createTextbookCoverage, rehydrateSelectedNodesFromCoverage } from './selection.ts';
import { toNodeId, type TocNode } from './tocNode.ts';

const { dedupeAssignmentSectionIds, getTabularData, validateAssignmentChapters } = coverageDuplicationUtils;

const BOOK: TocNode[] = [1, 2, 3].map((chapter) => ({
  id: `c${chapter}`,
  title: `${chapter} Chapter`,
  type: 'chapter',
  children: [1, 2, 3].map((section) => ({
    id: `s${chapter}${section}`,
    title: `${chapter}.${section} Section`,
    type: 'section',
  })),
}));

const covering = (title: string, ...ids: string[]): CoveringAssignment => ({
  title,
  textbookCoverage: createTextbookCoverage(ids, BOOK),
});
const whole = (title: string, chapterId: string): CoveringAssignment => ({
  title,
  textbookCoverage: { chapters: [{ chapterId }] },
});
const pagesOf = ({ textbookCoverage }: CoveringAssignment) =>
  (textbookCoverage?.pages ?? []).map(toNodeId).filter((id) => id.startsWith('s'));

describe('coverage of several assignments', () => {
  test('leaves the parts of one chapter to the weeks that name them', () => {
    const weeks = [covering('Week 1', 's11'), covering('Week 2', 's12')];
    expect(validateAssignmentChapters(weeks, BOOK)).toEqual(weeks);
  });

  test('takes from a row what an earlier one has, and marks it', () => {
    const [, second, third] = validateAssignmentChapters(
      [covering('A', 's11', 's12'), covering('B', 's12', 's13'), covering('C', 's21')],
      BOOK,
    );
    expect(pagesOf(second!)).toEqual(['s13']);
    expect(second).toMatchObject({
      coverageDedupeAction: 'COVERAGE_ADJUSTED',
      textbookCoverage: { chapters: [{ chapterId: 'c1', selectedNodeId: 's13' }] },
    });
    expect(third).not.toHaveProperty('coverageDedupeAction');
  });

  test.each([
    { name: 'a whole chapter twice', rows: [whole('A', 'c3'), whole('B', 'c3')] },
    { name: 'a chapter of which a section is taken', rows: [covering('A', 's32'), whole('B', 'c3')] },
    {
      name: 'a chapter stored with all its pages',
      rows: [covering('A', 's32'), covering('B', 'c3', 's31', 's32', 's33')],
    },
    { name: 'a section twice', rows: [covering('A', 's32'), covering('B', 's32')] },
    {
      name: 'a section of a taken chapter',
      rows: [whole('A', 'c3'), { title: 'B', textbookCoverage: { sectionIds: ['s31'], sections: ['3.1'] } }],
    },
  ])('leaves nothing of $name', ({ rows }) => {
    expect(validateAssignmentChapters(rows, BOOK)).toMatchObject([{ title: 'A' }]);
    expect(dedupeAssignmentSectionIds(rows, true, BOOK)).toMatchObject([
      { title: 'A' },
      { title: 'B', textbookCoverage: { chapters: [], sectionIds: [], pages: [], sections: [] } },
    ]);
  });

  test('keeps a row without content only for its title', () => {
    const textbookCoverage: TextbookCoverage = { sections: ['4.1'] };
    const rows = [{ title: 'Exam', textbookCoverage }, { textbookCoverage }, { title: '' }];
    expect(validateAssignmentChapters(rows, BOOK)).toEqual([rows[0]]);
  });
});

test('the assignments of a syllabus keep their own content when an entry between them is dropped', () => {
  const schedule = [covering('A', 's11'), covering('Again', 's11'), covering('B', 's12')];
  const assignments = ['A', 'Again', 'B'].map((title) => ({ title }));
  const data = coverageDuplicationUtils.applyCoverageDedupeToSyllabusData(
    { syllabusInfo: { data: { schedule }, assignments } },
    BOOK,
  );
  expect(data.syllabusInfo.data.schedule).toEqual([schedule[0], schedule[2]]);
  expect(data.syllabusInfo.assignments.map(pagesOf)).toEqual([['s11'], [], ['s12']]);
});

test('a stored selection comes back whole', () => {
  const coverage = createTextbookCoverage(['s21', 's23'], BOOK);
  expect(coverage).toMatchObject({
    chapters: [{ chapterId: 'c2', num: 2, id: 's21' }],
    sections: ['2.1', '2.3'],
  });
  const nodes = rehydrateSelectedNodesFromCoverage(coverage, BOOK, { preferPages: true });
  expect(nodes.map(({ id }) => id)).toEqual(['s21', 's23', 'c2']);
});

test.each([
  {
    name: 'the chapter when all of it is covered',
    coverage: createTextbookCoverage(['s11', 's12', 's13'], BOOK),
    chapters: ['1'],
  },
  {
    name: 'its sections otherwise',
    coverage: createTextbookCoverage(['s13', 's11'], BOOK),
    chapters: ['1.1', '1.3'],
  },
  { name: 'sections by their ids', coverage: { sectionIds: ['s12', 's21'] }, chapters: ['1.2', '2.1'] },
  {
    name: 'sections with the nodes above them among the pages',
    coverage: { sectionIds: ['s12'], pages: ['s12', 'c1'] },
    chapters: ['1.2'],
  },
  {
    name: 'stored titles of an unknown book',
    coverage: { chapters: [{ id: 'x', title: '7: Heat' }] },
    chapters: ['7'],
  },
])('a table shows $name', ({ coverage, chapters }) => {
  expect(getTabularData([{ textbookCoverage: coverage }], BOOK)).toMatchObject([{ chapters }]);
});
