import { join } from 'node:path';

import { build, type Plugin } from 'vite';

import { FRAME_SCRIPT } from '../app/src/contract/files.ts';

const ENTRY = join(import.meta.dirname, '../ui/reader/src/frame/main.ts');

/** The browser runs the script in every document; the pages of a book lie in the reader's own frames. */
const IS_PAGE = "window.frameElement?.matches('.bookFrame') && location.href !== 'about:blank'";

/** Puts the script of the books' pages beside the application's own pages, in a build as in development. */
export function frameScript(): Plugin {
  return {
    name: 'frame-script',

    configureServer(server) {
      server.middlewares.use(FRAME_SCRIPT, (_request, response, next) => {
        bundle()
          .then((source) => response.setHeader('Content-Type', 'text/javascript').end(source))
          .catch(next);
      });
    },

    async generateBundle() {
      this.emitFile({ type: 'asset', fileName: FRAME_SCRIPT.slice(1), source: await bundle() });
    },
  };
}

/** One file that needs nothing else: each page of a book runs it before anything of its own. */
async function bundle(): Promise<string> {
  const results = await build({
    configFile: false,
    logLevel: 'warn',
    build: {
      write: false,
      target: 'chrome120',
      lib: { entry: ENTRY, formats: ['iife'], name: 'frameScript' },
    },
  });
  const [file] = [results].flat().flatMap((result) => ('output' in result ? result.output : []));
  if (file?.type !== 'chunk') throw new Error('The script of the pages was not built.');
  return `if (${IS_PAGE}) {\n${file.code}}`;
}
