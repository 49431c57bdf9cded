/*
 * Takes one sample page and one rectangle through the conversions, with the view and the page
 * itself turned by quarters. Boxes go on to the view as it is seen and back to points, so that a
 * step is checked against its inverse. The last two tests fix single cases at one angle.
 */
import { describe, expect, test } from 'vitest';

import type { PDFRect } from '../kit/geometry.ts';
import * as conversions from './pageConversions.ts';

/** 300 × 400 points at twice their size, one pixel to a point. */
function measure(rotation: number, pageRotation = 0): conversions.PageMetrics {
  const isTurned = conversions.isSideways(rotation);
  const [viewWidth, viewHeight] = isTurned ? [800, 600] : [600, 800];
  return { pixels: 1, scale: 2, width: 300, height: 400, viewWidth, viewHeight, rotation, pageRotation };
}

const RECT: PDFRect = { left: 10, top: 50, right: 40, bottom: 30 };

describe.each([0, 90, 180, 270])('a view that is turned by %i degrees', (rotation) => {
  const page = measure(rotation);

  test('has its boxes where the page has them', () => {
    // The box turns with the view, so one answer holds at all four angles: top is 800 - 50 × 2.
    expect(conversions.pdfRectToDevice(page, RECT, true)).toEqual({
      left: 20,
      top: 700,
      right: 80,
      bottom: 740,
    });
  });

  test('finds the point of the page under the pointer', () => {
    const box = conversions.pdfRectToDevice(page, RECT, true);
    const seen = conversions.PageRotateToScreen(page, box, rotation);
    const corners = [
      conversions.devicePtToPDF(page, { x: seen.left, y: seen.top }),
      conversions.devicePtToPDF(page, { x: seen.right, y: seen.bottom }),
    ];
    // Sorted, since the turn decides which corner of the page is seen at the upper left.
    expect(corners.map(({ x }) => x).toSorted((a, b) => a - b)).toEqual([10, 40]);
    expect(corners.map(({ y }) => y).toSorted((a, b) => a - b)).toEqual([30, 50]);
    expect(conversions.deviceRectToPageRotate(page, seen, rotation)).toEqual(box);
  });

  test.each([0, 90, 180, 270])('knows the page’s own turn of %i degrees', (pageRotation) => {
    const turned = measure(rotation, pageRotation);
    const box = conversions.pdfRectToDeviceRect(turned, RECT, true);
    expect([box.right - box.left, box.bottom - box.top].toSorted((a, b) => a - b)).toEqual([40, 60]);
  });
});

test('an unscaled rectangle has a scaled place', () => {
  const { left, top, right, bottom } = conversions.pdfRectToDevice(measure(0), RECT, false);
  // The place takes the factor 2, the size only one pixel to a point.
  expect([left, top, right - left, bottom - top]).toEqual([20, 700, 30, 20]);
});

test('measures a page that stands again from its width', () => {
  const rect = conversions.deviceRectToPDFRect(
    measure(90, 270),
    { left: 0, top: 20, right: 2, bottom: 40 },
    true,
  );
  // The turns 90 and 270 add up to none, so 20 pixels, or 10 points, count down from the width of
  // 300.
  expect(rect.top).toBe(300 - 10);
});
