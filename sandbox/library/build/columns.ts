import { measure, setCharacters, type TextLine } from './textLines.ts';

const SIZE = 13;
const LEADING = 18.5;
const GUTTER = 22;
const INDENT = 13;
const COLOUR = '#1d1a16';

interface Line {
  words: string[];
  indent: number;
  /** The last word goes on in the next line. */
  isBroken: boolean;
  isLast: boolean;
}

/** Sets paragraphs in two columns of equal height, each line as wide as its column. */
export function setColumns(
  paragraphs: string[],
  place: { left: number; top: number; width: number },
): { lines: TextLine[]; bottom: number } {
  const width = (place.width - GUTTER) / 2;
  const set = paragraphs.flatMap((text, index) => fillLines(text, index === 0 ? 0 : INDENT, width));
  const height = Math.ceil(set.length / 2);
  const lines = set.map((line, index) => {
    const column = index < height ? 0 : 1;
    return toTextLine(line, {
      left: place.left + column * (width + GUTTER),
      baseline: place.top + (index - column * height) * LEADING,
      width,
    });
  });
  return { lines, bottom: place.top + height * LEADING };
}

function fillLines(text: string, indent: number, width: number): Line[] {
  const lines: Line[] = [];
  let line: Line = { words: [], indent, isBroken: false, isLast: false };
  const finish = (isBroken: boolean) => {
    lines.push({ ...line, isBroken });
    line = { words: [], indent: 0, isBroken: false, isLast: false };
  };
  for (const word of text.split(' ')) {
    const room = width - line.indent - measure([...line.words, ''].join(' '), SIZE);
    if (measure(word.replaceAll('|', ''), SIZE) <= room) {
      line.words.push(word.replaceAll('|', ''));
      continue;
    }
    const [head, rest] = breakWord(word, room);
    if (head) line.words.push(head);
    finish(head !== '');
    line.words.push(rest);
  }
  return [...lines, { ...line, isLast: true }];
}

/** The longest part that fits, with its hyphen, and what is left for the next line. */
function breakWord(word: string, room: number): [head: string, rest: string] {
  const parts = word.split('|');
  for (let count = parts.length - 1; count > 0; count -= 1) {
    const head = `${parts.slice(0, count).join('')}-`;
    if (measure(head, SIZE) <= room) return [head, parts.slice(count).join('')];
  }
  return ['', parts.join('')];
}

function toTextLine(
  { words, indent, isBroken, isLast }: Line,
  { left, baseline, width }: { left: number; baseline: number; width: number },
): TextLine {
  const written = words.reduce((sum, word) => sum + measure(word, SIZE), 0);
  const gap = isLast ? measure(' ', SIZE) : (width - indent - written) / Math.max(1, words.length - 1);
  let x = left + indent;
  const entries = words.map((word) => {
    const characters = setCharacters(word, x, SIZE);
    x += measure(word, SIZE) + gap;
    return characters;
  });
  return { entries, baseline, size: SIZE, colour: COLOUR, ...(isBroken ? { isBroken } : {}) };
}
