import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';

import type { Page } from 'playwright-core';

import { findBrowser } from '../../app/src/shell/findBrowser.mjs';
import { connectBrowser, startDrivenApplication } from '../../tests/support/drivenApplication.ts';
import { findDisplay } from '../display.mjs';
import { compareInTurn, type Measure } from './measure.ts';

export const startUp: Measure = {
  name: 'start',
  what: 'start to the first painted window / the bare browser with an empty window',
  aim: 1.3,
  run: async () => {
    const { display } = await findDisplay();
    if (display) process.env.DISPLAY = display;
    const dataFolder = mkdtempSync(join(tmpdir(), 'velmora-bench-'));
    // The first start makes the profiles, for both alike.
    await startApplication(dataFolder);
    await startBareBrowser(dataFolder);
    const ratio = await compareInTurn(
      9,
      () => startApplication(dataFolder),
      () => startBareBrowser(dataFolder),
    );
    rmSync(dataFolder, { recursive: true, force: true });
    return ratio;
  },
};

async function startApplication(dataFolder: string): Promise<number> {
  const start = Date.now();
  const application = await startDrivenApplication({ service: 'http://127.0.0.1:4780', dataFolder });
  const loader = await application.findPage(({ pathname }) => pathname === '/loader.html');
  const painted = await firstPaint(loader);
  await application.stop();
  return painted - start;
}

async function startBareBrowser(dataFolder: string): Promise<number> {
  const profile = join(dataFolder, 'bare');
  rmSync(join(profile, 'DevToolsActivePort'), { force: true });
  const start = Date.now();
  const child = spawn(
    findBrowser() ?? 'chromium',
    [
      `--user-data-dir=${profile}`,
      '--remote-debugging-port=0',
      '--no-first-run',
      '--no-default-browser-check',
      '--disable-background-networking',
      ...(process.getuid?.() === 0 ? ['--no-sandbox'] : []),
      '--app=data:text/html,<p>.',
    ],
    { stdio: 'ignore' },
  );
  const browser = await connectBrowser(join(profile, 'DevToolsActivePort'), () => '');
  const [page] = browser.contexts()[0]?.pages() ?? [];
  if (!page) throw new Error('The bare browser shows no window.');
  const painted = await firstPaint(page);
  const ended = new Promise((resolve) => void child.once('exit', resolve));
  await (await browser.newBrowserCDPSession()).send('Browser.close').catch(() => undefined);
  await ended;
  return painted - start;
}

/** When the page was first seen, on the machine's clock. */
async function firstPaint(page: Page): Promise<number> {
  for (;;) {
    const [origin, painted] = await page.evaluate(() => [
      performance.timeOrigin,
      performance.getEntriesByName('first-contentful-paint')[0]?.startTime,
    ]);
    if (origin !== undefined && painted !== undefined) return origin + painted;
    await pause(10);
  }
}
