import { foldText, foldWithPlaces } from './foldText.ts';

/** Where in a text the words stand. */
export interface TextSpan {
  start: number;
  end: number;
}

/** Words with some of the text around them. */
export interface Excerpt {
  before: string;
  words: string;
  after: string;
}

/** Stands between the paragraphs of a text. */
export const BLOCK_END = '\u2029';

const SURROUNDINGS = 60;

/** Finds the words in a text that is known in its folded form too: most pages don't hold them. */
export function findSpans(text: string, foldedText: string, words: string): TextSpan[] {
  const wanted = foldText(words).trim();
  if (!wanted || !foldedText.includes(wanted)) return [];
  const { text: folded, places } = foldWithPlaces(text);
  const spans: TextSpan[] = [];
  for (let at = folded.indexOf(wanted); at >= 0; at = folded.indexOf(wanted, at + wanted.length)) {
    spans.push({ start: places[at]!, end: findEnd(text, places[at + wanted.length - 1]!) });
  }
  return spans;
}

export function makeExcerpt(text: string, { start, end }: TextSpan): Excerpt {
  // Gaps may be long in the text and are short on the page.
  const before = tidy(
    text
      .slice(Math.max(0, start - 4 * SURROUNDINGS), start)
      .split(BLOCK_END)
      .at(-1)!,
  );
  const after = tidy(text.slice(end, end + 4 * SURROUNDINGS).split(BLOCK_END)[0]!);
  return {
    before: before.length > SURROUNDINGS ? `…${before.slice(-SURROUNDINGS).replace(/^\S*\s/, '')}` : before,
    words: tidy(text.slice(start, end)),
    after: after.length > SURROUNDINGS ? `${after.slice(0, SURROUNDINGS).replace(/\s\S*$/, '')}…` : after,
  };
}

function tidy(text: string): string {
  return text.replaceAll(/\s+/g, ' ');
}

/** The end of the letter that begins here, with the marks that belong to it. */
function findEnd(text: string, place: number): number {
  const letter = /^.\p{M}*/su.exec(text.slice(place, place + 16));
  return place + (letter?.[0].length ?? 1);
}
