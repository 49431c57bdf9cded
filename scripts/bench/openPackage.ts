import { join } from 'node:path';

import { chromium } from 'playwright-core';

import { findBrowser } from '../../app/src/shell/findBrowser.mjs';
import { servePage } from '../../tests/support/pageServer.ts';
import { median, type Measure } from './measure.ts';
import type { OpeningTime } from './measureOpening.ts';

export const openPackage: Measure = {
  name: 'package',
  what: "opening the package of a 1,000-page book / the browser's own parsing of its documents",
  aim: 2,
  run: async () => {
    const server = await servePage(join(import.meta.dirname, 'openPackagePage.ts'), {});
    const browser = await chromium.launch({ executablePath: findBrowser() });
    try {
      const page = await browser.newPage();
      await page.goto(server.origin);
      await page.waitForFunction('window.measureOpening');
      return await median(9, async () => {
        const { open, parse } = await page.evaluate<OpeningTime>('window.measureOpening()');
        return open / parse;
      });
    } finally {
      await browser.close();
      server.close();
    }
  },
};
