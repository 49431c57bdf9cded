import { join } from 'node:path';

import { FRAME_SCRIPT } from '../app/src/contract/files.ts';
import { bundledScript } from './bundledScript.ts';

/** The browser runs the script in every document; the pages of a book lie in the reader's own frames. */
const IS_PAGE = "window.frameElement?.matches('.bookFrame') && location.href !== 'about:blank'";

/** What each page of a book runs before anything of its own. */
export const frameScript = () =>
  bundledScript({
    address: FRAME_SCRIPT,
    entry: join(import.meta.dirname, '../ui/reader/src/frame/main.ts'),
    name: 'frameScript',
    finish: (source) => `if (${IS_PAGE}) {\n${source}}`,
  });
