import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { parseArgs } from 'node:util';

import { startService } from '@velmora/sandbox';
import type { Page } from 'playwright-core';

import { LIBRARY } from '../sandbox/library/index.ts';
import { startDrivenApplication } from '../tests/support/drivenApplication.ts';
import { downloadBook } from '../tests/support/shelf.ts';
import { isAccount, signIn } from '../tests/support/signIn.ts';

const USAGE = `npm run look -- ROUTE FILE.png [--as instructor] [--size 1024x700] [--language de-de] [--dark]
ROUTE is /login, /home, /books/1101 or any other place of the application.`;

const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: {
    as: { type: 'string', default: 'student' },
    size: { type: 'string', default: '1380x768' },
    language: { type: 'string', default: 'en-us' },
    dark: { type: 'boolean', default: false },
  },
});
const [route, file] = positionals;
const [, width, height] = /^(\d+)x(\d+)$/.exec(values.size) ?? [];
if (!route || !file || !isAccount(values.as) || !width || !height) {
  console.log(USAGE);
  process.exit(2);
}

/** Shows a place of the application as a signed-in user of the local service sees it. */
const dataFolder = mkdtempSync(join(tmpdir(), 'velmora-look-'));
const service = await startService({ dataFolder: join(dataFolder, 'service'), port: 0 });
const application = await startDrivenApplication({ service: service.origin, dataFolder });
try {
  const page = await application.mainPage();
  await page.setViewportSize({ width: Number(width), height: Number(height) });
  await page.emulateMedia({ colorScheme: values.dark ? 'dark' : 'light' });
  await page.goto(at('/login'));
  if (route !== '/login') {
    await signIn(page, values.as);
    const [, bookId] = /^\/books\/([^/]+)/.exec(route) ?? [];
    if (bookId) await fetchBook(page, bookId);
    await page.goto(at(route));
  }
  await page.getByRole('heading').or(page.locator('iframe:visible')).first().waitFor();
  await page.waitForLoadState('networkidle');
  await page.waitForFunction(() =>
    [...document.images].every(({ complete, loading }) => complete || loading === 'lazy'),
  );
  await page.screenshot({ path: file });
  console.log(`${route} is in ${file}`);
} finally {
  await application.stop();
  await service.close();
  rmSync(dataFolder, { recursive: true, force: true });
}
process.exit(0);

function at(path: string): string {
  const address = new URL(path, 'http://velmora.localhost');
  address.searchParams.set('locale', values.language);
  return address.href;
}

/** Books open from disk alone. */
async function fetchBook(page: Page, bookId: string): Promise<void> {
  const title = LIBRARY.find(({ item }) => item.product_id === bookId)?.item.book_title;
  if (!title) throw new Error(`The sample library has no book ${bookId}.`);
  await page.goto('http://velmora.localhost/home?locale=en-us');
  await downloadBook(page, title);
}
