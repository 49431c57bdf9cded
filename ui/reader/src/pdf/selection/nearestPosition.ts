import type { PDFPoint } from '../kit/geometry.ts';
import type { PDFTextObject } from '../kit/text/PDFTextObject.ts';
import type { PDFTextPage } from '../kit/text/PDFTextPage.ts';

/**
 * The place between two characters that is nearest to a point beside the text: at the point's height where
 * something stands there, so that a line is selected to its end.
 */
export function findNearestPosition(page: PDFTextPage, { x, y }: PDFPoint): number | undefined {
  const distances = page.textObjectList.map((object) => {
    const { top, bottom } = object.getAllObjectPDFRect(false);
    return measureDistance(y, bottom, top);
  });
  const nearest = Math.min(...distances);
  return findPositionInLine(
    page.textObjectList.filter((_, place) => distances[place] === nearest),
    x,
  );
}

/** The place between two characters of a line that is nearest to this one across the page. */
export function findPositionInLine(objects: readonly PDFTextObject[], x: number): number | undefined {
  let found: { distance: number; position: number } | undefined;
  for (const { objIndex, charInfoArray } of objects) {
    for (const [place, { charRect }] of charInfoArray.entries()) {
      const distance = measureDistance(x, charRect.left, charRect.right);
      if (found && found.distance <= distance) continue;
      const isBehind = x > (charRect.left + charRect.right) / 2;
      found = { distance, position: objIndex + place + (isBehind ? 1 : 0) };
    }
  }
  return found?.position;
}

function measureDistance(value: number, from: number, to: number): number {
  return Math.max(from - value, value - to, 0);
}
