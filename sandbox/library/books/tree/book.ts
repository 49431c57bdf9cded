import { join } from 'node:path';

import type { EpubSource } from '../../build/epubSource.ts';
import { drawCover, drawRings, drawSeason } from './seasons.ts';
import { writeYear } from './yearRecords.ts';

export const tree: EpubSource = {
  folder: import.meta.dirname,
  version: '3.0',
  root: 'OPS/',
  identifier: 'urn:uuid:c0a9e7b2-3d44-4f7e-8a15-5e2b7d9c6f04',
  title: 'One Tree, Four Seasons',
  author: 'Noor van Dalen',
  language: 'en',
  anchor: 'data-contenturn',
  pages: [
    { file: 'cover', title: 'Cover', label: 'Cover' },
    { file: 'winter', title: 'Winter', label: '1' },
    { file: 'spring', title: 'Spring', label: '2' },
    { file: 'summer', title: 'Summer', label: '3' },
    { file: 'autumn', title: 'Autumn', label: '4' },
    { file: 'rings', title: 'How old is the tree?', label: '5', bodyClass: 'top' },
    { file: 'year', title: 'The year goes round', label: '6' },
  ],
  styles: [join(import.meta.dirname, 'style.css')],
  images: {
    'cover.svg': drawCover(['One Tree,', 'Four Seasons'], 'Noor van Dalen'),
    'winter.svg': drawSeason('winter'),
    'spring.svg': drawSeason('spring'),
    'summer.svg': drawSeason('summer'),
    'autumn.svg': drawSeason('autumn'),
    'rings.svg': drawRings(),
  },
  records: writeYear('The year goes round', ['Winter', 'Spring', 'Summer', 'Autumn']),
  layout: { height: 800, width: 600, versoStart: 0 },
};
