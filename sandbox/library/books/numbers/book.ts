import { join } from 'node:path';

import { curve, drawing, line, scatter, SOFT, text } from '../../build/drawing.ts';
import type { EpubSource } from '../../build/epubSource.ts';
import { TEXTBOOK_STYLE } from '../../build/textbookStyle.ts';

const VIOLET = '#7a4fb5';
const ORANGE = '#b3541e';

function average(): string {
  const scale = 0.012;
  const bars = Array.from({ length: 10 }, (_, index) => {
    const height = (index === 9 ? 22_000 : 2_000) * scale;
    const colour = index === 9 ? ORANGE : VIOLET;
    return `<rect x="${70 + index * 46}" y="${300 - height}" width="34" height="${height}" rx="3" fill="${colour}"/>`;
  });
  const level = (value: number, name: string, colour: string) => [
    line(60, 300 - value * scale, 545, 300 - value * scale, colour, 'stroke-dasharray="6 5"'),
    text(556, 306 - value * scale, name, colour, 'font-weight="600"'),
  ];
  return drawing(330, [
    ...bars,
    line(60, 301, 545, 301, SOFT),
    ...level(4_000, 'mean 4,000', ORANGE),
    ...level(2_000, 'median 2,000', VIOLET),
  ]);
}

function storks(): string {
  const places = scatter(46, 0.754878);
  const points = scatter(46).map((size, index) => {
    const spread = ((places[index] ?? 0) - 0.5) * 90;
    return `<circle cx="${90 + size * 540}" cy="${275 - size * 190 + spread}" r="6" fill="${VIOLET}" fill-opacity=".65"/>`;
  });
  return drawing(360, [
    line(70, 320, 680, 320, SOFT),
    line(70, 320, 70, 30, SOFT),
    curve(90, 640, (x) => 275 - ((x - 90) / 540) * 190, ORANGE, 3),
    ...points,
    text(680, 345, 'pairs of storks', SOFT, 'text-anchor="end"'),
    text(84, 42, 'births', SOFT),
  ]);
}

function cover(): string {
  const heights = scatter(15, 0.42);
  const colours = ['#f2b134', '#e4572e', '#a78bd6', '#ffffff', '#6fc3b2'];
  const bars = heights.map(
    (height, index) =>
      `<rect x="${30 + index * 36.5}" y="${690 - 60 - height * 300}" width="26" height="${60 + height * 300}" rx="4" fill="${colours[index % 5]}"/>`,
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 800"><rect width="600" height="800" fill="#3d2a5c"/>${bars.join('')}
<g font-family="'Source Sans 3','Helvetica Neue',Arial,'Liberation Sans',sans-serif" fill="#fff"><text x="32" y="120" font-size="74" font-weight="700" letter-spacing="-2">Numbers</text><text x="32" y="194" font-size="74" font-weight="700" letter-spacing="-2">in the News</text><text x="35" y="238" font-size="25" fill="#cdbdea">A Little Statistics</text><text x="35" y="752" font-size="20">Ruth Adeyemi</text></g></svg>`;
}

export const numbers: EpubSource = {
  ...TEXTBOOK_STYLE,
  styles: [...TEXTBOOK_STYLE.styles, join(import.meta.dirname, 'colours.css')],
  folder: import.meta.dirname,
  version: '3.0',
  root: 'OPS/',
  identifier: 'urn:uuid:2e5b6f0c-0a51-4c0e-8f5a-9d1f2a7c4b02',
  title: 'Numbers in the News: A Little Statistics',
  author: 'Ruth Adeyemi',
  language: 'en',
  anchor: 'resource',
  pages: [
    { file: 'cover', title: 'Cover', label: 'Cover', bodyClass: 'cover' },
    { file: 'average', title: 'Which average?', label: '1' },
    { file: 'percent', title: 'Twice as likely as what?', label: '2' },
    { file: 'storks', title: 'Do storks bring babies?', label: '3' },
    { file: 'glossary', title: 'Glossary', label: '4' },
  ],
  images: { 'cover.svg': cover(), 'average.svg': average(), 'storks.svg': storks() },
};
