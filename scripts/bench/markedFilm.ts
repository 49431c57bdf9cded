import { join } from 'node:path';

import { startService } from '@velmora/sandbox';
import { chromium } from 'playwright-core';

import { findBrowser } from '../../app/src/shell/findBrowser.mjs';
import { servePage } from '../../tests/support/pageServer.ts';
import { compareInTurn, type Measure } from './measure.ts';

const FILM = '/library/books/waves/OPS/media/long.mp4';

export const markedFilm: Measure = {
  name: 'marks',
  what: 'a second of a film with 30 sections and 100 marks / of one without any',
  aim: 1.5,
  run: async () => {
    const service = await startService({ port: 0 });
    const server = await servePage(join(import.meta.dirname, 'markedFilmPage.tsx'), {});
    const browser = await chromium.launch({ executablePath: findBrowser() });
    try {
      const page = await browser.newPage({ viewport: { width: 1380, height: 768 } });
      await page.goto(server.origin);
      await page.waitForFunction('window.timeToFollow');
      const take = (isMarked: boolean) => () =>
        page.evaluate<number>(`window.timeToFollow(${JSON.stringify([isMarked, service.origin + FILM])})`);
      // What loads once is there before the first that counts.
      await take(true)();
      return await compareInTurn(9, take(true), take(false));
    } finally {
      await browser.close();
      server.close();
      await service.close();
    }
  },
};
