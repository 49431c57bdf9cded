import { escapeMarkup, type TextPage } from '../../library/index.ts';

interface Passage {
  text: string;
  /** Path of the page, with its printed page or entry. */
  place: string;
}

const MOST_PASSAGES = 3;
/** Too common to tell what a question is about. */
const SMALL_WORDS = new Set(
  'about after also because before does from have here into just like more only other same some such than that their them then there these they this very what when where which while will with would your'.split(
    ' ',
  ),
);

/** An answer out of the book itself, as markup whose citations lead to their places. */
export function findAnswer(question: string, pages: TextPage[]): string {
  const words = toWords(question);
  const terms = pages.flatMap(readTerms).filter(({ term }) => isWithin(toWords(term), words));
  const passages = pages
    .flatMap(readPassages)
    .map((passage) => ({ ...passage, score: countShared(words, toWords(passage.text)) }))
    .filter(({ score }) => score >= Math.min(2, words.size))
    .sort((first, second) => second.score - first.score)
    .filter(({ place }, index, all) => all.findIndex((other) => other.place === place) === index)
    .slice(0, MOST_PASSAGES);
  if (terms.length === 0 && passages.length === 0) {
    return '<p>This book says nothing about that. Try it with other words, or mark a whole sentence.</p>';
  }
  let number = 0;
  const cite = (place: string) => {
    number += 1;
    return ` <a class="citationlink" href="${place}">${number}</a>`;
  };
  const explained = terms.map(
    ({ term, meaning, place }) =>
      `<p><strong>${escapeMarkup(term)}</strong>: ${escapeMarkup(meaning)}${cite(place)}</p>`,
  );
  const found = passages.map(({ text, place }) => `<li>${escapeMarkup(text)}${cite(place)}</li>`);
  return `${explained.join('')}${found.length > 0 ? `<h4>In this book</h4><ul>${found.join('')}</ul>` : ''}`;
}

function readTerms({ path, markup }: TextPage): { term: string; meaning: string; place: string }[] {
  const entries = markup.matchAll(/<dt id="([^"]+)">(.*?)<\/dt>\s*<dd[^>]*>(.*?)<\/dd>/gs);
  return [...entries].map(([, id = '', term = '', meaning = '']) => ({
    term: toText(term),
    meaning: toText(meaning),
    place: `${path}#${id}`,
  }));
}

/** Stands for a formula, without which its sentence makes no sense. */
const FORMULA = '\u25a1';

/** The sentences of the page's paragraphs. */
function readPassages({ path, markup }: TextPage): Passage[] {
  const printed = / id="(page-[^"]+)"/.exec(markup)?.[1];
  const place = printed ? `${path}#${printed}` : path;
  return [...markup.matchAll(/<p[\s>].*?<\/p>/gs)].flatMap(([paragraph]) =>
    toText(paragraph.replaceAll(/<math.*?<\/math>/gs, FORMULA))
      .split(/(?<=[.!?])\s+(?=[A-Z“])/)
      .filter((text) => text.length > 40 && !text.includes(FORMULA))
      .map((text) => ({ text, place })),
  );
}

function toText(markup: string): string {
  return markup
    .replaceAll(/<a class="noteref.*?<\/a>/gs, '')
    .replaceAll(/<[^>]*>/g, '')
    .replaceAll(/\s+/g, ' ')
    .replaceAll('&amp;', '&')
    .trim();
}

function toWords(text: string): Set<string> {
  const words = text.toLowerCase().match(/\p{L}{4,}/gu) ?? [];
  return new Set(words.filter((word) => !SMALL_WORDS.has(word)).map((word) => word.replace(/(es|s)$/, '')));
}

function isWithin(part: Set<string>, whole: Set<string>): boolean {
  return part.size > 0 && [...part].every((word) => whole.has(word));
}

function countShared(first: Set<string>, second: Set<string>): number {
  return [...first].filter((word) => second.has(word)).length;
}
