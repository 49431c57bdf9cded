import { beforeEach, expect, test } from 'vitest';

import { type TimestampAction, TimestampHandler } from './timestampHandler.ts';

let handler: TimestampHandler;
let calls: unknown[][];

beforeEach(() => {
  handler = new TimestampHandler();
  calls = [];
  for (const name of ['check', 'note']) {
    handler.addActivityHandler(name, (action, data, isBackwards) => {
      calls.push([action, (data as { id: number }).id, isBackwards]);
      return action === 'launch' && !isBackwards;
    });
  }
});

const at = (time: number, action: TimestampAction, id: number) =>
  handler.addListener(time, action, {
    activity: action.endsWith('Notations') ? 'note' : 'check',
    data: { id },
  });

test('a leap runs what lies strictly between its ends, up to the first question', () => {
  at(10, 'launch', 1);
  at(11, 'addNotations', 2);
  at(15, 'launch', 3);
  at(16, 'removeNotations', 4);
  expect(handler.executeTimestampListenerBetweenRange(10.7, 20.2)).toBe(true);
  expect(calls).toEqual([
    ['addNotations', 2, false],
    ['launch', 3, false],
  ]);
  calls = [];
  expect(handler.executeTimestampListenerBetweenRange(20, 12)).toBe(false);
  expect(calls).toEqual([['launch', 3, true]]);
  expect(handler.executeTimestampListenerBetweenRange(14, 15.9)).toBe(false);
});

test('a leap shows no note that begins and ends on its way, and runs the last jump', () => {
  at(5, 'addNotations', 1);
  at(6, 'jump', 7);
  at(8, 'removeNotations', 1);
  at(9, 'addNotations', 2);
  at(9, 'jump', 8);
  handler.executeTimestampListenerBetweenRange(0, 20);
  expect(calls).toEqual([
    ['jump', 8, false],
    ['addNotations', 2, false],
  ]);
});

test('a film that stands at a pause can go on, and pauses there again after another action', () => {
  at(30, 'pause', 1);
  at(40, 'jump', 2);
  for (const second of [30, 30, 31, 40, 30]) handler.executeTimestampListener(second);
  expect(calls.map(([action]) => action)).toEqual(['pause', 'jump', 'pause']);
});

test('refuses what is no listener, and removes one by what it says', () => {
  expect(handler.addListener(Number.NaN, 'jump', { activity: 'check' })).toBe(false);
  expect(handler.addListener(1, 'leave' as TimestampAction, { activity: 'check' })).toBe(false);
  expect(handler.addListener(1, 'jump', 'check' as never)).toBe(false);
  at(1, 'jump', 1);
  handler.removeListener(1, 'jump', { data: { id: 1 }, activity: 'check' });
  handler.executeTimestampListener(1);
  expect(calls).toHaveLength(1);
  handler.removeListener(1, 'jump', { activity: 'check', data: { id: 1 } });
  handler.executeTimestampListener(1);
  expect(calls).toHaveLength(1);
});
