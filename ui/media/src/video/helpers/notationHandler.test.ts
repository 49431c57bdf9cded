import { expect, test } from 'vitest';

import { TimestampHandler } from '../../controls/markup/timestampHandler.ts';
import { NotationHandler } from './notationHandler.ts';

const notes = [
  { starttime: '00:00:05', text: 'without an end' },
  { starttime: '00:00:10', endtime: '00:00:20', text: 'first' },
  { starttime: '00:00:00', endtime: '00:00:15', text: 'second' },
];

function follow(currentTime?: number) {
  const shown = new Set<number>();
  const timestampHandler = new TimestampHandler();
  new NotationHandler({
    timestampHandler,
    notations: notes,
    currentTime,
    addNotationHandler: ({ id }) => shown.add(id),
    removeNotationHandler: ({ id }) => shown.delete(id),
  });
  return { timestampHandler, shown };
}

test('shows notes from a second before their start to their end', () => {
  const { timestampHandler, shown } = follow();
  const seen = [0, 8, 9, 15, 19, 20].map((second) => {
    timestampHandler.executeTimestampListener(second);
    return [...shown];
  });
  expect(seen).toEqual([[1], [1], [1, 0], [0], [0], []]);
});

test.each([
  { name: 'into a note', from: 2, to: 12, shown: [0] },
  { name: 'over a whole note', from: 2, to: 30, shown: [] },
  { name: 'back into a note', from: 30, to: 17, shown: [0] },
  { name: 'back over it', from: 30, to: 2, shown: [1] },
])('a leap $name', ({ from, to, shown }) => {
  const film = follow();
  expect(film.timestampHandler.executeTimestampListenerBetweenRange(from, to)).toBe(false);
  expect([...film.shown]).toEqual(shown);
});

test.each([
  [9, [1]],
  [14, [0, 1]],
  [20, []],
])('begun at %i s, it shows what is due', (time, shown) => {
  expect([...follow(time).shown]).toEqual(shown);
});
