import { expect, test } from 'vitest';

import { findDueButtons, findWayBack, isDue, listCheckButtons } from './checkButtons.ts';

const check = (starttime: string, endtime: string, ...times: string[]) => ({
  starttime,
  endtime,
  answers: times.map((backbtnseektime) => ({ backbtnseektime })),
});

test.each([
  { name: 'within a question', second: 90, target: 45 },
  { name: 'after it', second: 150, target: undefined },
  { name: 'where it would lead to the same second', second: 45, target: undefined },
  { name: 'in a question without an end', second: 200, target: undefined },
])('the way back $name', ({ second, target }) => {
  const conceptchecks = [
    check('00:00:40', '00:02:00', '00:00:40', '00:00:45'),
    check('00:03:00', '', '00:00:10'),
  ];
  expect(findWayBack({ navigation: { conceptchecks } }, second)).toBe(target);
});

test('buttons of questions come first, and show from their first second to their last', () => {
  const button = { value: 'Again', showtime: '00:00:10', hidetime: '00:00:12' };
  const buttons = listCheckButtons({
    navigation: { conceptchecks: [{ buttons: [button] }], backs: [{ showtime: '00:00:00' }] },
  });
  expect(buttons.map(({ type, value }) => type ?? value)).toEqual(['Again', 'Back']);
  expect([9, 10, 12, 13].map((second) => isDue(button, second))).toEqual([false, true, true, false]);
  expect([0, 1].map((second) => isDue(buttons[1]!, second))).toEqual([true, false]);
});

test('a leap from one question to the next brings the button of that one, though both read the same', () => {
  const first = { value: 'Again', showtime: '00:00:10', hidetime: '00:00:20', seektime: '00:00:05' };
  const second = { value: 'Again', showtime: '00:00:30', hidetime: '00:00:40', seektime: '00:00:25' };
  const due = findDueButtons([first, second], 15, []);
  expect(findDueButtons([first, second], 16, due)).toBe(due);
  expect(findDueButtons([first, second], 35, due)).toEqual([second]);
});
