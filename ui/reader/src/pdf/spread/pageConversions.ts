import { normalizeRect, type PDFPoint, type PDFRect } from '../kit/geometry.ts';

/** What conversions between a page (points, from its lower left corner) and its box (pixels) take. */
export interface PageMetrics {
  /** Pixels to a point at full size. */
  pixels: number;
  scale: number;
  /** Size of the page, in points. */
  width: number;
  height: number;
  /** Size of the page's box as it is seen, in pixels. */
  viewWidth: number;
  viewHeight: number;
  /** In degrees: of the view, and of the page itself. */
  rotation: number;
  pageRotation: number;
}

type PageSize = [width: number, height: number];

/** For boxes inside the page's own, which turns with the view. */
export function pdfRectToDevice(page: PageMetrics, rect: PDFRect, isScaled: boolean): PDFRect {
  const { left, top, right, bottom } = normalizeRect(rect);
  const factor = page.pixels * page.scale;
  const extent = isScaled ? factor : page.pixels;
  const place = {
    left: left * factor,
    top: (isSideways(page.rotation) ? page.viewWidth : page.viewHeight) - top * factor,
  };
  return {
    ...place,
    right: place.left + (right - left) * extent,
    bottom: place.top + (top - bottom) * extent,
  };
}

export function deviceRectToPDF(
  page: PageMetrics,
  rect: PDFRect,
  isScaled: boolean,
  rotation = page.rotation,
): PDFRect {
  const factor = isScaled ? page.pixels * page.scale : page.pixels;
  return turnBack(scaleRect(rect, 1 / factor), [page.width, page.height], rotation);
}

export function devicePtToPDF(page: PageMetrics, point: PDFPoint): PDFPoint {
  return toPoints(page, point, page.pixels * page.scale, page.rotation);
}

export function pdfPtToDevice(page: PageMetrics, { x, y }: PDFPoint): PDFPoint {
  const factor = page.pixels * page.scale;
  return { x: x * factor, y: (page.height - y) * factor };
}

/** From the box as it is seen to the one that turns with the view. */
export function deviceRectToPageRotate(
  { viewWidth, viewHeight }: PageMetrics,
  { left, top, right, bottom }: PDFRect,
  angle: number,
): PDFRect {
  const [width, height] = [right - left, bottom - top];
  switch (angle) {
    case 90:
      return placeRect(top, viewWidth - right, height, width);
    case 180:
      return placeRect(viewWidth - right, viewHeight - bottom, width, height);
    case 270:
      return placeRect(viewHeight - bottom, left, height, width);
    default:
      return { left, top, right, bottom };
  }
}

/** From the box that turns with the view to the one as it is seen. */
export function PageRotateToScreen(
  { viewWidth, viewHeight }: PageMetrics,
  { left, top, right, bottom }: PDFRect,
  angle: number,
): PDFRect {
  const [width, height] = [right - left, bottom - top];
  switch (angle) {
    case 90:
      return placeRect(viewWidth - bottom, left, height, width);
    case 180:
      return placeRect(viewWidth - right, viewHeight - bottom, width, height);
    case 270:
      return placeRect(top, viewHeight - right, height, width);
    default:
      return { left, top, right, bottom };
  }
}

export function devicePtToPageRotate(page: PageMetrics, { x, y }: PDFPoint, angle: number): PDFPoint {
  const { viewWidth, viewHeight } = page;
  switch (angle) {
    case 90:
      return { x: y, y: viewWidth - x };
    case 180:
      return { x: viewWidth - x, y: viewHeight - y };
    case 270:
      return { x: viewHeight - y, y: x };
    default:
      return { x, y };
  }
}

/** For rectangles in the page's space before its own rotation. */
export function deviceRectToPDFRect(page: PageMetrics, rect: PDFRect, isScaled: boolean): PDFRect {
  const factor = isScaled ? page.pixels * page.scale : page.pixels;
  const angle = (page.rotation + page.pageRotation) % 360;
  return turnBack(scaleRect(rect, 1 / factor), sizeBeforeRotation(page), angle);
}

export function pdfRectToDeviceRect(page: PageMetrics, rect: PDFRect, isScaled: boolean): PDFRect {
  const factor = isScaled ? page.pixels * page.scale : page.pixels;
  const seen = scaleRect(turnRect(page, normalizeRect(rect)), factor);
  return deviceRectToPageRotate(page, seen, page.rotation);
}

/** The rectangle's place in the box as it is seen, in points. */
function turnRect(page: PageMetrics, { left, top, right, bottom }: PDFRect): PDFRect {
  const [width, height] = sizeBeforeRotation(page);
  switch ((page.rotation + page.pageRotation) % 360) {
    case 90:
      return { left: bottom, top: left, right: top, bottom: right };
    case 180:
      return { left: width - right, top: bottom, right: width - left, bottom: top };
    case 270:
      return { left: height - top, top: width - right, right: height - bottom, bottom: width - left };
    default:
      return { left, top: height - top, right, bottom: height - bottom };
  }
}

export function pdfPointToDevice(page: PageMetrics, { x, y }: PDFPoint): PDFPoint {
  const factor = page.pixels * page.scale;
  const { width, height } = page;
  switch (page.pageRotation) {
    case 90:
      return { x: y * factor, y: x * factor };
    case 180:
      return { x: (width - x) * factor, y: y * factor };
    case 270:
      return { x: (width - y) * factor, y: (height - x) * factor };
    default:
      return { x: x * factor, y: (height - y) * factor };
  }
}

/** For points of a page at full size. */
export function pointToPDF(page: PageMetrics, point: PDFPoint): PDFPoint {
  return toPoints(page, point, page.pixels, page.pageRotation);
}

function toPoints(
  { viewWidth, viewHeight }: PageMetrics,
  { x, y }: PDFPoint,
  factor: number,
  angle: number,
): PDFPoint {
  switch (angle) {
    case 90:
      return { x: y / factor, y: x / factor };
    case 180:
      return { x: (viewWidth - x) / factor, y: y / factor };
    case 270:
      return { x: (viewHeight - y) / factor, y: (viewWidth - x) / factor };
    default:
      return { x: x / factor, y: (viewHeight - y) / factor };
  }
}

/** From a turned box, in points from its upper left corner, to the page. */
function turnBack({ left, top, right, bottom }: PDFRect, [width, height]: PageSize, angle: number): PDFRect {
  switch (angle) {
    case 90:
      return { left: top, top: right, right: bottom, bottom: left };
    case 180:
      return { left: width - right, top: bottom, right: width - left, bottom: top };
    case 270:
      return { left: width - bottom, top: height - left, right: width - top, bottom: height - right };
    default:
      return { left, top: height - top, right, bottom: height - bottom };
  }
}

export function isSideways(rotation: number): boolean {
  return rotation === 90 || rotation === 270;
}

function sizeBeforeRotation({ width, height, pageRotation }: PageMetrics): PageSize {
  return isSideways(pageRotation) ? [height, width] : [width, height];
}

function placeRect(left: number, top: number, width: number, height: number): PDFRect {
  return { left, top, right: left + width, bottom: top + height };
}

function scaleRect({ left, top, right, bottom }: PDFRect, factor: number): PDFRect {
  return { left: left * factor, top: top * factor, right: right * factor, bottom: bottom * factor };
}
