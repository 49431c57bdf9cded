export interface Character {
  text: string;
  x: number;
  width: number;
}

/** A printed line. Between its entries stand gaps without a character, as between the cells of a table. */
export interface TextLine {
  entries: Character[][];
  baseline: number;
  size: number;
  colour: string;
  /** The last word goes on in the next line. */
  isBroken?: boolean;
}

/** Widths of the characters from blank to "~" in thousandths of the size, alike in all metric-compatible faces. */
const WIDTHS = [
  250, 333, 408, 500, 500, 833, 778, 180, 333, 333, 500, 564, 250, 333, 250, 278, 500, 500, 500, 500, 500,
  500, 500, 500, 500, 500, 278, 278, 564, 564, 564, 444, 921, 722, 667, 667, 722, 611, 556, 722, 722, 333,
  389, 722, 611, 889, 722, 722, 556, 722, 667, 556, 611, 722, 722, 944, 722, 722, 611, 333, 278, 333, 469,
  500, 333, 444, 500, 444, 500, 444, 333, 500, 500, 278, 278, 500, 278, 778, 500, 500, 500, 500, 333, 389,
  278, 500, 500, 722, 500, 500, 444, 480, 200, 480, 541,
];

const OTHER_WIDTHS: Record<string, number> = { '°': 400, é: 444 };

export function breakLines(text: string, size: number, width: number): string[] {
  const lines: string[] = [];
  let line = '';
  for (const word of text.split(' ')) {
    const longer = line ? `${line} ${word}` : word;
    if (line && measure(longer, size) > width) {
      lines.push(line);
      line = word;
    } else line = longer;
  }
  return [...lines, line];
}

export function setCharacters(text: string, left: number, size: number): Character[] {
  let x = left;
  return Array.from(text, (character) => {
    const width = measure(character, size);
    const place = { text: character, x: round(x), width: round(width) };
    x += width;
    return place;
  });
}

export function measure(text: string, size: number): number {
  const widths = Array.from(text, (sign) => WIDTHS[sign.charCodeAt(0) - 32] ?? OTHER_WIDTHS[sign] ?? 500);
  return widths.reduce((sum, width) => sum + width, 0) * (size / 1000);
}

export function round(value: number): number {
  return Math.round(value * 100) / 100;
}
