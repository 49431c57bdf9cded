import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { buildQuickScheduleAssignments } from './quickSchedule.ts';
import { buildEndDateRule, buildStartDateRule, hasQuickScheduleSlots } from './scheduleRules.ts';

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2025, 7, 1, 12), toFake: ['Date'] });
});
afterEach(() => {
  vi.useRealTimers();
});

test('makes a slot for each chosen weekday, the last day included', () => {
  const values = {
    dueDays: ['M', 'W', '?'],
    dueTime: '23:59',
    startDate: '2025-09-01',
    endDate: '2025-09-10',
  };
  const slots = buildQuickScheduleAssignments(values);
  expect(slots.map(({ id, title, date }) => [id, title, date])).toEqual([
    ['assignment-qs-1', 'Assignment 1', '2025-09-01'],
    ['assignment-qs-2', 'Assignment 2', '2025-09-03'],
    ['assignment-qs-3', 'Assignment 3', '2025-09-08'],
    ['assignment-qs-4', 'Assignment 4', '2025-09-10'],
  ]);
  expect(buildQuickScheduleAssignments({ ...values, endDate: '2025-08-01' })).toEqual([]);
  expect(buildQuickScheduleAssignments({ ...values, dueDays: ['?'] })).toEqual([]);
});

test('knows by the local day whether a schedule has any', () => {
  const friday = new Date(2025, 8, 5, 23, 30).toISOString();
  expect(hasQuickScheduleSlots({ dueDays: ['F'], startDate: friday, endDate: friday })).toBe(true);
  expect(hasQuickScheduleSlots({ dueDays: ['S'], startDate: friday, endDate: friday })).toBe(false);
  expect(hasQuickScheduleSlots({ dueDays: ['S'], startDate: friday })).toBe(true);
});

const COURSE = { courseStartDate: '2025-08-25T00:00:00', courseEndDate: '2025-12-12' };

test.each([
  { name: 'the day after the first', build: buildStartDateRule, day: '2025-08-26', isValid: true },
  { name: 'the first day', build: buildStartDateRule, day: '2025-08-25', isValid: false },
  { name: 'two days before the end', build: buildStartDateRule, day: '2025-12-10', isValid: true },
  { name: 'one day before the end', build: buildStartDateRule, day: '2025-12-11', isValid: false },
  { name: 'an end one day before', build: buildEndDateRule, day: '2025-12-11', isValid: true },
  { name: 'an end on the last day', build: buildEndDateRule, day: '2025-12-12', isValid: false },
  { name: 'no date yet', build: buildStartDateRule, day: '', isValid: true },
])('a course bounds its schedule: $name', ({ build, day, isValid }) => {
  expect(build(COURSE, 'Out of range')(day)).toBe(isValid || 'Out of range');
  expect(build({})(day)).toBe(true);
});
