import { join } from 'node:path';

import type { Page } from 'playwright-core';

import { compareInTurn, type Measure } from './measure.ts';
import { withMeasuredPage } from './measuredPage.ts';

const ENGINE = join(import.meta.dirname, '../../node_modules/mathjax/es5');

export const formulaCells: Measure = {
  name: 'formulas',
  what: '150 table cells with a formula each / the same formulas typeset as one text',
  aim: 1.5,
  run: () =>
    withMeasuredPage(
      'formulasPage.tsx',
      'timeOfText',
      async (page) => {
        const timeOfCells = () => page.evaluate<number>('window.timeOfCells()');
        const timeOfText = () => page.evaluate<number>('window.timeOfText()');
        // The first run loads the engine.
        await timeOfText();
        return compareInTurn(9, timeOfCells, timeOfText);
      },
      { prepare: serveEngine },
    ),
};

function serveEngine(page: Page): Promise<unknown> {
  return page.route('**/math-engine/**', (route) => {
    const { pathname } = new URL(route.request().url());
    return route.fulfill({ path: join(ENGINE, pathname.slice('/math-engine'.length)) });
  });
}
