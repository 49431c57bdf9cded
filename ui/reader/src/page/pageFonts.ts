/*
 * Swaps the typeface of a page through a single style element: setPageFont removes the one it
 * added before, then appends the faces and a rule for the chosen font, or nothing for "book".
 */
import type { ReadingFont } from '../book/readingStyle.ts';
import { addRules } from './pageRules.ts';

import sans from '@fontsource-variable/source-sans-3/wght.css?inline';
import serif from '@fontsource-variable/source-serif-4/wght.css?inline';
import dyslexia from '@fontsource/opendyslexic/400.css?inline';
import dyslexiaBold from '@fontsource/opendyslexic/700.css?inline';

const FONTS: Record<Exclude<ReadingFont, 'book'>, { faces: string; family: string }> = {
  serif: { faces: serif, family: "'Source Serif 4 Variable', serif" },
  sans: { faces: sans, family: "'Source Sans 3 Variable', sans-serif" },
  dyslexia: { faces: dyslexia + dyslexiaBold, family: 'OpenDyslexic, sans-serif' },
};

const STYLE_ID = 'reader-font';

/** Sets the type of a page's text. Code, formulas and symbols keep theirs, since they mean something by it. */
export function setPageFont(page: Document, font: ReadingFont): void {
  page.getElementById(STYLE_ID)?.remove();
  // "book" returns only after the removal, so the page's own fonts show again. It has no entry in
  // FONTS.
  if (font === 'book' || !page.body) return;
  const { faces, family } = FONTS[font];
  // With !important the family wins over ordinary rules of the book, however specific they are.
  const rules = `${faces}
    body, body :not(pre, code, kbd, samp, var, math, math *, svg *, mjx-container, mjx-container *, .velmora-component *) {
      font-family: ${family} !important;
    }`;
  addRules(page, rules, STYLE_ID);
}
