import { expect, test } from 'vitest';

import { cutToSection, findLoaded, findPointedTime, findProgressStatus } from './barTimes.ts';

const ranges = (...list: [number, number][]) =>
  ({ length: list.length, start: (i: number) => list[i]![0], end: (i: number) => list[i]![1] }) as TimeRanges;

test.each([
  { name: 'across a whole clip', range: [50, 120], stretch: { start: 0, end: 30 } },
  { name: 'within a clip', range: [70, 80], stretch: { start: 10, end: 20 } },
  { name: 'before a clip', range: [10, 20], stretch: undefined },
])('what is loaded $name', ({ range, stretch }) => {
  const loaded = findLoaded(ranges(range as [number, number]), { startTime: 60, endTime: 90 }, 30);
  expect(loaded).toEqual(stretch ? [stretch] : []);
});

test('each section shows all that is loaded of it, and nothing else', () => {
  const loaded = findLoaded(ranges([0, 10], [20, 50]), {}, 60);
  expect(cutToSection(loaded, { start: 0, end: 30 })).toEqual([
    { start: 0, end: 10 },
    { start: 20, end: 30 },
  ]);
  expect(cutToSection(loaded, { start: 30, end: 60 })).toEqual([{ start: 0, end: 20 }]);
});

test.each([
  [0, 'early-0'],
  [0.3, 'early-1'],
  [0.6, 'early-2'],
  [50, 'middle'],
  [99.5, 'near-end'],
])('%d per cent are "%s"', (percentage, status) => {
  expect(findProgressStatus(percentage)).toBe(status);
});

test('a pointer beside the bar is at its end, and nowhere while no length is known', () => {
  const bar = { left: 100, width: 200 } as DOMRect;
  expect([50, 200, 999].map((x) => findPointedTime(x, bar, 60))).toEqual([0, 30, 60]);
  expect(findPointedTime(200, bar, Number.NaN)).toBeUndefined();
});
