import { join } from 'node:path';

import { chromium } from 'playwright-core';

import { findBrowser } from '../../app/src/shell/findBrowser.mjs';
import { servePage } from '../../tests/support/pageServer.ts';
import { compareInTurn, type Measure } from './measure.ts';

const ENGINE = join(import.meta.dirname, '../../node_modules/mathjax/es5');

export const formulaCells: Measure = {
  name: 'formulas',
  what: '150 table cells with a formula each / the same formulas typeset as one text',
  aim: 1.5,
  run: async () => {
    const server = await servePage(join(import.meta.dirname, 'formulasPage.tsx'), {});
    const browser = await chromium.launch({ executablePath: findBrowser() });
    try {
      const page = await browser.newPage();
      await page.route('**/math-engine/**', (route) =>
        route.fulfill({
          path: join(ENGINE, new URL(route.request().url()).pathname.slice('/math-engine'.length)),
        }),
      );
      await page.goto(server.origin);
      await page.waitForFunction('window.timeOfText');
      const [cells, text] = ['window.timeOfCells()', 'window.timeOfText()'].map(
        (script) => () => page.evaluate<number>(script),
      );
      // The first run loads the engine.
      await text!();
      return await compareInTurn(9, cells!, text!);
    } finally {
      await browser.close();
      server.close();
    }
  },
};
