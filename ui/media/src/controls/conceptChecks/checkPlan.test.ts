import { expect, test } from 'vitest';

import { classicShapes, placeAnswers, streamingShapes } from './answerShapes.ts';
import { mustBeAnswered, planChecks } from './checkPlan.ts';

const answer = (endtime: string) => ({ endtime });

test.each([
  {
    name: 'goes on after the longest answer',
    check: { starttime: '00:00:10', endtime: '00:00:25', answers: [answer('00:00:20'), answer('00:00:30')] },
    plan: ['launch 9', 'jump 20 to 30'],
  },
  {
    name: 'goes on where it says',
    check: { starttime: '00:00:00', jumptime: '00:00:50', answers: [answer('00:00:20'), answer('00:00:30')] },
    plan: ['launch 0', 'jump 20 to 50', 'jump 30 to 50'],
  },
  {
    name: 'looks back in its answers',
    check: { starttime: '00:01:05', jumptime: '00:01:10', answers: [answer('00:00:30')] },
    plan: ['launch 64', 'jump 30 to 70 if asked'],
  },
])('a question $name', ({ check, plan }) => {
  const { listeners, markers } = planChecks([check]);
  const told = listeners.map(({ second, action, listener: { data } }) =>
    [action, second, data.timestamp && `to ${data.timestamp}`, data.looksBack && 'if asked']
      .filter((part) => part !== undefined && part !== false)
      .join(' '),
  );
  expect(told).toEqual(plan);
  expect(markers[0]).toMatchObject({ id: 'int_0', markerClass: 'diamond', data: { external: false } });
});

test('of questions that begin together the first is asked', () => {
  const checks = ['Why?', 'How?'].map((question) => ({ starttime: '00:00:10', question }));
  const { listeners, markers } = planChecks(checks);
  expect(listeners.map(({ listener }) => listener.data.conceptCheck)).toEqual([checks[0]]);
  expect(markers).toHaveLength(2);
});

test.each([
  { name: 'in words', check: { question: 'Why?', answers: [{ answerLabel: 'So' }] }, must: true },
  { name: 'on the picture', check: { answers: [{ overlay: { circle: {} } }] }, must: true },
  { name: 'without an answer', check: { question: 'Why?' }, must: false },
  { name: 'without a shape', check: { answers: [{ overlay: { button: {} } }] }, must: false },
])('a question $name holds the film only if it can be answered', ({ check, must }) => {
  expect(mustBeAnswered({ ...check, mandatory: 'yes' })).toBe(must);
  expect(mustBeAnswered(check)).toBe(false);
});

test('answers lie where the picture is, whatever room is around it', () => {
  const circle = { x: '600', xoffset: '640', y: '360', radius: '20' };
  const check = {
    videowidth: '1280',
    videoheight: '720',
    answers: [
      { overlay: { circle } },
      { overlay: { button: {} } },
      {},
      { overlay: { rectangle: { height: '40' } } },
    ],
  };
  const place = (width: number, height: number, rules = streamingShapes) =>
    placeAnswers(check, { width, height }, rules).map(({ left, top, diameter }) => [left, top, diameter]);
  expect(place(800, 500)).toEqual([
    [381.25, 231.25, 37.5],
    [-18.75, 6.25, 37.5],
  ]);
  expect(place(1280, 720, classicShapes)[0]).toEqual([565, 325, 70]);
  // What lies outside could never be answered.
  const far = { overlay: { circle: { xoffset: '5000', y: '-90', radius: '0' } } };
  expect(placeAnswers({ ...check, answers: [far] }, { width: 800, height: 500 }, streamingShapes)).toEqual([
    { answer: far, left: 792, top: 17, diameter: 16 },
  ]);
});
