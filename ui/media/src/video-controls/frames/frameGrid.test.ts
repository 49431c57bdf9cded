import { expect, test } from 'vitest';

import { createFrameGrid, FrameGrid, moveTime, writeSeconds } from './frameGrid.ts';

test.each([
  { name: 'a boundary belongs to the frame before it', time: 0.04, found: [1, 0.078, 0] },
  { name: 'but not in every browser', time: 0.04, isEarly: true, found: [2, 0.118, 0.038] },
  { name: 'no frame has begun at the start', time: 0, found: [0, 0.038, 0] },
  { name: 'a step ends shortly before its frame does', time: 1, found: [25, 1.038, 0.958] },
  { name: 'a fifth is a whole number of thirtieths', rate: '30', time: 0.2, found: [6, 0.231, 0.164] },
  { name: 'the last frame stays', rate: '30', time: 9.99, found: [300, 9.99, 9.964] },
  { name: 'a last frame that is cut short', rate: '30', time: 9.95, end: 9.99, found: [299, 9.988, 9.931] },
  { name: 'nothing is known yet', time: Number.NaN, end: Number.NaN, found: Array(3).fill(Number.NaN) },
])('$name', ({ rate = '25', time, end = 10, isEarly, found }) => {
  const grid = new FrameGrid(rate, isEarly);
  const moment = { time, end };
  expect([grid.findFrame(moment), grid.findNext(moment), grid.findPrevious(moment)]).toEqual(found);
});

test('finds out where the first frame begins, from whichever frame comes first', () => {
  const grid = new FrameGrid('25');
  const findFirst = (begin: number) => {
    grid.alignTo(begin);
    return grid.findTime(1);
  };
  expect([0, 0.04, 30.04, 0.01, 12.01].map(findFirst)).toEqual([0.038, 0.038, 0.038, 0.048, 0.048]);
  const other = new FrameGrid('30');
  other.alignToEnd(10.01);
  expect(other.findTime(1)).toBe(0.041);
});

test('reads rates and times that people and records write', () => {
  expect(
    ['23.976', ' 25 ', '', 'fast', '0', undefined].map((rate) => createFrameGrid(rate)?.findTime(1)),
  ).toEqual([0.039, 0.038, undefined, undefined, undefined, undefined]);
  expect([writeSeconds(1.2345), writeSeconds(2.0005)]).toEqual(['1.234', '2.000']);
  expect([moveTime('1.2345', 0.001), moveTime('', 0), moveTime('x', 0)]).toEqual([1.235, 0, undefined]);
});
