import { join } from 'node:path';

import type { Plugin } from 'vite';

const REGISTRY = join(import.meta.dirname, '../ui/media/src/core/librarySheets.ts');

/**
 * Has each style sheet of the media library tell its text as it loads: players also stand in frames, whose documents
 * know nothing of the window's sheets, and need those of their own components alone.
 */
export function mediaSheets(): Plugin {
  return {
    name: 'media-sheets',
    // By then the sheet is a module that names its classes.
    enforce: 'post',
    transform: {
      filter: { id: /\/ui\/media\/src\/.*\.module\.css$/ },
      handler: (code, id) => `${code}
import { addSheet } from ${JSON.stringify(REGISTRY)};
import ownText from ${JSON.stringify(`${id}?inline`)};
addSheet(ownText);`,
    },
  };
}
