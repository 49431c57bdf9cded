import { join } from 'node:path';

import { chromium } from 'playwright-core';

import { findBrowser } from '../../app/src/shell/findBrowser.mjs';
import { servePage } from '../../tests/support/pageServer.ts';
import { compareInTurn, type Measure } from './measure.ts';

async function compareViewers(one: string, other: string): Promise<number> {
  const server = await servePage(join(import.meta.dirname, 'picturesPage.tsx'), {});
  const browser = await chromium.launch({ executablePath: findBrowser() });
  try {
    const page = await browser.newPage({ viewport: { width: 1380, height: 768 } });
    await page.goto(server.origin);
    await page.waitForFunction('window.timeToPicture');
    const take = (name: string) => () =>
      page.evaluate<number>(`window.timeToPicture(${JSON.stringify(name)})`);
    // What loads once is there before the first that counts.
    await take(one)();
    await take(other)();
    return await compareInTurn(15, take(one), take(other));
  } finally {
    await browser.close();
    server.close();
  }
}

export const showPicture: Measure = {
  name: 'picture',
  what: 'from the click to a sharp photograph in its viewer / in a bare <img> of a dialog',
  aim: 1.5,
  run: () => compareViewers('viewer', 'bare'),
};

export const openGallery: Measure = {
  name: 'gallery',
  what: 'opening a gallery of 200 pictures / of 20',
  aim: 1.5,
  run: () => compareViewers('200', '20'),
};
