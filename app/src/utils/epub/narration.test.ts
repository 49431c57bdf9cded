/*
 * Checks that readClock turns clock values into seconds and gives undefined for unreadable or
 * absent text.
 */
import { expect, test } from 'vitest';

import { readClock } from './narration.ts';

test.each([
  ['3.37s', 3.37],
  ['12.5', 12.5],
  ['02:03', 123],
  ['1:02:03.5', 3723.5],
  ['1.5min', 90],
  ['250ms', 0.25],
  ['soon', undefined],
  [undefined, undefined],
])('%s is %s seconds', (text, seconds) => {
  expect(readClock(text)).toBe(seconds);
});
