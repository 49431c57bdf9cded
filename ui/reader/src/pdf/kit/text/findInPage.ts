import { foldLetters } from '../../../words/foldText.ts';
import type { PDFTextPage } from './PDFTextPage.ts';

/** Characters of a page. */
export interface TextHit {
  start: number;
  count: number;
}

export interface SearchRules {
  isCaseKept?: boolean;
  isWholeWord?: boolean;
}

const SOFT_HYPHEN = '\u00AD';

/** Text as it is compared, and the page's character behind each of its code units. */
interface ComparedText {
  text: string;
  places: number[];
}

/** Finds a text across lines and gaps, whatever its accents, and words that are hyphenated at a line's end. */
export function findInPage(page: PDFTextPage, wanted: string, rules: SearchRules = {}): TextHit[] {
  const fold = (text: string) => foldLetters(text, rules.isCaseKept);
  const query = fold(wanted.trim().replaceAll(/\s+/g, ' '));
  if (!query) return [];
  const hits = new Map<number, TextHit>();
  // A hyphen at a line's end may be the word's own or that of the line.
  for (const isHyphenKept of [false, true]) {
    const compared = toComparedText(page, fold, isHyphenKept);
    for (const hit of findAll(compared, query, rules.isWholeWord === true)) hits.set(hit.start, hit);
  }
  return [...hits.values()].toSorted((first, second) => first.start - second.start);
}

function findAll({ text, places }: ComparedText, query: string, isWholeWord: boolean): TextHit[] {
  const hits: TextHit[] = [];
  const isLetter = (place: number) => /[\p{L}\p{N}]/u.test(text.charAt(place));
  for (let at = text.indexOf(query); at >= 0; at = text.indexOf(query, at + query.length)) {
    const end = at + query.length;
    if (isWholeWord && (isLetter(at - 1) || isLetter(end))) continue;
    hits.push({ start: places[at]!, count: places[end - 1]! - places[at]! + 1 });
  }
  return hits;
}

function toComparedText(
  page: PDFTextPage,
  fold: (text: string) => string,
  isHyphenKept: boolean,
): ComparedText {
  const compared: ComparedText = { text: '', places: [] };
  const add = (text: string, place: number) => {
    compared.text += text;
    for (let unit = 0; unit < text.length; unit += 1) compared.places.push(place);
  };
  for (const [order, object] of page.textObjectList.entries()) {
    const next = page.textObjectList[order + 1];
    const last = object.objIndex + object.getSize() - 1;
    const isBroken = next?.lineIndex !== object.lineIndex && /\p{L}-$/u.test(object.objText);
    // Code unit by code unit, as the page counts its characters.
    for (const [place, letter] of object.objText.split('').entries()) {
      const index = object.objIndex + place;
      const isLineHyphen = isBroken && !isHyphenKept && index === last;
      if (letter !== SOFT_HYPHEN && !isLineHyphen) add(/\s/.test(letter) ? ' ' : fold(letter), index);
    }
    const isJoined = isBroken || (next?.lineIndex === object.lineIndex && next.objIndex === last + 1);
    if (next && !isJoined && !compared.text.endsWith(' ')) add(' ', last);
  }
  return compared;
}
