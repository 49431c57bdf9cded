import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { startService } from '@velmora/sandbox';
import type { Page } from 'playwright-core';

import { type DrivenApplication, startDrivenApplication } from '../../tests/support/drivenApplication.ts';
import { signIn } from '../../tests/support/signIn.ts';
import { median } from './measure.ts';

export function control(page: Page, name: RegExp) {
  return page.getByRole('button', { name }).or(page.getByRole('link', { name })).first();
}

/** Presses the button or link and answers how long it takes until the page of the book is seen. */
export async function timeToPaint(page: Page, name: RegExp): Promise<number> {
  const pressed = control(page, name);
  await pressed.waitFor();
  await page.evaluate(() => {
    performance.clearMarks();
    addEventListener('click', () => void performance.mark('clicked'), { capture: true, once: true });
  });
  await pressed.click();
  const times = await page.waitForFunction(() => {
    const painted = performance.getEntriesByName('reader-page-painted')[0];
    const clicked = performance.getEntriesByName('clicked')[0];
    return painted && clicked && { time: painted.startTime - clicked.startTime };
  });
  return (await times.evaluate((found) => (found ? found.time : NaN))) as number;
}

/** The middle of several times that opening the book from the shelf took. */
export function timeToOpen(page: Page, title: string, runs: number): Promise<number> {
  return median(runs, async () => {
    const time = await timeToPaint(page, new RegExp(`^Read ${title}`));
    await control(page, /^Back/).click();
    return time;
  });
}

/** Runs on the shelf of a student who has downloaded a book made for the measure in the place of a sample one. */
export async function withBook(
  title: string,
  writeBook: (archive: string) => Promise<void>,
  measure: (page: Page, application: DrivenApplication) => Promise<number>,
  /** Before the student signs in. */
  prepare?: (service: Awaited<ReturnType<typeof startService>>) => Promise<void>,
): Promise<number> {
  const folder = mkdtempSync(join(tmpdir(), 'velmora-bench-'));
  const archive = join(folder, 'book.zip');
  await writeBook(archive);
  const service = await startService({ dataFolder: join(folder, 'service'), port: 0 });
  await prepare?.(service);
  const application = await startDrivenApplication({ service: service.origin, dataFolder: folder });
  try {
    const page = await application.mainPage();
    await page.route(/\/archives\//, (route) => route.fulfill({ path: archive }));
    await signIn(page);
    await control(page, new RegExp(`^Download ${title}`)).click();
    await control(page, new RegExp(`^Read ${title}`)).waitFor({ timeout: 60_000 });
    return await measure(page, application);
  } finally {
    await application.stop();
    await service.close();
    rmSync(folder, { recursive: true, force: true });
  }
}
