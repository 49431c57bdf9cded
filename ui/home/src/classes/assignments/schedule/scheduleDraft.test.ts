import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { listPassedDays } from './scheduleDraft.ts';

beforeEach(() => void vi.useFakeTimers({ now: new Date('2027-01-01T02:00:00Z'), toFake: ['Date'] }));
afterEach(() => void vi.useRealTimers());

test.each([
  { startDate: '2026-12-31', dueTime: '08:00', timeZone: 'America/New_York', days: ['2026-12-31'] },
  { startDate: '2026-12-31', dueTime: '23:59', timeZone: 'America/New_York', days: [] },
  {
    startDate: '2026-12-30',
    dueTime: '01:00',
    timeZone: 'UTC',
    days: ['2026-12-30', '2026-12-31', '2027-01-01'],
  },
  { startDate: '', dueTime: '', timeZone: '', days: [] },
])('from $startDate at $dueTime in $timeZone it is too late on $days', ({ days, ...values }) => {
  expect(listPassedDays({ ...values, dueDays: [], endDate: '' })).toEqual(days);
});
