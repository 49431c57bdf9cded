import { cleanMarkup } from '@velmora/framework/content';
import { Marked } from 'marked';

import { putFormulasBack, takeFormulas } from './formulas.ts';

const markdown = new Marked({
  async: false,
  // Addresses in a text, such as those of students, are no links unless they are written as one.
  tokenizer: { url: () => undefined },
});

/** A text, such as a name that somebody has chosen, in which nothing stands for markdown, markup or a formula. */
export function quoteText(text: string): string {
  return text.replace(/[^\p{L}\p{N}\s]/gu, (sign) => `&#${sign.codePointAt(0)};`);
}

export interface ConvertedText {
  /** Safe to be put into the page. */
  markup: string;
  hasFormulas: boolean;
}

/** Markdown with formulas as markup. A text of one line is no list and no heading, however it begins. */
export function convertText(source: string): ConvertedText {
  const { text, formulas } = takeFormulas(source);
  const isLine = !text.trim().includes('\n');
  const converted = isLine ? markdown.parseInline(text) : markdown.parse(text);
  return {
    markup: cleanMarkup(putFormulasBack(converted as string, formulas)),
    hasFormulas: formulas.length > 0,
  };
}
