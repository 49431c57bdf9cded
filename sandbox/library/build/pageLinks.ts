import type { TextLine } from './textLines.ts';

/** Words of a page that lead to another page, by its place in the book, or to an address outside. */
export interface LinkedWords {
  words: string;
  to: number | string;
}

/** Maps the print file's own coordinates to the page as it is shown: a, b, c, d, e, f. */
export type PageMatrix = [number, number, number, number, number, number];

type Point = [x: number, y: number];

/** The links of a page with their places in the print file's coordinates. */
export function toLinkRecord(
  links: LinkedWords[],
  lines: TextLine[],
  pageHeight: number,
  matrix?: PageMatrix,
): object {
  const annots = links.map(({ words, to }) => {
    const { left, right, baseline, size } = findWords(lines, words);
    const corners: Point[] = [
      [left, pageHeight - baseline + size * 0.78],
      [right, pageHeight - baseline - size * 0.22],
    ];
    const [[x1, y1], [x2, y2]] = corners.map((corner) => toPrint(corner, matrix)) as [Point, Point];
    const rect = [Math.min(x1, x2), Math.max(y1, y2), Math.max(x1, x2), Math.min(y1, y2)];
    const target = typeof to === 'number' ? { dest: { p: to } } : { uri: to };
    return { type: 'Link', rect: rect.map((value) => Math.round(value * 1000) / 1000), ...target };
  });
  return { pagenum: 0, annots };
}

function findWords(lines: TextLine[], words: string) {
  for (const { entries, baseline, size } of lines) {
    for (const characters of entries) {
      const start = characters
        .map(({ text }) => text)
        .join('')
        .indexOf(words);
      const first = characters[start];
      const last = characters[start + words.length - 1];
      if (first && last) return { left: first.x, right: last.x + last.width, baseline, size };
    }
  }
  throw new Error(`No line of the page holds "${words}".`);
}

/** Undoes the matrix, whose first four numbers turn the page by whole quarters. */
function toPrint([x, y]: Point, [a, b, c, d, e, f]: PageMatrix = [1, 0, 0, 1, 0, 0]): Point {
  const determinant = a * d - b * c;
  return [(d * (x - e) - c * (y - f)) / determinant, (a * (y - f) - b * (x - e)) / determinant];
}
