import type { HighlightDescriptor } from '../libraryAnnotation.ts';
import { readFormula } from './contentElements.ts';
import { getNodesInRange, getTextNodes, type Leaf, type Piece } from './contentWalk.ts';
import { getResourceNode, WITHIN_TEXT } from './resourceAnchors.ts';
import { normalizeNodes } from './storedRange.ts';

const WORDS = /[\p{L}\p{N}]+/gu;
/** Letters of scripts that part their words: next to one of them no word begins or ends. */
const WORD_LETTER = /[\p{sc=Latin}\p{sc=Greek}\p{sc=Cyrillic}\p{sc=Arabic}\p{sc=Hebrew}\p{N}]/u;
/** In letters: of how long pieces two texts must have many in common to be the same but for a few changes. */
const PIECE = 4;

/**
 * Finds the range of a highlight by its place and its words: in a new version of the book others may stand there. Then
 * the same words are looked for in the page. Undefined when it no longer has them.
 */
export function findQuotedRange(
  highlight: HighlightDescriptor,
  quoted: string | undefined,
  root: Element,
  range = root.ownerDocument.createRange(),
): Range | undefined {
  const placed = normalizeNodes(highlight, root, range);
  const words = wordsOf(quoted ?? '');
  const pieces = placed ? getNodesInRange(placed) : [];
  const [found, wanted] = [wordsOf(pieces.map(textOf).join('')).join(''), words.join('')];
  if (wanted === '' || hasSameLetters(found, wanted) || hasInOrder(found, words)) return placed;
  if (findWords(words, root, pieces[0]?.node, range)) return range;
  // Corrected since, or read otherwise by another program, they are still the same words.
  return areAlike(found, wanted) ? placed : undefined;
}

/** Sets the range to where the words stand, closest to a node; without one, if they stand there only once. */
function findWords(words: string[], root: Element, near: Node | undefined, range: Range): boolean {
  const leaves = getTextNodes(root).map((leaf) => ({ leaf, text: textOf(leaf), start: 0 }));
  let all = '';
  let block: Element | undefined;
  for (const entry of leaves) {
    const nextBlock = getResourceNode(entry.leaf.node, WITHIN_TEXT, root);
    // No word runs from one paragraph into the next.
    if (nextBlock !== block) all += '\n';
    block = nextBlock;
    entry.start = all.length;
    all += entry.text;
  }
  const matches = [...findPassages(words, all)];
  const origin = leaves.find(({ leaf }) => leaf.node === near)?.start;
  if (origin === undefined && matches.length > 1) return false;
  const distance = ({ start }: Passage) => Math.abs(start - (origin ?? 0));
  const [match] = matches.toSorted((one, other) => distance(one) - distance(other));
  if (!match) return false;

  const first = leaves.findLast(({ start, text }) => text !== '' && start <= match.start)!;
  const last = leaves.findLast(({ start, text }) => text !== '' && start < match.end)!;
  if (first.leaf.kind === 'text') range.setStart(first.leaf.node, match.start - first.start);
  else range.setStartBefore(first.leaf.node);
  if (last.leaf.kind === 'text') range.setEnd(last.leaf.node, match.end - last.start);
  else range.setEndAfter(last.leaf.node);
  return true;
}

interface Passage {
  start: number;
  end: number;
}

/** Where a text has the words one after another, whatever stands between them. They may be those of a whole chapter. */
function* findPassages(words: string[], text: string): Generator<Passage> {
  const wanted = words.join('');
  let letters = '';
  /** Where in the text each of the letters stands. */
  const places: number[] = [];
  for (const { 0: word, index } of text.matchAll(WORDS)) {
    letters += word;
    for (let letter = 0; letter < word.length; letter += 1) places.push(index + letter);
  }
  for (let from = letters.indexOf(wanted); from >= 0; from = letters.indexOf(wanted, from + 1)) {
    let next = from;
    const areWhole = words.every(({ length }) => {
      next += length;
      return places[next - 1]! - places[next - length]! === length - 1;
    });
    const [start, end] = [places[from]!, places[next - 1]! + 1];
    const isPart = WORD_LETTER.test(text.charAt(start - 1)) || WORD_LETTER.test(text.charAt(end));
    if (areWhole && !isPart) yield { start, end };
  }
}

function textOf({ kind, node, ...part }: Leaf | Piece): string {
  if (kind === 'mathml') return readFormula(node).math?.textContent ?? '';
  if (kind !== 'text') return '';
  return 'from' in part ? node.data.slice(part.from, part.to) : node.data;
}

function wordsOf(text: string): string[] {
  return text.match(WORDS) ?? [];
}

/** In any order: what stands inside of a paragraph is quoted behind it. */
function hasSameLetters(one: string, other: string): boolean {
  if (one === other || one.length !== other.length) return one === other;
  const [first, second] = [one, other].map((text) => Array.from(text).toSorted().join(''));
  return first === second;
}

/** What was hidden between the words when they were highlighted, such as an answer, is not quoted. */
function hasInOrder(found: string, words: string[]): boolean {
  if (!found.startsWith(words[0]!) || !found.endsWith(words.at(-1)!)) return false;
  let place = 0;
  return words.every((word) => {
    const start = found.indexOf(word, place);
    place = start + word.length;
    return start >= 0;
  });
}

function areAlike(one: string, other: string): boolean {
  const [first, second] = [one, other].map(
    (text) => new Set(Array.from(text, (_letter, place) => text.slice(place, place + PIECE))),
  ) as [Set<string>, Set<string>];
  const common = [...first].filter((piece) => second.has(piece)).length;
  return common > 0.6 * Math.max(first.size, second.size);
}
