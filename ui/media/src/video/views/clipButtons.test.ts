import { expect, test } from 'vitest';

import { findSectionTargets, findShownButtons } from './clipButtons.ts';

test.each([
  { time: 30, targets: { right: 60 } },
  { time: 90, targets: { left: 0 } },
  { time: 130, targets: {} },
])('from $time s sections lead to $targets', ({ time, targets }) => {
  expect(findSectionTargets([0, 60, 120], time)).toEqual(targets);
});

test('a button shows between its times, and a leap over them hides it a second later', () => {
  const buttons = [{ prop: 'Custom', showTime: '00:00:10', endTime: '00:00:20' }];
  const play = (...seconds: number[]) => {
    let shown = new Set<number>();
    return seconds.slice(1).map((now, index) => {
      shown = findShownButtons(buttons, { shown, times: [], before: seconds[index]!, now });
      return shown.has(0);
    });
  };
  expect(play(9, 10, 11, 19, 21, 22)).toEqual([false, true, true, true, false]);
  expect(play(5, 40, 41)).toEqual([true, false]);
  expect(play(40, 5, 6)).toEqual([false, false]);
  buttons[0] = { prop: 'Custom', showTime: '', endTime: '' };
  expect(play(0, 1, 2)).toEqual([false, false]);
});
