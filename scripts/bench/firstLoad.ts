import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { Measure } from './measure.ts';

const FOLDER = join(import.meta.dirname, '../../app/dist/pages/assets');
const LIMIT = 950_000;

/** Chunks that wait for a screen, a language or a quiet moment are fetched by `import()` and don't count. */
const STATIC_IMPORT = /(?:from|import)\s*"\.\/([^"]+\.js)"/g;

export const firstLoad: Measure = {
  name: 'first-load',
  what: 'bytes of script that the shelf needs before it is seen / 950,000',
  aim: 1,
  run: () => {
    const chunks = new Set<string>();
    const add = (name: string) => {
      if (chunks.has(name)) return;
      chunks.add(name);
      const source = readFileSync(join(FOLDER, name), 'utf8');
      for (const [, imported = ''] of source.matchAll(STATIC_IMPORT)) add(imported);
    };
    for (const name of readdirSync(FOLDER)) if (/^(index|main)-.*\.js$/.test(name)) add(name);
    const sizes = [...chunks].map((name) => readFileSync(join(FOLDER, name)).length);
    return Promise.resolve(sizes.reduce((sum, size) => sum + size, 0) / LIMIT);
  },
};
