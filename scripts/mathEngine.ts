import { createHash } from 'node:crypto';
import { readdir, readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';

import type { Plugin } from 'vite';

import { MATH_ENGINE } from '../ui/framework/src/components/math/mathEngineSource.ts';

const packageFolder = dirname(createRequire(import.meta.url).resolve('mathjax/package.json'));
const engineFolder = join(packageFolder, 'es5');

/** Parts of the engine that it fetches on demand: notations, fonts, menu and reading aids. */
const COMPONENT_FOLDERS = ['input', 'output', 'ui', 'a11y', 'sre'];

const CONTENT_TYPES: Record<string, string> = {
  js: 'text/javascript',
  json: 'application/json',
  woff: 'font/woff',
};

/** Puts the math engine beside the pages, in a build as in development. */
export function mathEngine(): Plugin {
  return {
    name: 'math-engine',

    configureServer(server) {
      server.middlewares.use(MATH_ENGINE.folder, (request, response, next) => {
        const path = new URL(request.url ?? '/', 'http://localhost').pathname.slice(1);
        listFiles()
          .then(async (files) => {
            if (!files.includes(path)) return next();
            const type = CONTENT_TYPES[path.slice(path.lastIndexOf('.') + 1)];
            response.setHeader('Content-Type', type ?? 'application/octet-stream');
            response.end(await readFile(join(engineFolder, path)));
          })
          .catch(next);
      });
    },

    async generateBundle() {
      const folder = MATH_ENGINE.folder.slice(1);
      for (const path of await listFiles()) {
        const source = await readFile(join(engineFolder, path));
        if (path === MATH_ENGINE.file) checkDigest(source);
        this.emitFile({ type: 'asset', fileName: `${folder}/${path}`, source });
      }
    },
  };
}

async function listFiles(): Promise<string[]> {
  const folders = COMPONENT_FOLDERS.map(async (folder) => {
    const entries = await readdir(join(engineFolder, folder), { recursive: true, withFileTypes: true });
    return entries
      .filter((entry) => entry.isFile())
      .map((entry) => join(entry.parentPath, entry.name).slice(engineFolder.length + 1));
  });
  const files = (await Promise.all(folders)).flat().map((path) => path.replaceAll('\\', '/'));
  return [MATH_ENGINE.file, ...files];
}

/** Pages refuse an engine with another digest, so that such a build would never show a formula. */
function checkDigest(source: Buffer): void {
  const digest = `sha384-${createHash('sha384').update(source).digest('base64')}`;
  if (digest !== MATH_ENGINE.integrity) {
    throw new Error(
      `The math engine has the digest ${digest}, but the pages expect ${MATH_ENGINE.integrity}.`,
    );
  }
}
