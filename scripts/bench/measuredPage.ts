import { join } from 'node:path';

import { chromium, type Page } from 'playwright-core';

import { findBrowser } from '../../app/src/shell/findBrowser.mjs';
import { servePage } from '../../tests/support/pageServer.ts';
import { compareInTurn } from './measure.ts';

interface PageOptions {
  /** Arguments of the browser. */
  args?: string[];
  /** What has to be done before the page loads. */
  prepare?: (page: Page) => Promise<unknown>;
}

/** Works on a page that runs a script of this folder, once the script has offered the function of that name. */
export async function withMeasuredPage<Result>(
  script: string,
  name: string,
  work: (page: Page) => Promise<Result>,
  { args, prepare }: PageOptions = {},
): Promise<Result> {
  const server = await servePage(join(import.meta.dirname, script), {});
  const browser = await chromium.launch({ executablePath: findBrowser(), args });
  try {
    const page = await browser.newPage({ viewport: { width: 1380, height: 768 } });
    await prepare?.(page);
    await page.goto(server.origin);
    await page.waitForFunction(`window.${name}`);
    return await work(page);
  } finally {
    await browser.close();
    server.close();
  }
}

/** How much longer the page's function, which takes the time itself, needs for the first input than for the second. */
export function compareInputs(
  script: string,
  name: string,
  runs: number,
  inputs: readonly [one: unknown, other: unknown],
  options?: PageOptions,
): Promise<number> {
  const compare = async (page: Page) => {
    const take = (input: unknown) => () => page.evaluate<number>(`window.${name}(${JSON.stringify(input)})`);
    // What loads once is there before the first that counts.
    for (const input of inputs) await take(input)();
    return compareInTurn(runs, take(inputs[0]), take(inputs[1]));
  };
  return withMeasuredPage(script, name, compare, options);
}
