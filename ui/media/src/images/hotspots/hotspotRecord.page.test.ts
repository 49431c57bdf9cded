import { expect, test } from 'vitest';

import { placePin } from './hotspotRecord.ts';
import { getPinTextColor, pinColor } from './pinColors.ts';
import { isDense } from './pixelRatio.ts';

const location = { x: 400, y: 300 };
const image = { src: 'a.png' };

test.each([
  { name: 'maps a circle from the declared size', title: 'A', width: '800', natural: 1600, x: 800 },
  { name: 'takes a rectangle as it is', title: 'Crest', width: '800', natural: 1600, x: 400 },
  { name: 'knows that no picture is smaller than declared', title: '', width: '800', natural: 400, x: 400 },
  { name: 'does without a declared size', title: '', width: undefined, natural: 400, x: 400 },
])('$name', ({ title, width, natural, x }) => {
  const item = { image: { ...image, width, height: 600 }, pins: [] };
  expect(placePin({ title, location }, item, { width: natural, height: natural * 0.75 }).x).toBe(x);
});

test('writes white on dark pins, and takes the colours of a picture only in pairs', () => {
  expect(['#003366', 'navy', '#28fffd', 'no colour'].map(getPinTextColor)).toEqual([
    '#fff',
    '#fff',
    '#000',
    '#000',
  ]);
  expect(pinColor({ style: { activePinColor: 'red' } }, true)).toBe('#f7ff41');
});

test('knows the displays on which marks would be too small', () => {
  const ratios = [1.25, 1.5, 2, 2.5, 2.6, 3.5, 3.6];
  expect(ratios.filter((ratio) => isDense(ratio, false))).toEqual([1.5, 2, 2.5]);
  expect(ratios.filter((ratio) => isDense(ratio, true))).toEqual([2.5, 2.6, 3.5]);
});
