import { execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';

import { chromium } from 'playwright-core';

import { findBrowser } from '../../app/src/shell/findBrowser.mjs';
import { notebook } from './books/notebook/book.ts';
import { drawPage } from './build/pageImages.ts';
import { A4 } from './build/pageLayout.ts';

/**
 * Draws anew the pages that the page-image book keeps as pictures of dots. Needs ffmpeg; run it when the text
 * of such a page changes, or its words and its picture part ways.
 */
const browser = await chromium.launch({ executablePath: findBrowser() });
const work = mkdtempSync(join(tmpdir(), 'library-pictures-'));
for (const page of notebook.pages) {
  if (!page.picture) continue;
  const sheet = await browser.newPage({ viewport: page.size ?? A4, deviceScaleFactor: 2 });
  await sheet.setContent(`<body style="margin:0">${drawPage(page)}`);
  const shot = join(work, 'page.png');
  await sheet.screenshot({ path: shot });
  mkdirSync(dirname(page.picture), { recursive: true });
  const fewColours = 'split[a][b];[a]palettegen=max_colors=16[p];[b][p]paletteuse=dither=none';
  execFileSync('ffmpeg', [
    '-y',
    '-nostdin',
    '-loglevel',
    'error',
    '-i',
    shot,
    '-vf',
    fewColours,
    page.picture,
  ]);
}
rmSync(work, { recursive: true });
await browser.close();
