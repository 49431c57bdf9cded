import { join } from 'node:path';

import type { EpubSource } from '../../build/epubSource.ts';
import { nightSkyCover, orionChart, ploughChart } from './starCharts.ts';

export const nightSky: EpubSource = {
  folder: import.meta.dirname,
  version: '2.0',
  root: 'OEBPS/',
  identifier: 'urn:uuid:5c1a4a0e-2f0d-4b52-9a3e-6f1f5c0a7b11',
  title: 'The Night Sky: A First Guide',
  author: 'Ines Halloran',
  language: 'en',
  pages: [
    { file: 'cover', title: 'Cover' },
    { file: 'looking-up', title: 'Looking up' },
    { file: 'signposts', title: 'Two signposts', level: 2 },
    { file: 'finding-north', title: 'Finding north', level: 3 },
    { file: 'orion', title: 'Orion, the winter signpost', level: 3 },
    { file: 'measuring', title: 'Measuring with your hand', level: 2 },
    { file: 'notes', title: 'Your first four evenings' },
  ],
  styles: [join(import.meta.dirname, 'style.css')],
  images: { 'cover.svg': nightSkyCover(), 'plough.svg': ploughChart(), 'orion.svg': orionChart() },
};
