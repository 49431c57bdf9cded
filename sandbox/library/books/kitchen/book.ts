import { join } from 'node:path';

import { drawing, SOFT, text } from '../../build/drawing.ts';
import type { EpubSource } from '../../build/epubSource.ts';
import { TEXTBOOK_STYLE } from '../../build/textbookStyle.ts';

const GLASSES: [ph: number, content: string, colour: string][] = [
  [2, 'lemon', '#d8343f'],
  [4, 'tomato', '#b65a9c'],
  [7, 'water', '#7d5bb0'],
  [8, 'baking soda', '#4a6fb8'],
  [10, 'soap', '#3d9a78'],
  [12, 'washing soda', '#b9bf3a'],
];

function glass(x: number, y: number, colour: string): string {
  return `<path d="M${x + 4} ${y + 34}h72l-8 96h-56z" fill="${colour}"/><path d="M${x} ${y}h80l-12 134h-56z" fill="#fff" fill-opacity=".25" stroke="#5b6777" stroke-width="3" stroke-linejoin="round"/>`;
}

function cabbage(): string {
  return drawing(
    240,
    GLASSES.flatMap(([ph, content, colour], index) => {
      const x = 30 + index * 114;
      return [
        glass(x, 24, colour),
        text(x + 40, 190, String(ph), colour, 'text-anchor="middle" font-weight="700" font-size="20"'),
        text(x + 40, 214, content, SOFT, 'text-anchor="middle" font-size="15"'),
      ];
    }),
  );
}

function cover(): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 800"><rect width="600" height="800" fill="#fbe9dc"/>
<path d="M190 330h220l-12 110H202z" fill="#4a6fb8"/><path d="M202 440h196l-11 110H213z" fill="#8b58b2"/><path d="M213 550h174l-12 116H225z" fill="#d8343f"/>
<path d="M176 290h248l-42 390H218z" fill="none" stroke="#5a2a1c" stroke-width="9" stroke-linejoin="round"/>
<g fill="#fff" fill-opacity=".6"><circle cx="262" cy="600" r="11"/><circle cx="330" cy="560" r="7"/><circle cx="286" cy="500" r="9"/><circle cx="342" cy="450" r="12"/><circle cx="270" cy="392" r="6"/><circle cx="318" cy="356" r="9"/></g>
<g font-family="'Source Sans 3','Helvetica Neue',Arial,'Liberation Sans',sans-serif" fill="#5a2a1c"><text x="44" y="118" font-size="72" font-weight="700" letter-spacing="-2">The Kitchen</text><text x="44" y="190" font-size="72" font-weight="700" letter-spacing="-2">Laboratory</text><text x="47" y="232" font-size="25" fill="#b8442f">Three Experiments</text><text x="47" y="752" font-size="20">Emil Strand</text></g></svg>`;
}

export const kitchen: EpubSource = {
  ...TEXTBOOK_STYLE,
  styles: [...TEXTBOOK_STYLE.styles, join(import.meta.dirname, 'colours.css')],
  folder: import.meta.dirname,
  version: '3.0',
  root: 'OPS/',
  identifier: 'urn:uuid:71c3e9d4-5b2a-4d57-9d0f-0c8b6f1e2a03',
  title: 'The Kitchen Laboratory: Three Experiments',
  author: 'Emil Strand',
  language: 'en',
  anchor: 'data-contenturn',
  pages: [
    { file: 'cover', title: 'Cover', label: 'Cover', bodyClass: 'cover' },
    { file: 'cabbage', title: 'A vegetable that tells acids', label: '1' },
    { file: 'balloon', title: 'A balloon that blows itself up', label: '2' },
    { file: 'salt', title: 'Ice that melts in the cold', label: '3' },
    { file: 'glossary', title: 'Glossary', label: '4' },
  ],
  images: { 'cover.svg': cover(), 'cabbage.svg': cabbage() },
};
