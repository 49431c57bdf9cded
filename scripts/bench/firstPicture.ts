import { join } from 'node:path';

import { startService } from '@velmora/sandbox';
import { chromium } from 'playwright-core';

import { findBrowser } from '../../app/src/shell/findBrowser.mjs';
import { servePage } from '../../tests/support/pageServer.ts';
import { compareInTurn, type Measure } from './measure.ts';

const STREAM = '/library/books/waves/OPS/media/lesson.m3u8';

export const firstPicture: Measure = {
  name: 'stream',
  what: 'from "Play" to the first picture of a stream / with the bare streaming framework',
  aim: 1.2,
  run: async () => {
    const service = await startService({ port: 0 });
    const server = await servePage(join(import.meta.dirname, 'firstPicturePage.tsx'), {});
    const browser = await chromium.launch({
      executablePath: findBrowser(),
      args: ['--autoplay-policy=no-user-gesture-required'],
    });
    try {
      const page = await browser.newPage();
      await page.goto(server.origin);
      await page.waitForFunction('window.timeToPicture');
      const take = (player: string) => () =>
        page.evaluate<number>(`window.timeToPicture(${JSON.stringify([player, service.origin + STREAM])})`);
      // What loads once is there before the first that counts.
      await take('ours')();
      await take('bare')();
      return await compareInTurn(9, take('ours'), take('bare'));
    } finally {
      await browser.close();
      server.close();
      await service.close();
    }
  },
};
