import { createWriteStream, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pipeline } from 'node:stream/promises';

import { startService } from '@velmora/sandbox';
import type { Page } from 'playwright-core';
import { ZipFile } from 'yazl';

import { startDrivenApplication } from '../../tests/support/drivenApplication.ts';
import { signIn } from '../../tests/support/signIn.ts';
import { median, type Measure } from './measure.ts';

const PAGES = 1000;

export const openBook: Measure = {
  name: 'open-book',
  what: 'click on a 1,000-page book to its first painted page / the browser showing that page alone',
  aim: 3,
  run: () =>
    withLargeBook(async (page) => {
      const open = await median(5, async () => {
        const time = await timeToPaint(page, /^Read Waves/);
        await control(page, /^Back/).click();
        return time;
      });
      await timeToPaint(page, /^Read Waves/);
      const address = await page.locator('iframe:visible').getAttribute('src');
      const alone = await median(5, async () => {
        await page.goto(new URL(address ?? '', page.url()).href);
        const paint = await page.waitForFunction(
          () => performance.getEntriesByName('first-contentful-paint')[0]?.startTime,
        );
        return Number(await paint.jsonValue());
      });
      return open / alone;
    }),
};

export const turnPage: Measure = {
  name: 'turn-page',
  what: 'turning to a neighbour page that was fetched ahead / 50 ms',
  aim: 1,
  run: () =>
    withLargeBook(async (page) => {
      await timeToPaint(page, /^Read Waves/);
      const time = await median(15, async () => {
        await page.waitForTimeout(300);
        return timeToPaint(page, /^Next Page/);
      });
      return time / 50;
    }),
};

function control(page: Page, name: RegExp) {
  return page.getByRole('button', { name }).or(page.getByRole('link', { name })).first();
}

/** Presses the button or link and answers how long it takes until the page of the book is seen. */
async function timeToPaint(page: Page, name: RegExp): Promise<number> {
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

/** Runs on the shelf of a student whose first book has a thousand pages. */
async function withLargeBook(measure: (page: Page) => Promise<number>): Promise<number> {
  const folder = mkdtempSync(join(tmpdir(), 'velmora-bench-'));
  const archive = join(folder, 'large.epub');
  await writeBook(archive);
  const service = await startService({ dataFolder: join(folder, 'service'), port: 0 });
  const application = await startDrivenApplication({ service: service.origin, dataFolder: folder });
  try {
    const page = await application.mainPage();
    await page.route(/\/archives\//, (route) => route.fulfill({ path: archive }));
    await signIn(page);
    await page
      .getByRole('button', { name: /^Download Waves/ })
      .first()
      .click();
    await page
      .getByRole('button', { name: /^Read Waves/ })
      .first()
      .waitFor({ timeout: 60_000 });
    return await measure(page);
  } finally {
    await application.stop();
    await service.close();
    rmSync(folder, { recursive: true, force: true });
  }
}

async function writeBook(path: string): Promise<void> {
  const pages = Array.from({ length: PAGES }, (_, index) => `p${index + 1}`);
  const each = (write: (page: string) => string) => pages.map(write).join('\n');
  const files = {
    'META-INF/container.xml':
      '<container><rootfiles><rootfile full-path="OPS/package.opf"/></rootfiles></container>',
    'OPS/package.opf': `<package version="3.0"><metadata/><manifest>
      <item id="nav" href="nav.xhtml" media-type="application/xhtml+xml" properties="nav"/>
      ${each((page) => `<item id="${page}" href="${page}.xhtml" media-type="application/xhtml+xml"/>`)}
      </manifest><spine>${each((page) => `<itemref idref="${page}"/>`)}</spine></package>`,
    'OPS/nav.xhtml': `<html xmlns="http://www.w3.org/1999/xhtml" xmlns:epub="http://www.idpf.org/2007/ops"><body>
      <nav epub:type="toc"><ol>${each((page) => `<li><a href="${page}.xhtml">${page}</a></li>`)}</ol></nav></body></html>`,
    ...Object.fromEntries(
      pages.map((page) => [
        `OPS/${page}.xhtml`,
        `<html xmlns="http://www.w3.org/1999/xhtml"><head><title>${page}</title></head><body><h1>${page}</h1>
        ${'<p>A wave carries energy from one place to another, and leaves the matter where it was.</p>'.repeat(30)}
        </body></html>`,
      ]),
    ),
  };
  const zip = new ZipFile();
  for (const [name, text] of Object.entries(files)) zip.addBuffer(Buffer.from(text), name);
  zip.end();
  await pipeline(zip.outputStream, createWriteStream(path));
}
