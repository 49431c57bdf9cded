import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { keepAsking } from './keepAsking.ts';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

test('asks again, ever more seldom, until there is an answer or nobody wants it', async () => {
  const ask = vi.fn<() => Promise<string>>().mockRejectedValue(new Error('busy'));
  const take = vi.fn<(answer: string) => void>();
  const report = vi.fn<(error: unknown) => void>();
  const stop = keepAsking(ask, take, report);
  await vi.advanceTimersByTimeAsync(14_999);
  expect(ask).toHaveBeenCalledTimes(2);
  ask.mockResolvedValue('there');
  await vi.advanceTimersByTimeAsync(60_000);
  expect([ask, take, report].map((one) => one.mock.calls.length)).toEqual([3, 1, 2]);
  stop();

  ask.mockClear().mockRejectedValue(new Error('busy'));
  keepAsking(ask, take, report)();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(ask).toHaveBeenCalledTimes(1);
  // What failed after it was given up concerns nobody any more.
  expect(report).toHaveBeenCalledTimes(2);
});
