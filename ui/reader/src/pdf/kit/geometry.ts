export interface PDFPoint {
  x: number;
  y: number;
}

/**
 * On a page, where y runs upwards, a normalised rectangle has its top above its bottom. On the screen y runs
 * downwards, and so does the rectangle.
 */
export interface PDFRect {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** Maps (x, y) to (a·x + c·y + e, b·x + d·y + f). */
export type PDFMatrix = readonly [a: number, b: number, c: number, d: number, e: number, f: number];

export const IDENTITY: PDFMatrix = [1, 0, 0, 1, 0, 0];
export const NO_RECT: PDFRect = { left: 0, top: 0, right: 0, bottom: 0 };

export function normalizeRect({ left, top, right, bottom }: PDFRect): PDFRect {
  return {
    left: Math.min(left, right),
    top: Math.max(top, bottom),
    right: Math.max(left, right),
    bottom: Math.min(top, bottom),
  };
}

export function uniteRects(rects: readonly PDFRect[]): PDFRect {
  const [first = NO_RECT, ...others] = rects;
  const united = { ...first };
  for (const { left, top, right, bottom } of others) {
    united.left = Math.min(united.left, left);
    united.top = Math.max(united.top, top);
    united.right = Math.max(united.right, right);
    united.bottom = Math.min(united.bottom, bottom);
  }
  return united;
}

/** Whether they have an area in common. */
export function doRectsMeet(first: PDFRect, second: PDFRect): boolean {
  return (
    Math.min(first.right, second.right) > Math.max(first.left, second.left) &&
    Math.min(first.top, second.top) > Math.max(first.bottom, second.bottom)
  );
}

export function isInRect({ x, y }: PDFPoint, { left, top, right, bottom }: PDFRect): boolean {
  return x >= left && x <= right && y >= bottom && y <= top;
}

function mapPoint([a, b, c, d, e, f]: PDFMatrix, { x, y }: PDFPoint): PDFPoint {
  return { x: round(a * x + c * y + e), y: round(b * x + d * y + f) };
}

/** The box around the mapped corners. Its top is the smaller y: it has to be normalised before it is drawn. */
export function mapRect(matrix: PDFMatrix, { left, top, right, bottom }: PDFRect): PDFRect {
  const corners = [
    { x: left, y: top },
    { x: left, y: bottom },
    { x: right, y: top },
    { x: right, y: bottom },
  ].map((corner) => mapPoint(matrix, corner));
  const across = corners.map(({ x }) => x);
  const upwards = corners.map(({ y }) => y);
  return {
    left: Math.min(...across),
    top: Math.min(...upwards),
    right: Math.max(...across),
    bottom: Math.max(...upwards),
  };
}

/** A matrix that flattens everything has no inverse; the identity stands in for it. */
export function invertMatrix([a, b, c, d, e, f]: PDFMatrix): PDFMatrix {
  const determinant = a * d - b * c;
  if (determinant === 0) return IDENTITY;
  return [
    d / determinant,
    -b / determinant,
    -c / determinant,
    a / determinant,
    (c * f - d * e) / determinant,
    (b * e - a * f) / determinant,
  ];
}

function round(value: number): number {
  return Math.round(value * 1000) / 1000;
}
