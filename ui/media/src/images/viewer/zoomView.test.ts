import { expect, test } from 'vitest';

import { moveStrip } from './thumbnailStrip.ts';
import { fitPicture, levelAbove, levelBelow, settleView, WHOLE, zoomView } from './zoomView.ts';

const area = { width: 800, height: 600 };
const wide = { picture: { width: 1600, height: 800 }, area, angle: 0 };

test('fits a picture as it is turned, and knows no size before it has loaded', () => {
  expect(fitPicture(wide)).toEqual({ width: 800, height: 400 });
  expect(fitPicture({ ...wide, angle: -90 })).toEqual({ width: 600, height: 300 });
  expect(fitPicture({ ...wide, picture: { width: 0, height: 0 } })).toEqual({ width: 0, height: 0 });
});

test('keeps the spot under the pointer, but no edge within the area', () => {
  const closer = zoomView(wide, WHOLE, 1, { x: 200, y: 0 });
  expect(closer).toEqual({ level: 1, x: -200, y: 0 });
  expect(zoomView(wide, closer, 3, { x: 200, y: 0 })).toEqual({ level: 3, x: -600, y: 0 });
  expect(settleView(wide, { level: 1, x: 900, y: 900 })).toEqual({ level: 1, x: 400, y: 100 });
  expect(zoomView(wide, closer, 9, { x: 0, y: 0 }).level).toBe(3);
  expect(zoomView(wide, closer, -1, { x: 50, y: 50 })).toEqual(WHOLE);
});

test('steps on from between two levels to the next whole one', () => {
  expect([0, 0.4, 1, 2.9, 3].map(levelAbove)).toEqual([1, 1, 2, 3, 3]);
  expect([0, 0.4, 1, 2.9, 3].map(levelBelow)).toEqual([0, 0, 0, 2, 2]);
});

test.each([
  { name: 'on, with half of the next one', offset: 0, index: 4, direction: 'next', expected: 100 },
  { name: 'not while it is seen', offset: 100, index: 3, direction: 'prev', expected: 100 },
  { name: 'back, with half of the one before', offset: 150, index: 1, direction: 'prev', expected: 50 },
  { name: 'far back', offset: 550, index: 0, direction: 'prev', expected: 0 },
  { name: 'round to the first', offset: 550, index: 0, direction: 'next', expected: 0 },
  { name: 'round to the last', offset: 0, index: 9, direction: 'prev', expected: 550 },
] as const)('moves the strip of thumbnails $name', ({ offset, index, direction, expected }) => {
  expect(moveStrip({ thumbnail: 100, seen: 450, count: 10, offset }, index, direction)).toBe(expected);
});
