import { execFileSync } from 'node:child_process';
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join, sep } from 'node:path';
import { pathToFileURL } from 'node:url';

import { root, say } from './prepare.mjs';

const SOURCES = ['app', 'ui', 'scripts', 'package-lock.json'];
/** Written by the build itself. */
const RESULTS = ['dist', 'node_modules'];
const STAMP = join(root, 'app/dist/built');

/** Builds the pages and the main program when a source has changed since the last time. */
export function build() {
  const newest = Math.max(...SOURCES.map(newestChange));
  if (existsSync(STAMP) && Number(readFileSync(STAMP, 'utf8')) === newest) return;
  say('Building the application');
  for (const config of ['app/vite.config.ts', 'app/vite.main.config.ts']) {
    const vite = join(root, 'node_modules/vite/bin/vite.js');
    execFileSync(process.execPath, [vite, 'build', '--config', config, '--logLevel', 'warn'], {
      cwd: root,
      stdio: 'inherit',
    });
  }
  writeFileSync(STAMP, String(newest));
}

function newestChange(source) {
  const path = join(root, source);
  if (!statSync(path).isDirectory()) return statSync(path).mtimeMs;
  const entries = readdirSync(path, { recursive: true }).filter(
    (entry) => !entry.split(sep).some((folder) => RESULTS.includes(folder)),
  );
  return Math.max(...entries.map((entry) => statSync(join(path, entry)).mtimeMs));
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) build();
