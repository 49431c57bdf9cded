import { setColumns } from './columns.ts';
import { breakLines, setCharacters, type TextLine } from './textLines.ts';

/** In points. */
export interface PageSize {
  width: number;
  height: number;
}

export const A4: PageSize = { width: 595, height: 842 };

export type Block =
  | { kind: 'title' | 'heading' | 'text' | 'item'; text: string; y?: number; colour?: string }
  | { kind: 'row'; cells: string[]; columns: number[]; y?: number }
  /** Two columns with even edges; "|" in a word shows where it may be broken. */
  | { kind: 'columns'; paragraphs: string[] }
  | { kind: 'gap'; height: number };

const STYLES = {
  title: { size: 33, leading: 38, after: 20, indent: 0, colour: '#7a3b12' },
  heading: { size: 18, leading: 24, after: 4, indent: 0, colour: '#7a3b12' },
  text: { size: 15, leading: 22, after: 10, indent: 0, colour: '#1d1a16' },
  item: { size: 15, leading: 22, after: 5, indent: 18, colour: '#1d1a16' },
  row: { size: 14, leading: 26, after: 0, indent: 0, colour: '#1d1a16' },
};

/** Sets the blocks below each other; one with a `y` starts there. */
export function layOutPage(blocks: Block[], { width }: PageSize = A4): TextLine[] {
  const lines: TextLine[] = [];
  const side = Math.min(84, width / 7);
  let y = Math.min(100, width / 5);
  for (const block of blocks) {
    if (block.kind === 'gap') {
      y += block.height;
      continue;
    }
    if (block.kind === 'columns') {
      const columns = setColumns(block.paragraphs, { left: side, top: y, width: width - 2 * side });
      lines.push(...columns.lines);
      y = columns.bottom;
      continue;
    }
    const { size, leading, after, indent, colour } = STYLES[block.kind];
    y = block.y ?? y;
    if (block.kind === 'row') {
      const entries = block.cells.map((cell, index) =>
        setCharacters(cell, side + (block.columns[index] ?? 0), size),
      );
      lines.push({ entries, baseline: y, size, colour });
      y += leading;
      continue;
    }
    for (const text of breakLines(block.text, size, width - 2 * side - indent)) {
      const entries = [setCharacters(text, side + indent, size)];
      lines.push({ entries, baseline: y, size, colour: block.colour ?? colour });
      y += leading;
    }
    y += after;
  }
  return lines;
}
