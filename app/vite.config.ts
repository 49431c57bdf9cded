import { cpSync } from 'node:fs';
import { join } from 'node:path';

import { defineConfig } from 'vite';

import { pagePlugins } from '../scripts/pagePlugins.ts';

const source = import.meta.dirname;
const pages = join(source, 'dist/pages');

/** Builds the pages' folder: the two bundles, the small pages and what the main process reads beside them. */
export default defineConfig({
  root: join(source, 'pages'),
  plugins: [
    ...pagePlugins(),
    {
      name: 'font-names',
      enforce: 'pre',
      transform: {
        filter: { id: /\.css\?renamed$/ },
        handler: (code) =>
          code
            .replaceAll('Source Sans 3 Variable', 'Source Sans Pro')
            // The free face that comes closest to it.
            .replaceAll('Figtree Variable', 'TT Commons')
            .replaceAll(" Variable'", "'"),
      },
    },
    {
      name: 'page-folder',
      closeBundle() {
        // The main process reads the menu's texts beside the pages.
        cpSync(join(source, 'src/menu/texts'), join(pages, 'translations'), { recursive: true });
        // The interactive page looks for it at the root of its origin.
        cpSync(join(pages, 'interactive/fallback.html'), join(pages, 'assets/fallback.html'));
      },
    },
  ],
  build: {
    outDir: pages,
    emptyOutDir: true,
    target: 'chrome120',
    // Sheets keep `light-dark()`: what stands for it elsewhere needs a `color-scheme` in the same sheet.
    cssTarget: 'chrome123',
    reportCompressedSize: false,
    chunkSizeWarningLimit: 2000,
    rolldownOptions: { input: [join(source, 'pages/index.html'), join(source, 'pages/queue.html')] },
  },
});
