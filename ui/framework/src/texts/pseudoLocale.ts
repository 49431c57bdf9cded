import type { MessageTable } from './messageTables.ts';

const LENGTHENING = 0.3;
const FILLERS = '一二三四五六七八九十';

const LOOK_ALIKES: Record<string, string> = {
  A: 'ÀÁÂÃÄÅĀĂ',
  B: 'ƁɃ',
  C: 'ÇĆĈĊČ',
  D: 'ĎĐƊ',
  E: 'ÈÉÊËĒĔĖĘĚ',
  F: 'ƑḞ',
  G: 'ĜĞĠĢ',
  H: 'ĤĦ',
  I: 'ÌÍÎÏĨĪĬĮ',
  J: 'ĴɈ',
  K: 'ĶƘ',
  L: 'ĹĻĽŁ',
  M: 'ḾṀ',
  N: 'ÑŃŅŇ',
  O: 'ÒÓÔÕÖØŌŎŐ',
  P: 'ƤṔ',
  Q: 'ɊǪ',
  R: 'ŔŖŘ',
  S: 'ŚŜŞŠ',
  T: 'ŢŤŦ',
  U: 'ÙÚÛÜŨŪŬŮŰŲ',
  V: 'ṼṾ',
  W: 'ŴẀẂẄ',
  X: 'ẊẌ',
  Y: 'ÝŶŸ',
  Z: 'ŹŻŽ',
  a: 'àáâãäåāă',
  b: 'ƀɓ',
  c: 'çćĉċč',
  d: 'ďđɗ',
  e: 'èéêëēĕėęě',
  f: 'ƒḟ',
  g: 'ĝğġģ',
  h: 'ĥħ',
  i: 'ìíîïĩīĭį',
  j: 'ĵɉ',
  k: 'ķƙ',
  l: 'ĺļľł',
  m: 'ḿṁ',
  n: 'ñńņň',
  o: 'òóôõöøōŏő',
  p: 'ƥṕ',
  q: 'ɋǫ',
  r: 'ŕŗř',
  s: 'śŝşš',
  t: 'ţťŧ',
  u: 'ùúûüũūŭůűų',
  v: 'ṽṿ',
  w: 'ŵẁẃẅ',
  x: 'ẋẍ',
  y: 'ýŷÿ',
  z: 'źżž',
};

/** The language whose texts are made up for testing, if there is to be one. */
export const pseudoLocale = { code: null as string | null };

/** A copy of the table whose texts show at a glance what is not translated and what has no room to grow. */
export function createPseudoLocaleMessages(messages: MessageTable): MessageTable {
  return Object.fromEntries(Object.entries(messages).map(([id, text]) => [id, toPseudoText(text)]));
}

function toPseudoText(text: string): string {
  const filler = Array.from({ length: Math.floor(text.length * LENGTHENING) }, pickFiller).join('');
  return `[!!${accentOutsidePlaceholders(text)}${filler}!!]`;
}

/** Arguments with all that they enclose, tags and "<<name>>" marks stay: the text could not be filled in otherwise. */
function accentOutsidePlaceholders(text: string): string {
  let depth = 0;
  let result = '';
  for (const part of text.split(/([{}]|<[^\s>]+>)/)) {
    if (part === '{') depth += 1;
    result += depth > 0 || part.startsWith('<') ? part : accent(part, text.length);
    if (part === '}') depth -= 1;
  }
  return result;
}

function accent(text: string, length: number): string {
  return text.replaceAll(/[a-z]/gi, (letter) => {
    const choices = LOOK_ALIKES[letter] ?? letter;
    return choices[length % choices.length] ?? letter;
  });
}

function pickFiller(): string {
  return FILLERS.charAt(Math.floor(Math.random() * FILLERS.length));
}
