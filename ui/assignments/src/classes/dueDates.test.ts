import { expect, test } from 'vitest';

import type { ClassSettings } from './classRecords.ts';
import { acceptedUntil } from './dueDates.ts';

const assignment = { id: '1', title: '', date: '2026-03-02', time: '18:00', timeZone: 'America/Chicago' };
const settings = (changes: Partial<ClassSettings>) => ({ allowLateWork: true, ...changes }) as ClassSettings;

test.each([
  { name: 'always without settings', settings: undefined, until: undefined },
  {
    name: 'until it is due',
    settings: settings({ allowLateWork: false }),
    until: '2026-03-03T00:00:00.000Z',
  },
  {
    name: 'a week longer, to the same time of day, though clocks change',
    settings: settings({ lateWorkDeadlineType: 'ONE_WEEK' }),
    until: '2026-03-09T23:00:00.000Z',
  },
  {
    name: 'until the course ends',
    settings: settings({ lateWorkDeadlineType: 'COURSE_END' }),
    until: undefined,
  },
  {
    name: 'always after a day that makes no sense',
    settings: settings({ lateWorkDeadlineType: 'CUSTOM', lateWorkCustomDate: 'soon' }),
    until: undefined,
  },
  {
    name: 'until the end of a day',
    settings: settings({
      lateWorkDeadlineType: 'CUSTOM',
      lateWorkCustomDate: '2026-03-05',
      courseTimeZone: 'Europe/Berlin',
    }),
    until: '2026-03-05T22:59:00.000Z',
  },
])('takes answers $name', ({ settings: rules, until }) => {
  expect(acceptedUntil(assignment, rules)?.toISOString()).toBe(until);
});
