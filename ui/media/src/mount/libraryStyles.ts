import { followSheets } from '../core/librarySheets.ts';

import core from '@velmora/framework/core.css?inline';

/** What a book says of its own headings, lists and sections is not meant for players. */
const RESET = [
  // Heavier than "figure img" and "p + p" of a book, and lighter than any class of ours.
  ':where(.velmora-component) :is(section, header, h2, h3, p, ul, li, button, input, label):not(x x) { all: revert }',
  // Filters stay: dark pages need them.
  `:where(.velmora-component) img:not(x x) { ${toReverts(
    'position inset display float width height min-width max-width min-height max-height margin padding border ' +
      'border-radius outline background box-shadow cursor object-fit transform',
  )} }`,
];

function toReverts(properties: string): string {
  return properties
    .split(' ')
    .map((property) => `${property}: revert;`)
    .join(' ');
}

/** What each page has on. */
const worn = new WeakMap<Document, Set<string>>();

/**
 * Styles what is drawn into the document of a frame, with the sheets of the components that are there; the book's own
 * stay as they are.
 */
export function dressForMedia(page: Document, signal: AbortSignal): void {
  const known = worn.get(page) ?? new Set();
  worn.set(page, known);
  const wear = (sheets: readonly string[]) => {
    const missing = sheets.filter((sheet) => !known.has(sheet));
    if (missing.length === 0) return;
    for (const sheet of missing) known.add(sheet);
    // A sheet of the main window is refused there.
    const { CSSStyleSheet } = page.defaultView as Window & typeof globalThis;
    const sheet = new CSSStyleSheet();
    sheet.replaceSync(missing.join('\n'));
    page.adoptedStyleSheets.push(sheet);
  };
  wear([...RESET, core]);
  followSheets(wear, signal);
}
