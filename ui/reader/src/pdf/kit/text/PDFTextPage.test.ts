/*
 * Builds text pages from hand-written entries or from plain lines and checks what they answer
 * about characters, gaps, lines, words and search hits. A page has to go through `init` before it
 * is asked anything, which `read` sees to. Two counts run side by side: positions among the page's
 * characters, where a gap takes up a place and a line break none, and positions in the page's
 * text, where a break takes two.
 */
import { describe, expect, test, vi } from 'vitest';

import { printText } from '../../testPages.ts';
import { findInPage } from './findInPage.ts';
import { PDFTextPage } from './PDFTextPage.ts';
import type { TextObjectEntry, TextRecord } from './textRecord.ts';

function read(texts: TextObjectEntry[] | string[]): PDFTextPage {
  const page = new PDFTextPage();
  const record = typeof texts[0] === 'string' ? printText(texts as string[]) : { pagenum: 0, texts };
  // `init` answers false for a damaged record instead of throwing, so without this check a bad
  // fixture would pass as an empty page.
  expect(page.init(record as TextRecord)).toBe(true);
  return page;
}

/** An entry whose characters stand beside each other, ten points wide. */
function entry(li: number, oi: number, ci: number, text: string): TextObjectEntry {
  const cs = text
    .split('')
    .map((letter, place): TextObjectEntry['cs'][number] => [
      10 * (oi + place),
      100 - 20 * li,
      10,
      12,
      letter.charCodeAt(0),
    ]);
  return { li, oi, ci, cs };
}

test('a page without text answers every question', () => {
  const page = read([]);
  expect([page.getSize(), page.getStrSize(), page.lineCount]).toEqual([0, 0, 0]);
  expect(page.getPDFRect(0, 1)).toEqual([]);
  expect(page.getCharIndexByPoint({ x: 1, y: 1 })).toBe(-1);
  expect(page.getLineIndexByIndex(0)).toBe(-1);
  expect(page.getWordRange(0, { startIndex: 0, endIndex: 0 })).toBe(false);
  expect(page.getPageAllText()).toBe('');
});

test('a damaged record is refused', () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const broken = (record: unknown) => new PDFTextPage().init(record as TextRecord);
  const character = [0, 0, 10, 12, 65];
  expect(broken(undefined)).toBe(false);
  expect(broken({ texts: [] })).toBe(false);
  expect(broken({ pagenum: 0, texts: [{ li: 0, oi: 0, cs: [] }] })).toBe(false);
  // A sixth value makes the constructor of the text object throw, which `init` catches and turns
  // into false.
  expect(broken({ pagenum: 0, texts: [{ li: 0, oi: 0, ci: 0, cs: [[...character, 1]] }] })).toBe(false);
  // Numbers that arrive as strings are parsed, so this record counts as whole.
  expect(broken({ pagenum: '0', texts: [{ li: '0', oi: '0', ci: '0', cs: [character] }] })).toBe(true);
});

test.each([
  {
    name: 'a gap in a line is a blank and counts as one character',
    texts: [entry(0, 5, 5, 'hello'), entry(0, 11, 11, 'much')],
    range: [5, 8],
    text: 'hello mu',
  },
  {
    name: 'a range that begins in a gap begins with a blank',
    texts: [entry(0, 0, 0, 'a'), entry(0, 2, 2, 'b')],
    range: [1, 2],
    text: ' b',
  },
  {
    name: 'lines whose text goes on are joined',
    texts: [entry(0, 0, 0, 'sea-'), entry(1, 4, 4, 'side')],
    range: [0, 8],
    text: 'sea-side',
  },
  {
    name: 'other lines are broken',
    texts: [entry(0, 0, 0, 'one'), entry(1, 3, 5, 'two')],
    range: [0, 6],
    text: 'one\r\ntwo',
  },
  {
    name: 'a wide gap swallows nothing of what follows',
    texts: [entry(0, 0, 0, 'one'), entry(0, 6, 6, 'two')],
    range: [0, 9],
    text: 'one two',
  },
])('$name', ({ texts, range: [start = 0, count = 0], text }) => {
  // The count is one of page characters, not of the result's length: from 5, eight characters are
  // the five of "hello", the gap at 10 and two of "much". A line break uses up none, so six
  // characters give the eight code units of "one\r\ntwo".
  expect(read(texts).readText(start, count)).toBe(text);
});

test('measures a range in one rectangle for each entry', () => {
  const page = read([entry(0, 0, 0, 'one'), entry(0, 4, 4, 'two')]);
  // The range covers characters 1 to 4. The gap at 3 counts but has no rectangle, which leaves two
  // letters of "one" and the first of "two".
  expect(page.getPDFRect(1, 4)).toEqual([
    { left: 10, top: 112, right: 30, bottom: 100 },
    { left: 40, top: 112, right: 50, bottom: 100 },
  ]);
});

test('tells on which side of a character a point lies', () => {
  const page = read([entry(0, 0, 0, 'ab')]);
  const caret = { index: -1, bLeft: true };
  // The box of "b" runs from 10 to 20, so its middle is 15: 14 falls on the left side and 16 on
  // the right.
  expect(page.getCaretAtPoint({ x: 14, y: 105 }, caret)).toBe(true);
  expect(caret).toEqual({ index: 1, bLeft: true });
  page.getCaretAtPoint({ x: 16, y: 105 }, caret);
  expect(caret).toEqual({ index: 1, bLeft: false });
  expect(page.getCaretAtPoint({ x: 16, y: 120 }, caret)).toBe(false);
});

test.each([
  { offset: 1, index: 1, name: 'within an entry' },
  { offset: 3, index: 3, name: 'at the end of a line' },
  { offset: 9, index: 7, name: 'at a gap' },
  { offset: 14, index: -1, name: 'behind the page' },
])('finds the character behind a place of the text: $name', ({ offset, index }) => {
  // The text has "one" at 0, a break at 3 and 4, "four" at 5, a gap at 9 and "six" at 10. Its size
  // is 10 + 3 + 1 = 14, so 14 is the first offset outside.
  const page = read([entry(0, 0, 0, 'one'), entry(1, 3, 5, 'four'), entry(1, 8, 10, 'six')]);
  expect(page.getObjIndexByCharIndex(offset)).toBe(index);
});

describe('a word', () => {
  test.each([
    { name: 'ends at a gap', lines: ['one two three'], at: 'two', word: 'two' },
    { name: 'has letters of all scripts', lines: ['der Größe nach'], at: 'ße', word: 'Größe' },
    { name: 'is joined across lines', lines: ['at the sea-', 'side again'], at: 'side', word: 'sea-side' },
    {
      name: 'ends with its line, however the next one ends',
      lines: ['the big', 'house is inter-', 'esting'],
      at: 'big',
      word: 'big',
    },
    { name: 'is no sign alone', lines: ['one (two)'], at: '(', word: '(' },
  ])('$name', ({ lines, at, word }) => {
    const page = read(lines);
    const [hit] = findInPage(page, at);
    const range = { startIndex: -1, endIndex: -1 };
    page.getWordRange(hit!.start, range);
    // The end index belongs to the range, hence the one that is added.
    expect(page.readText(range.startIndex, range.endIndex - range.startIndex + 1)).toBe(word);
  });
});

test.each([
  { name: 'across lines, whatever its case', wanted: 'ONE two', hits: ['one\r\ntwo'] },
  { name: 'whatever its accents', wanted: 'cafe', hits: ['café'] },
  { name: 'when a line breaks it', wanted: 'seaside', hits: ['sea-side'] },
  { name: 'with a hyphen of its own at the line’s end', wanted: 'sea-side', hits: ['sea-side'] },
  { name: 'as a whole word only', wanted: 'two', rules: { isWholeWord: true }, hits: ['two'] },
])('text is found $name', ({ wanted, rules, hits }) => {
  const page = read(['and one', 'two twofold café sea-', 'side']);
  // Hits are read back from the page, so they show its own case, accents, hyphens and breaks
  // rather than the form in which they were compared.
  const texts = findInPage(page, wanted, rules).map(({ start, count }) => page.readText(start, count));
  expect(texts).toEqual(hits);
});
