import { SPOKEN_SYMBOLS } from './spokenSymbols.table.ts';

/** A formula with its alternative text, or any other tag; not what is less than something. */
const MARKUP =
  /<math\b[^>]*?\salttext="([^"]*)"[^>]*>[^]*?<\/math>|<!--[^]*?-->|<\/?[a-z][\w:-]*(?:\s[^>]*)?\/?>/gi;
const STYLES = ['mathbf', 'mathrm', 'mathit', 'textbf', 'textit', 'text'];
const POWERS: Readonly<Record<string, string>> = {
  2: ' squared',
  3: ' cubed',
  degrees: ' degrees',
  prime: ' prime',
};

/** A text with markup and formulas in words that can be read out. */
export function toSpeakableMath(markup?: string | null): string {
  if (!markup) return '';
  // All in one go: a "<" within a formula begins no tag.
  let text = decodeReferences(markup.replace(MARKUP, (_tag, alternative = '') => `${alternative} `));
  text = text.replace(/\\sqrt\[([^[\]]*)\]/g, ' root $1 of ');
  text = replaceCommand(text, 'sqrt', 1, ([content]) => `square root of ${content}`);
  for (const name of ['dfrac', 'frac']) {
    text = replaceCommand(text, name, 2, ([above, below]) => `${above} over ${below}`);
  }
  for (const name of STYLES) text = replaceCommand(text, name, 1, ([content]) => ` ${content} `);
  for (const [name, word] of Object.entries(SPOKEN_SYMBOLS)) {
    // Digits and signs can follow at once, as in "\times10" and "\lambda_1".
    text = text.replace(new RegExp(`([_^]?)\\\\${name}(?![A-Za-z])`, 'g'), (_match, sign: string) =>
      sign ? `${sign}{${word}}` : ` ${word} `,
    );
  }
  const toPower = (_match: string, content: string) =>
    POWERS[content.trim()] ?? ` to the power ${content.trim()}`;
  // Names of commands go before the braces: what stands in those is no part of a name.
  return text
    .replace(/\^\{([^{}]*)\}/g, toPower)
    .replace(/\^([A-Za-z0-9])/g, toPower)
    .replace(/_\{([^{}]*)\}/g, ' sub $1')
    .replace(/_([A-Za-z0-9])/g, ' sub $1')
    .replace(/\$\$?|\\[()[\]]/g, ' ')
    .replace(/\\(?:[A-Za-z]+|[,;:!])?/g, ' ')
    .replace(/[{}]/g, '')
    .replace(/(\d)(?=[A-Za-z])|([A-Za-z])(?=\d)/g, '$& ')
    .replace(/\s*=\s*/g, ' equals ')
    .replace(/\s\+(?=\s)/g, ' plus ')
    .replace(/\s-(?=\s)/g, ' minus ')
    .replace(/\s+/g, ' ')
    .trim();
}

/**
 * Puts words in place of a command and the groups in braces right behind it, from left to right; what was put in is
 * not looked at again. A command without its groups stays.
 */
function replaceCommand(
  text: string,
  name: string,
  count: number,
  write: (groups: readonly string[]) => string,
): string {
  const command = `\\${name}`;
  let result = '';
  let position = 0;
  for (;;) {
    const start = text.indexOf(command, position);
    if (start < 0) return result + text.slice(position);
    result += text.slice(position, start);
    position = start + command.length;
    const groups = readGroups(text, position, count);
    result += groups ? write(groups) : command;
    if (groups) position += groups.reduce((length, group) => length + group.length + 2, 0);
  }
}

function readGroups(text: string, position: number, count: number): string[] | undefined {
  const groups: string[] = [];
  let start = position;
  while (groups.length < count) {
    const end = findEnd(text, start);
    if (end < 0) return undefined;
    groups.push(text.slice(start + 1, end));
    start = end + 1;
  }
  return groups;
}

/** Where the brace that opens at a position is closed; -1 where none opens there. */
function findEnd(text: string, start: number): number {
  if (text[start] !== '{') return -1;
  let depth = 0;
  for (let place = start; place < text.length; place += 1) {
    if (text[place] === '{') depth += 1;
    if (text[place] === '}') depth -= 1;
    if (depth === 0) return place;
  }
  return -1;
}

const NAMED: Readonly<Record<string, string>> = {
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  apos: "'",
  nbsp: ' ',
};

/** Character references, such as "&lt;", as the characters that they stand for. */
function decodeReferences(text: string): string {
  return text.replace(/&(?:#(\d+)|#x([\da-f]+)|(\w+));/gi, (reference, decimal, hex, name: string) => {
    const code = decimal ? Number(decimal) : Number.parseInt(hex as string, 16);
    if (name) return NAMED[name.toLowerCase()] ?? reference;
    return code <= 0x10ffff ? String.fromCodePoint(code) : ' ';
  });
}
