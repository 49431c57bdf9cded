import react from '@vitejs/plugin-react';

import { frameScript } from './frameScript.ts';
import { mathEngine } from './mathEngine.ts';
import { mediaSheets } from './mediaSheets.ts';
import { practiceWidget } from './practiceWidget.ts';

/** What the pages need wherever they run: built, or in tests. */
export function pagePlugins() {
  return [react(), mathEngine(), frameScript(), practiceWidget(), mediaSheets()];
}
