import { expect, test } from 'vitest';

import { findMarker, readSectionTime } from './markers.ts';

test.each([
  [30, 0],
  [3, -1],
  [60, 1],
  [120, 1],
])('at %d s the marker of sections at 5 and 60 s is number %d', (time, index) => {
  expect(findMarker([5, 60], time)).toBe(index);
});

test.each([
  [['00:01:05'], 65],
  [['1:05'], 0],
  [undefined, 0],
])('a section of %j begins at %d s', (timestamps, seconds) => {
  expect(readSectionTime({ timestamps })).toBe(seconds);
});
