/*
 * Checks with worked numbers how rectangles go through a matrix and back, directly and by way of a
 * page's own matrix.
 */
import { expect, test } from 'vitest';

import { invertMatrix, mapRect } from './geometry.ts';
import { PDFPage } from './PDFPage.ts';

const RECT = { left: 1, top: 2, right: 3, bottom: 4 };

test('a quarter turn maps a rectangle to the box around its corners, and back', () => {
  const turned = mapRect([0, 1, -1, 0, 0, 0], RECT);
  // The corner (1, 2) goes to (-2, 1) and (3, 4) to (-4, 3); the mapped top is the smaller y.
  expect(turned).toEqual({ left: -4, top: 1, right: -2, bottom: 3 });
  expect(mapRect(invertMatrix([0, 1, -1, 0, 0, 0]), turned)).toEqual(RECT);
});

test('a page without a matrix, or with one that flattens it, leaves rectangles where they are', () => {
  const page = (matrix: [number, number, number, number, number, number] | null) =>
    new PDFPage({ number: 0, width: 100, height: 100, rotate: -1, matrix });
  expect(page(null).transRectToPDF(RECT)).toEqual(RECT);
  expect(page([0, 0, 0, 0, 5, 5]).transRectToPDF(RECT)).toEqual(RECT);
  expect(page(null).getPageRotate()).toBe(3);
});
