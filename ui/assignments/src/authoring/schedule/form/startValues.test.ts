import { afterEach, expect, test, vi } from 'vitest';

import { buildQuickScheduleAssignments } from '../../../foundation/schedule/quickSchedule.ts';
import { toStartValues } from './startValues.ts';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

test.each([
  { zone: 'America/Los_Angeles', now: '2025-09-02T03:30:00Z', time: 'in the evening' },
  { zone: 'Pacific/Auckland', now: '2025-08-31T19:30:00Z', time: 'in the morning' },
])('a schedule begins today $time in $zone', ({ zone, now }) => {
  vi.stubEnv('TZ', zone);
  vi.useFakeTimers({ now: new Date(now), toFake: ['Date'] });
  const values = toStartValues({ dueDays: ['M'], endDate: '2025-09-08' }, [], {});
  expect(values.startDate).toBe('2025-09-01');
  const days = buildQuickScheduleAssignments(values).map(({ date }) => date);
  expect(days).toEqual(['2025-09-01', '2025-09-08']);
  // As another form may have kept it.
  expect(toStartValues({ startDate: now }, [], {}).startDate).toBe('2025-09-01');
});
