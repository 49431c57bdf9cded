import { types } from 'mobx-state-tree';
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';

import { storeRegistry } from '../../platform/stores/pageStores.ts';
import { CommonUtils } from '../commonUtils.ts';
import { HOME_STORES } from '../home/homeStores.ts';

const texts: Record<string, string> = {
  'dalvo.home.progressCompletedOnTimeLabel': 'On time',
  'dalvo.home.progressInProgressLabel': 'Begun',
  'dalvo.home.NotAttemptedLabel': 'Not attempted',
  'dalvo.home.progressCompletedPastDueLabel': 'Late',
};

beforeAll(() => {
  for (const descriptor of HOME_STORES) storeRegistry.register(descriptor);
  const Languages = types.model().views(() => ({ getMessage: (id: string) => texts[id] ?? id }));
  storeRegistry.register({ name: 'languages', spec: Languages, initialState: {} });
});
beforeEach(() => {
  vi.stubEnv('TZ', 'America/New_York');
  vi.useFakeTimers({ now: new Date('2026-01-15T12:00:00Z'), toFake: ['Date'] });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
});

describe('a due date', () => {
  test.each([
    [{ dueDate: '2026-03-05', date: '2026-01-01', time: '09:05' }, 'Mar 05, 2026 9:05 AM EST'],
    [{ dateDue: '2026-03-05T03:00:00Z', time: '09:05' }, 'Mar 04, 2026 10:00 PM EST'],
    [{ date: '2026-12-31' }, 'Dec 31, 2026 11:59 PM EST'],
    [{ date: '2026-12-31', time: 'noon' }, 'Dec 31, 2026'],
    [{ date: 'soon' }, ''],
    [{ time: '09:05' }, ''],
  ])('of %o reads "%s"', (assignment, text) => {
    expect(CommonUtils.formatAssignmentDueDate(assignment)).toBe(text);
  });

  test('is today without one', () => {
    expect(CommonUtils.formatDate()).toBe('Jan 15, 2026');
  });
});

test.each([
  ['2026-03-05T05:05:00Z', 'Mar 05, 2026 @ 12:05 am'],
  ['2026-03-05T17:30:00Z', 'Mar 05, 2026 @ 12:30 pm'],
  [new Date('2026-03-06T02:07:00Z'), 'Mar 05, 2026 @ 09:07 pm'],
  ['Fri, 06 Mar 2026 02:07:00 GMT', 'Mar 05, 2026 @ 09:07 pm'],
  ['soon', null],
  [null, null],
])('shows the local time of %j as %j', (value, text) => {
  expect(CommonUtils.formatLocalDateTime(value)).toBe(text);
});

test('warns of a date that cannot be read', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const error = new Error('gone');
  const unreadable = {
    valueOf() {
      throw error;
    },
  };
  expect(CommonUtils.formatLocalDateTime(unreadable as never)).toBeNull();
  expect(warn.mock.calls).toEqual([['Error formatting local datetime:', error]]);
});

describe('the progress of a student', () => {
  test.each([
    {
      progress: { status: 'IN_PROGRESS', questionsAttempted: 3, questionsAssigned: 10 },
      shown: { comprehension: 'Begun 3/10', status: 'In progress', showTooltip: false },
    },
    {
      progress: { status: 'COMPLETED' },
      shown: { comprehension: 'On time 0/0', status: 'Completed', showTooltip: true },
    },
    {
      progress: { status: 'EXCUSED', questionsAssigned: 4 },
      shown: { comprehension: '0/4', status: undefined, showTooltip: false },
    },
  ])('$progress.status', ({ progress, shown }) => {
    expect(CommonUtils.getComprehensionData(progress)).toEqual({ ...shown, showIcon: false });
  });

  test('is not told without a status', () => {
    expect(CommonUtils.getComprehensionData({ questionsAssigned: 4 })).toBeNull();
  });
});

test.each([
  { onTime: 2, late: undefined, status: 'Completed', values: [2, 0] },
  { onTime: 0, late: 3, status: 'COMPLETED_LATE', values: [0, 3] },
  { onTime: 0, late: 0, status: 'Completed', values: undefined },
  { onTime: 2, late: 3, status: 'In progress', values: undefined },
])('the tooltip of $status with $onTime and $late counts $values', ({ onTime, late, status, values }) => {
  const segments = CommonUtils.getTooltipSegments(onTime, late, status);
  expect(segments?.map(({ value }) => value)).toEqual(values);
  expect(segments?.map(({ label, color }) => [label, color])).toEqual(
    values && [
      ['On time', '#006632'],
      ['Late', '#045caf'],
    ],
  );
});

test("finds the assessment of an assignment's question", () => {
  storeRegistry
    .getStore('assignment')!
    .setAssignments([
      { assignmentId: 'a1' },
      { assignmentId: 'a2', mcqs: [{ questionId: 'q1' }, { questionId: 'q2', assessmentId: 's2' }] },
    ]);
  const find = CommonUtils.getAssessmentId;
  expect(find('a2', 'q2')).toBe('s2');
  expect([find('a2', 'q1'), find('a1', 'q2'), find('a3', 'q2'), find('a2')]).toEqual([
    null,
    null,
    null,
    null,
  ]);
});

test.each([
  [
    ['1.10', '1.9', '1', '1.0.1', '2'],
    ['1', '1.0.1', '1.9', '1.10', '2'],
  ],
  [
    ['1.0', '1', 'B', 'A'],
    ['1.0', '1', 'B', 'A'],
  ],
  [null, []],
])('puts the sections %j into the order %j', (sections, sorted) => {
  expect(CommonUtils.semanticSorting(sections)).toEqual(sorted);
});
