import { join } from 'node:path';

import { chromium } from 'playwright-core';

import { findBrowser } from '../../app/src/shell/findBrowser.mjs';
import { servePage } from '../../tests/support/pageServer.ts';
import { compareInTurn, type Measure } from './measure.ts';

const [LONG, SHORT] = [2000, 20];

export const typedLetter: Measure = {
  name: 'typedLetter',
  what: `a letter typed in the form of an assignment, from a book of ${LONG} sections / of ${SHORT}`,
  aim: 2,
  run: () => compare('timeOfLetter'),
};

export const treeTick: Measure = {
  name: 'treeTick',
  what: `a tick in the contents of a book of ${LONG} sections / of ${SHORT}`,
  aim: 2,
  run: () => compare('timeOfTick'),
};

async function compare(work: 'timeOfLetter' | 'timeOfTick'): Promise<number> {
  const server = await servePage(join(import.meta.dirname, 'assignmentFormPage.tsx'), {});
  const browser = await chromium.launch({ executablePath: findBrowser() });
  try {
    const page = await browser.newPage();
    await page.goto(server.origin);
    await page.waitForFunction(`window.${work}`);
    const [long, short] = [LONG, SHORT].map(
      (sections) => () => page.evaluate<number>(`window.${work}(${sections})`),
    );
    // The first runs warm the page up.
    await long!();
    await short!();
    return await compareInTurn(9, long!, short!);
  } finally {
    await browser.close();
    server.close();
  }
}
