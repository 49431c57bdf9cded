import { join } from 'node:path';

import { chromium } from 'playwright-core';

import { findBrowser } from '../../app/src/shell/findBrowser.mjs';
import { servePage } from '../../tests/support/pageServer.ts';
import { compareInTurn, type Measure } from './measure.ts';

export const filmCards: Measure = {
  name: 'film-cards',
  what: 'opening the panel with 20 closed study videos / with 20 plain pictures',
  aim: 1.5,
  run: async () => {
    const server = await servePage(join(import.meta.dirname, 'filmCardsPage.tsx'), {});
    const browser = await chromium.launch({ executablePath: findBrowser() });
    try {
      const page = await browser.newPage({ viewport: { width: 1380, height: 768 } });
      await page.goto(server.origin);
      await page.waitForFunction('window.timeToList');
      const take = (name: string) => () =>
        page.evaluate<number>(`window.timeToList(${JSON.stringify(name)})`);
      // What loads once is there before the first that counts.
      await take('films')();
      await take('pictures')();
      return await compareInTurn(25, take('films'), take('pictures'));
    } finally {
      await browser.close();
      server.close();
    }
  },
};
