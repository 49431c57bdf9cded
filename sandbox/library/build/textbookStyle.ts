import { createRequire } from 'node:module';
import { join } from 'node:path';

import type { EpubSource } from './epubSource.ts';

const { resolve } = createRequire(import.meta.url);
const SERIF = '@fontsource-variable/source-serif-4/files/source-serif-4-latin-wght';
const SANS = '@fontsource-variable/source-sans-3/files/source-sans-3-latin-wght';

/** What the textbooks share; a book may add a style sheet with its own colours. */
export const TEXTBOOK_STYLE: Pick<EpubSource, 'styles' | 'fonts'> = {
  styles: [join(import.meta.dirname, 'textbook.css')],
  fonts: {
    'serif.woff2': resolve(`${SERIF}-normal.woff2`),
    'serif-italic.woff2': resolve(`${SERIF}-italic.woff2`),
    'sans.woff2': resolve(`${SANS}-normal.woff2`),
  },
};
