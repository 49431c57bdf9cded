import { addRules } from '../page/pageRules.ts';
import { type DocumentText, readDocumentText, toRange } from '../words/documentText.ts';
import { foldText } from '../words/foldText.ts';
import { findSpans, makeExcerpt, type TextSpan } from '../words/textSpans.ts';
import type { SearchHit } from './bookSearch.ts';

const ALL = 'reader-search';
const CHOSEN = 'reader-search-chosen';
const STYLE_ID = 'reader-search-style';
const STYLE = `
  ::highlight(${ALL}) { background-color: #ffe28a; color: #1c1c1c }
  ::highlight(${CHOSEN}) { background-color: #ff9d3c; color: #1c1c1c }`;

/** Marks the words in a page without changing it, so that notes find their places as before. */
export function markWords(page: Document, words: string, chosen: SearchHit | undefined): void {
  const view = page.defaultView as (Window & typeof globalThis) | null;
  if (!view?.CSS.highlights || !page.body) return;
  view.CSS.highlights.delete(ALL);
  view.CSS.highlights.delete(CHOSEN);
  const { text, spans } = find(page, words);
  if (spans.length === 0) return;
  if (!page.getElementById(STYLE_ID)) addRules(page, STYLE, STYLE_ID);
  const found = chosen && pickSpan(text, spans, chosen);
  const others = spans.filter((span) => span !== found);
  view.CSS.highlights.set(ALL, new view.Highlight(...others.map((span) => toRange(text, span))));
  if (found) view.CSS.highlights.set(CHOSEN, new view.Highlight(toRange(text, found)));
}

/** The place of a hit in the page as it is shown. */
export function findHit(page: Document, words: string, hit: SearchHit): Range | undefined {
  const { text, spans } = find(page, words);
  const span = pickSpan(text, spans, hit);
  return span && toRange(text, span);
}

function find(page: Document, words: string) {
  const text = readDocumentText(page.body);
  return { text, spans: findSpans(text.text, foldText(text.text), words) };
}

/** The reader's own tools may have added text to the page, or set a formula anew: the words around decide. */
function pickSpan({ text }: DocumentText, spans: TextSpan[], hit: SearchHit): TextSpan | undefined {
  const fits = (span: TextSpan | undefined) => {
    const { before, after } = makeExcerpt(text, span ?? { start: 0, end: 0 });
    return before === hit.before && after === hit.after;
  };
  const inOrder = spans[hit.order];
  return fits(inOrder) ? inOrder : (spans.find(fits) ?? inOrder ?? spans.at(-1));
}
