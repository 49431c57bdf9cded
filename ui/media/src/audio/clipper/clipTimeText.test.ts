import { expect, test } from 'vitest';

import { formatClipTime, isClipTimeInput, readClipTime } from './clipTimeText.ts';
import { findDivisions } from './divisions.ts';

test.each([
  [75.5, '01:15.500'],
  [3725.25, '62:05.250'],
  [59.9996, '01:00.000'],
  [false, '00:00.000'],
] as const)('%s s reads %s', (seconds, text) => {
  expect(formatClipTime(seconds)).toBe(text);
});

test.each([
  ['01:15.500', 75.5],
  ['1:02:03.05', 3723.05],
  ['2:30', 2.3],
  ['15', 0.15],
  ['1::2', undefined],
  ['1.', undefined],
  ['1:2:3:4:5', undefined],
])('%s is %s s', (text, seconds) => {
  expect(readClipTime(text)).toBe(seconds);
});

test('fields take what may become a time', () => {
  expect(['1:2', '1.5', '', '1.5.2', '1a'].map(isClipTimeInput)).toEqual([true, true, false, false, false]);
});

test.each([
  { length: 100, count: 4, marks: [0, 25, 50, 75, 100] },
  { length: 10.5, count: 4, marks: [0, 2, 4, 6, 10.5] },
  { length: 3, count: 4, marks: [0, 0.75, 1.5, 2.25, 3] },
  { length: 60, count: undefined, marks: [0, 60] },
  { length: NaN, count: 4, marks: [] },
])('a scale of $length s in $count parts has marks at $marks', ({ length, count, marks }) => {
  expect(findDivisions(length, count)).toEqual(marks);
});
