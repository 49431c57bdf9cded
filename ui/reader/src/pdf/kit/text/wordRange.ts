import type { PDFTextPage, TextBoundInfo } from './PDFTextPage.ts';

/** Letters and digits of all scripts, with halves of those that take two code units. */
const WORD_CHARACTER = /^[\p{L}\p{M}\p{N}\p{Cs}.-]$/u;

/** The word around a character, joined where it is hyphenated across lines; else the character alone. */
export function findWordRange(page: PDFTextPage, index: number): TextBoundInfo {
  const startIndex = findWordStart(page, index);
  const endIndex = findWordEnd(page, index);
  return startIndex < 0 || endIndex < 0 ? { startIndex: index, endIndex: index } : { startIndex, endIndex };
}

function findWordStart(page: PDFTextPage, index: number): number {
  if (!isWordAt(page, index)) return -1;
  const line = page.getLineIndexByIndex(index);
  const first = firstOf(page, line);
  let start = index;
  while (start > first && isWordAt(page, start - 1)) start -= 1;
  if (start !== first || line === 0) return start;
  const above = lastOf(page, line - 1);
  if (above < 0) return -1;
  if (!isHyphenAt(page, first) && !isHyphenAt(page, above)) return first;
  const joined = findWordStart(page, above);
  return joined < 0 ? first : joined;
}

function findWordEnd(page: PDFTextPage, index: number): number {
  if (!isWordAt(page, index)) return -1;
  const line = page.getLineIndexByIndex(index);
  const last = lastOf(page, line);
  let end = index;
  while (end < last && isWordAt(page, end + 1)) end += 1;
  if (end !== last || line === page.lineCount - 1) return end;
  const below = firstOf(page, line + 1);
  if (below < 0) return -1;
  if (!isHyphenAt(page, last) && !isHyphenAt(page, below)) return last;
  const joined = findWordEnd(page, below);
  return joined < 0 ? last : joined;
}

function firstOf(page: PDFTextPage, line: number): number {
  return page.getLineObjects(line)[0]?.objIndex ?? -1;
}

function lastOf(page: PDFTextPage, line: number): number {
  const object = page.getLineObjects(line).at(-1);
  return object ? object.objIndex + object.getSize() - 1 : -1;
}

/** Whether the character belongs to a word. */
export function isWordAt(page: PDFTextPage, index: number): boolean {
  return WORD_CHARACTER.test(page.readText(index, 1));
}

function isHyphenAt(page: PDFTextPage, index: number): boolean {
  return page.readText(index, 1) === '-';
}
