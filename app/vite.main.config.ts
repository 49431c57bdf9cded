import { cpSync } from 'node:fs';
import { join } from 'node:path';

import { defineConfig } from 'vite';

const source = import.meta.dirname;

/** Builds the main process's program, which needs nothing beside its folder but Node.js. */
export default defineConfig({
  plugins: [
    {
      name: 'program-folder',
      closeBundle() {
        cpSync(join(source, 'settings'), join(source, 'dist/settings'), { recursive: true });
      },
    },
  ],
  build: {
    ssr: true,
    outDir: join(source, 'dist/main'),
    emptyOutDir: true,
    target: 'node20',
    rolldownOptions: {
      input: [join(source, 'src/main.ts'), join(source, 'src/files/unpackPieces.mjs')],
      // Side by side, as some find others by their place.
      output: { entryFileNames: '[name].mjs', chunkFileNames: '[name].mjs' },
    },
  },
  ssr: { noExternal: true },
});
