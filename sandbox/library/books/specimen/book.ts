import { createRequire } from 'node:module';
import { join } from 'node:path';

import type { EpubSource, PageSource } from '../../build/epubSource.ts';
import { banner, cover, ornament, poster, press, typeCase, waltz } from './plates.ts';

const { resolve } = createRequire(import.meta.url);

const FIXED = 'rendition:layout-pre-paginated';
const HALF = { width: 600, height: 760 };

const ORNAMENT: PageSource = {
  file: 'ornament',
  title: 'Ornament',
  unlisted: true,
  size: 'window',
  spineProperties: FIXED,
};

/** Text that flows around plates of many sizes, and much else that books may do and few of them need. */
export const specimen: EpubSource = {
  folder: import.meta.dirname,
  version: '3.0',
  root: 'OPS/',
  identifier: 'urn:uuid:b7f1d0a2-9c38-4e6d-8a41-6d5e2c9b1f06',
  title: 'Letters and Pages: A Specimen Book',
  author: 'Tomas Wieland',
  language: 'en',
  anchor: 'data-contenturn',
  pages: [
    { file: 'cover', title: 'Cover', bodyClass: 'cover' },
    { file: 'letters', title: 'A typeface with heavy feet' },
    {
      file: 'poster',
      title: 'The parts of a letter',
      bodyClass: 'plate',
      size: { width: 800, height: 1100 },
      spineProperties: `${FIXED} rendition:page-spread-center`,
    },
    ORNAMENT,
    { file: 'formulas', title: 'Setting formulas' },
    {
      file: 'type-case-left',
      title: 'The type case',
      bodyClass: 'plate',
      size: HALF,
      spineProperties: `${FIXED} page-spread-left`,
    },
    {
      file: 'type-case-right',
      title: 'The type case, right half',
      unlisted: true,
      bodyClass: 'plate',
      size: HALF,
      spineProperties: `${FIXED} page-spread-right`,
    },
    { file: 'signs', title: 'Signs of other typesetters' },
    {
      file: 'banner',
      title: 'The alphabet in one line',
      contentsPicture: { file: 'banner.svg', tip: 'Plate 3' },
      bodyClass: 'plate',
      size: { width: 1400, height: 420 },
      spineProperties: `${FIXED} rendition:spread-none`,
    },
    // The same leaf again.
    ORNAMENT,
    { file: 'waltz', title: 'Music, set in type', standsFor: 'files/waltz.musicxml' },
    { file: 'colophon', title: 'About this book' },
  ],
  styles: [join(import.meta.dirname, 'style.css')],
  images: {
    'cover.svg': cover(),
    'ornament.svg': ornament(),
    'poster.svg': poster(),
    'type-case-left.svg': typeCase('left'),
    'type-case-right.svg': typeCase('right'),
    'banner.svg': banner(),
    'press.svg': press(),
  },
  lockedFonts: {
    'heavy.woff2': resolve('@fontsource/opendyslexic/files/opendyslexic-latin-400-normal.woff2'),
  },
  extras: {
    // Not a picture: no system shall be able to show it.
    'images/press.jxr': { content: 'II\xbc', mediaType: 'image/vnd.ms-photo' },
    'files/waltz.musicxml': { content: waltz(), mediaType: 'application/vnd.recordare.musicxml+xml' },
  },
  fallbacks: { 'images/press.jxr': 'images/press.svg', 'files/waltz.musicxml': 'text/waltz.xhtml' },
};
