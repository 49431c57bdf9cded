import { expect, test } from 'vitest';

import { changeTime, findLimits, writePauseTime } from './pauseTimes.ts';

const at = (hours: number, minutes: number, seconds: number) => ({ hours, minutes, seconds });

test.each([
  { name: 'a film of 75 s', duration: 75, time: at(0, 0, 0), limits: at(0, 1, 59) },
  { name: 'its last minute', duration: 75, time: at(0, 1, 0), limits: at(0, 1, 15) },
  { name: 'a film of 1:02:05', duration: 3725, time: at(0, 40, 0), limits: at(1, 59, 59) },
  { name: 'its last hour', duration: 3725, time: at(1, 2, 0), limits: at(1, 2, 5) },
])('$name has limits', ({ duration, time, limits }) => {
  expect(findLimits(duration, time)).toEqual(limits);
});

test('a value beyond the film is refused, and a later hour cuts the rest', () => {
  expect(changeTime(75, at(0, 1, 10), { seconds: 16 })).toEqual(at(0, 1, 10));
  expect(changeTime(3725, at(0, 40, 30), { hours: 1 })).toEqual(at(1, 2, 5));
  expect(writePauseTime(at(1, 2, 5))).toBe('01:02:05:000');
});
