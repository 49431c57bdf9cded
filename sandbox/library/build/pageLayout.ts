/** A4 in points. */
export const PAGE_WIDTH = 595;
export const PAGE_HEIGHT = 842;

const LEFT = 84;
const RIGHT = 84;
const TOP = 100;

/** Widths of the characters from blank to "~" in thousandths of the size, alike in all metric-compatible faces. */
const WIDTHS = [
  250, 333, 408, 500, 500, 833, 778, 180, 333, 333, 500, 564, 250, 333, 250, 278, 500, 500, 500, 500, 500,
  500, 500, 500, 500, 500, 278, 278, 564, 564, 564, 444, 921, 722, 667, 667, 722, 611, 556, 722, 722, 333,
  389, 722, 611, 889, 722, 722, 556, 722, 667, 556, 611, 722, 722, 944, 722, 722, 611, 333, 278, 333, 469,
  500, 333, 444, 500, 444, 500, 444, 333, 500, 500, 278, 278, 500, 278, 778, 500, 500, 500, 500, 333, 389,
  278, 500, 500, 722, 500, 500, 444, 480, 200, 480, 541,
];

export type Block =
  | { kind: 'title' | 'heading' | 'text' | 'item'; text: string; y?: number; colour?: string }
  | { kind: 'row'; cells: string[]; columns: number[]; y?: number }
  | { kind: 'gap'; height: number };

export interface TextLine {
  characters: { text: string; x: number; width: number }[];
  baseline: number;
  size: number;
  colour: string;
}

const STYLES = {
  title: { size: 33, leading: 38, after: 20, indent: 0, colour: '#7a3b12' },
  heading: { size: 18, leading: 24, after: 4, indent: 0, colour: '#7a3b12' },
  text: { size: 15, leading: 22, after: 10, indent: 0, colour: '#1d1a16' },
  item: { size: 15, leading: 22, after: 5, indent: 18, colour: '#1d1a16' },
  row: { size: 14, leading: 26, after: 0, indent: 0, colour: '#1d1a16' },
};

/** Sets the blocks below each other; one with a `y` starts there. */
export function layOutPage(blocks: Block[]): TextLine[] {
  const lines: TextLine[] = [];
  let y = TOP;
  for (const block of blocks) {
    if (block.kind === 'gap') {
      y += block.height;
      continue;
    }
    const { size, leading, after, indent, colour } = STYLES[block.kind];
    y = block.y ?? y;
    if (block.kind === 'row') {
      for (const [index, cell] of block.cells.entries()) {
        lines.push({
          characters: setLine(cell, LEFT + (block.columns[index] ?? 0), size),
          baseline: y,
          size,
          colour,
        });
      }
      y += leading;
      continue;
    }
    const width = PAGE_WIDTH - LEFT - RIGHT - indent;
    for (const line of breakLines(block.text, size, width)) {
      lines.push({
        characters: setLine(line, LEFT + indent, size),
        baseline: y,
        size,
        colour: block.colour ?? colour,
      });
      y += leading;
    }
    y += after;
  }
  return lines;
}

function breakLines(text: string, size: number, width: number): string[] {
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

function setLine(text: string, left: number, size: number): TextLine['characters'] {
  let x = left;
  return Array.from(text, (character) => {
    const width = measure(character, size);
    const place = { text: character, x: round(x), width: round(width) };
    x += width;
    return place;
  });
}

function measure(text: string, size: number): number {
  const widths = Array.from(text, (sign) => WIDTHS[sign.charCodeAt(0) - 32] ?? 500);
  return widths.reduce((sum, width) => sum + width, 0) * (size / 1000);
}

function round(value: number): number {
  return Math.round(value * 100) / 100;
}
