import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';

import { mathEngine } from '../../scripts/mathEngine.ts';
import { mediaSheets } from '../../scripts/mediaSheets.ts';

/** A development server only: nothing of the workbench is built into the application. */
export default defineConfig({
  root: import.meta.dirname,
  plugins: [react(), mathEngine(), mediaSheets()],
  server: { host: '127.0.0.1', port: 6100 },
  optimizeDeps: { entries: ['*.html', '../**/*.states.tsx'] },
});
