import { join } from 'node:path';

import type { EpubSource } from '../../build/epubSource.ts';

/** An audio book: each chapter has one recording, which its page plays; no page is marked sentence by sentence. */
export const nightWalks: EpubSource = {
  folder: import.meta.dirname,
  version: '3.0',
  root: 'OPS/',
  identifier: 'urn:uuid:9e0c2d7b-64b1-4b0e-a1c5-2f8d3e6a7c05',
  title: 'Night Walks: Three Stories for the Ears',
  author: 'Leila Haddad',
  language: 'en',
  anchor: 'data-contenturn',
  pages: [
    { file: 'cover', title: 'Cover', label: 'Cover', bodyClass: 'cover' },
    { file: 'lighthouse', title: 'The stairs of the lighthouse', label: '1' },
    { file: 'bridge', title: 'A bridge in two voices', label: '2' },
    // Goes on in the recording of its chapter.
    { file: 'bridge-answer', title: 'The answer', label: '3', level: 2 },
    { file: 'snow', title: 'What snow does to a street', label: '4' },
  ],
  styles: [join(import.meta.dirname, 'style.css')],
  images: { 'cover.svg': drawCover() },
};

function drawCover(): string {
  const rings = Array.from(
    { length: 9 },
    (_, index) =>
      `<circle cx="300" cy="430" r="${26 + index * 34}" fill="none" stroke="#f6d58a" stroke-opacity="${(0.75 - index * 0.08).toFixed(2)}" stroke-width="2.5"/>`,
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 800"><rect width="600" height="800" fill="#1c1940"/>
<path d="M0 800C120 690 210 640 300 560C390 640 480 690 600 800Z" fill="#2c2760"/>${rings.join('')}
<path d="M296 430h8v150h-8z" fill="#0f0d26"/><circle cx="300" cy="424" r="15" fill="#ffe7ae"/>
<g font-family="Georgia,'Liberation Serif',serif" fill="#fff"><text x="44" y="118" font-size="72">Night Walks</text><text x="47" y="160" font-size="25" fill="#c9c3f0">Three Stories for the Ears</text><text x="47" y="752" font-size="21">Leila Haddad</text></g></svg>`;
}
