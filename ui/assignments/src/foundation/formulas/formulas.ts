import { escapeHtml } from '@velmora/framework/content';

/** A private sign on both sides of a number: markdown and markup take it for plain text. */
const MARK = /\uE000(\d+)\uE001/g;

/**
 * The notations in which services write formulas. A single dollar sign is one only without a blank inside and
 * without a digit behind: "$5 and a hat $10" are prices.
 */
const FORMULAS = new RegExp(
  [
    /\\\$\$(?<ascii>[^]+?)\\\$\$/,
    /\$\$(?<display>[^]+?)\$\$/,
    /\\{1,2}\[(?<squared>[^]+?)\\{1,2}\]/,
    /\\{1,2}\((?<round>.+?)\\{1,2}\)/,
    /(?<!\\)\$(?!\s)(?<dollar>(?:\\.|[^$\\\n])+?)(?<!\s)\$(?!\d)/,
    /(?<mathml><math\b[^]*?<\/math>)/,
  ]
    .map(({ source }) => source)
    .join('|'),
  'gi',
);

/** A text with marks in place of its formulas, and the formulas as markup that the math engine reads. */
export interface FormulaText {
  text: string;
  formulas: string[];
}

/** Takes formulas out of a text before others read it: markdown eats their signs, the browser their "<". */
export function takeFormulas(source: string): FormulaText {
  const formulas: string[] = [];
  const text = source.replaceAll(/[\uE000\uE001]/g, '').replace(FORMULAS, (...match: unknown[]) => {
    const found = match.at(-1) as Record<string, string | undefined>;
    formulas.push(toMarkup(found));
    return `\uE000${formulas.length - 1}\uE001`;
  });
  return { text, formulas };
}

export function putFormulasBack(markup: string, formulas: readonly string[]): string {
  return markup.replace(MARK, (_mark, position: string) => formulas[Number(position)] ?? '');
}

function toMarkup({
  ascii,
  display,
  squared,
  round,
  dollar,
  mathml,
}: Record<string, string | undefined>): string {
  if (mathml) return mathml;
  if (ascii) return escapeHtml(`\\$$${ascii}\\$$`);
  return escapeHtml(display ? `$$${display}$$` : `\\(${squared ?? round ?? dollar}\\)`);
}
