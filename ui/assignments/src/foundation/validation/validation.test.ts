import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';

import { createTextbookCoverage } from '../contents/selection.ts';
import type { TocNode } from '../contents/tocNode.ts';
import { buildAssignmentNameRule, buildContentSelectionRule } from './forms.ts';
import { getSelectedNodesForAssignment } from './storedSelection.ts';
import { validationUtils } from './validationUtils.ts';

const BOOK: TocNode[] = [
  {
    id: 'c1',
    title: '1 Waves',
    type: 'chapter',
    children: [
      { id: 's11', title: '1.1 Strings' },
      { id: 's12', title: '1.2: Pipes' },
    ],
  },
];
const QUESTIONS = [{ chapterId: 'c1', questions: [{ pageId: 's11' }] }];
const TITLES = {
  titleRequired: 'Name it',
  titleTooLong: 'Too long',
  titleInvalidChar: 'Strange sign',
  titleDuplicate: 'Taken',
  maxLength: 8,
  supportedCharRegex: '[^\\p{L}\\d ]',
};

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2025, 8, 10, 12), toFake: ['Date'] });
});
afterEach(() => {
  vi.useRealTimers();
});

test.each([
  { name: 'today, without a time', date: '2025-09-10', type: undefined },
  { name: 'today, a minute ago', date: '2025-09-10', time: '11:59', type: 'PAST_DUE_DATE' },
  { name: 'today, later', date: '2025-09-10', time: '12:01 PM', type: undefined },
  { name: 'yesterday', date: '2025-09-09', type: 'PAST_DUE_DATE' },
  { name: 'no date', date: '', type: 'NO_DATE' },
  { name: 'an unreadable date', date: 'someday', type: 'INVALID_DATE' },
  { name: 'an unreadable time', date: '2025-09-11', time: 'noon', type: 'INVALID_DATE' },
])('a due date: $name', ({ date, time, type }) => {
  expect(validationUtils.validateDate(date, time)?.type).toBe(type);
});

test.each([
  { title: '  ', type: 'TITLE_REQUIRED' },
  { title: 'Waves & pipes', type: 'TITLE_TOO_LONG' },
  { title: 'Waves!', type: 'TITLE_INVALID_CHAR' },
  { title: ' WAVES ', type: 'TITLE_DUPLICATE' },
  { title: 'Pipes', type: undefined },
])('a title: "$title"', ({ title, type }) => {
  expect(validationUtils.validateAssignmentTitle(title, ['Waves'], TITLES)?.type).toBe(type);
});

test.each([
  { pattern: String.raw`[^\w\']`, type: 'TITLE_INVALID_CHAR' },
  { pattern: '[', type: undefined },
])('a title is checked by $pattern', ({ pattern, type }) => {
  const config = { ...TITLES, supportedCharRegex: pattern };
  expect(validationUtils.validateAssignmentTitle('Waves!', [], config)?.type).toBe(type);
});

describe('content', () => {
  const rule = (mapping?: typeof QUESTIONS) =>
    buildContentSelectionRule({ tocData: BOOK, chapterMcqMapping: mapping, readField: () => '' });

  test('needs pages of the book with questions', () => {
    expect(rule(QUESTIONS)([])).toBe('No properly mapped chapters');
    expect(rule(QUESTIONS)(['elsewhere'])).toBe('No properly mapped chapters');
    expect(rule(QUESTIONS)(['s12'])).toBe('Selected chapters have no questions');
    expect(rule(QUESTIONS)(['s11'])).toBe(true);
    expect(rule()(['s12'])).toBe(true);
    expect(
      validationUtils.validateAssignmentForm({ date: '2025-09-11', chapters: ['s11'] }, BOOK),
    ).toMatchObject({
      hasNoQuestions: true,
      isValid: false,
    });
  });

  test.each([
    {
      name: 'its coverage',
      stored: { textbookCoverage: createTextbookCoverage(['s12'], BOOK) },
      ids: ['s12', 'c1'],
    },
    {
      name: 'older section numbers',
      stored: { contentCovered: [{ sectionNumber: '1.2' }, { sectionNumber: 'x' }] },
      ids: ['s12'],
    },
  ])('of a stored assignment is read from $name', ({ stored, ids }) => {
    expect(getSelectedNodesForAssignment(stored, BOOK).map(({ id }) => id)).toEqual(ids);
  });
});

test('a new assignment is asked for its name once it has content', () => {
  const build = (state: object) => buildAssignmentNameRule({ titleValidationConfig: TITLES, ...state });
  expect(build({})('')).toBe(true);
  expect(build({ hasContent: true, isTitleGenerating: true })('')).toBe(true);
  expect(build({ hasContent: true })('')).toBe('Name it');
  expect(build({ mode: 'edit' })('')).toBe('Name it');
  expect(build({ mode: 'edit', showAssignmentNameField: false })('')).toBe(true);
});

test('tells what is wrong in the schedule of a syllabus', () => {
  const schedule = [
    {
      title: 'Week 1',
      date: '2025-09-12',
      time: '5:00 p.m.',
      textbookCoverage: createTextbookCoverage(['s11'], BOOK),
    },
    {
      title: 'Week 2',
      date: '2025-09-19',
      time: 'late',
      textbookCoverage: { chapters: [{ chapterId: 'c9' }] },
    },
  ];
  const { validatedAssignments, validationResult, dateNormalizationSummary } =
    validationUtils.processScheduleAfterUpload({
      schedule,
      tocData: BOOK,
      syllabusDateCallbacks: {
        normalizeResponseDates: ({ assignments }) => ({
          schedule: assignments.map((entry) => ({ ...entry, dateNormalizationAction: 'YEAR_ADJUSTED' })),
          dateNormalizationSummary: '2 dates',
        }),
      },
    });
  expect(validatedAssignments).toMatchObject([
    { title: 'Week 1', time: '17:00', isValid: true, validationErrors: [] },
    { title: 'Week 2', time: '', isValid: false, validationErrors: [{ type: 'NO_CHAPTERS' }] },
  ]);
  expect(validationResult).toMatchObject({ isValid: false, invalidCount: 1, totalCount: 2 });
  expect(dateNormalizationSummary).toBe('2 dates');

  const texts = { unassignedCoverageStatus: 'No content', dateNormalizationYearAdjustedStatus: 'New year' };
  const statuses = validatedAssignments.map((entry) =>
    validationUtils.getAssignmentRowStatus(entry, texts, entry.validationErrors),
  );
  expect(statuses).toEqual([
    { icon: 'info', message: 'New year' },
    { icon: 'warning', message: 'No content' },
  ]);
});
