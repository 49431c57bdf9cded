import { createRequire } from 'node:module';

import { escapeMarkup } from './markup.ts';

interface MathConverter {
  tex2mml(tex: string, options: { display: boolean }): string;
}

const require = createRequire(import.meta.url);
let converter: Promise<MathConverter> | undefined;

/**
 * Writes out the short forms of the page sources: `<x-figure>`, `<x-term>` (a glossary term), `<x-recall>` (one
 * that an earlier chapter explained), `<x-note>` (a footnote), `<x-say>` (a sentence that is narrated), and TeX in `<x-math>` (displayed) and `<x-m>`.
 */
export async function expandText(source: string): Promise<string> {
  const notes: string[] = [];
  let sentence = 0;
  const text = source
    // The formatter may break a line inside a tag.
    .replace(/(<\/?x-[a-z]+)\s+>/g, '$1>')
    .replace(/<x-figure\s([^>]*)>(.*?)<\/x-figure>/gs, (_, attributes: string, caption: string) =>
      toFigure(readAttributes(attributes), caption.trim()),
    )
    .replace(/<x-term(?: of="([^"]*)")?>(.*?)<\/x-term>/gs, (_, term: string | undefined, word: string) => {
      return `<a class="keyword" href="glossary.xhtml#${toTermId(term ?? word)}">${word.trim()}</a>`;
    })
    .replace(
      /<x-recall(?: of="([^"]*)")?>(.*?)<\/x-recall>/gs,
      (_, term: string | undefined, word: string) =>
        `<a href="glossary.xhtml#${toTermId(term ?? word)}"><dfn class="reminder">${word.trim()}</dfn></a>`,
    )
    .replace(/\s*<x-note>(.*?)<\/x-note>/gs, (_, note: string) => {
      notes.push(note.trim());
      const id = `note-${notes.length}`;
      return `<a class="noteref noteref_footnote" epub:type="noteref" href="#${id}">${notes.length}</a>`;
    })
    .replace(/<x-say>(.*?)<\/x-say>/gs, (_, words: string) => {
      sentence += 1;
      return `<span id="say-${sentence}">${words.trim()}</span>`;
    });
  const footnotes = notes.map(
    (note, index) =>
      `<aside class="footnote" epub:type="footnote" id="note-${index + 1}"><p>${note}</p></aside>`,
  );
  return expandMath([text.trimEnd(), ...footnotes].join('\n'));
}

function toTermId(term: string): string {
  return term.trim().toLowerCase().replace(/\s+/g, '-');
}

async function expandMath(text: string): Promise<string> {
  if (!/<x-m(ath)?>/.test(text)) return text;
  converter ??= (require('mathjax') as { init(options: object): Promise<MathConverter> }).init({
    loader: { load: ['input/tex'] },
  });
  const math = await converter;
  return text.replace(/<x-m(ath)?>(.*?)<\/x-m(?:ath)?>/gs, (_, display: string | undefined, tex: string) => {
    const plain = tex.trim().replaceAll('&lt;', '<').replaceAll('&gt;', '>').replaceAll('&amp;', '&');
    const formula = math
      .tex2mml(plain, { display: display !== undefined })
      .replaceAll(/ data-mjx-[a-z]+="[^"]*"/g, '')
      // Units are written close: "m/s".
      .replaceAll('<mo>/</mo>', '<mo lspace="0" rspace="0">/</mo>');
    const named = formula.replace('<math ', `<math alttext="${escapeMarkup(plain)}" `);
    return display === undefined ? named.replaceAll(/\n\s*/g, '') : `<div class="formula">${named}</div>`;
  });
}

function toFigure({ number, title, src, alt }: Record<string, string>, caption: string): string {
  const id = `figure-${number?.replace('.', '-')}`;
  return `<h4 class="figure-title"><span class="component-label">Figure ${number}</span> <span class="component-title">${title}</span></h4>
<div class="figure"><figure><img id="${id}" src="../images/${src}.svg" alt="${alt}"/><figcaption>${caption}</figcaption></figure></div>`;
}

function readAttributes(text: string): Record<string, string> {
  return Object.fromEntries(
    [...text.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, name, value]) => [name, value]),
  );
}
