import { afterEach, expect, test, vi } from 'vitest';

import { buildFormRules } from './formRules.ts';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

test.each([
  { here: 'America/Los_Angeles', now: '2027-01-01T04:30:00Z', message: undefined },
  { here: 'Pacific/Auckland', now: '2026-12-31T20:00:00Z', message: undefined },
  { here: 'Pacific/Auckland', now: '2027-01-01T08:00:00Z', message: 'Due date and time is in the past' },
])('New Year’s Eve in Los Angeles, seen from $here at $now: $message', async ({ here, now, message }) => {
  vi.stubEnv('TZ', here);
  vi.useFakeTimers({ now: new Date(now), toFake: ['Date'] });
  const check = buildFormRules({
    mode: 'edit',
    nodes: [],
    questionCounts: [],
    isTitleGenerating: false,
    timeZoneMessage: 'Choose one',
  });
  const values = { dueDate: '2026-12-31', dueTime: '23:59', chapters: [], assignmentName: '' };
  const { errors } = await check({ ...values, timeZone: 'America/Los_Angeles' }, undefined, {} as never);
  expect(errors.dueDate?.message).toBe(message);
});
