import { rmSync } from 'node:fs';
import { join } from 'node:path';

import { type Service, startService } from '@velmora/sandbox';
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';

import { type DrivenApplication, startDrivenApplication } from './support/drivenApplication.ts';
import { downloadBook, findBook, openBook } from './support/shelf.ts';
import { signIn } from './support/signIn.ts';

const TITLE = 'The Night Sky';
const HOME = 'http://velmora.localhost/home';

let service: Service;
let application: DrivenApplication;
let page: Page;

beforeAll(async () => {
  service = await startService();
  application = await startDrivenApplication({ service: service.origin });
  page = await application.mainPage();
  await signIn(page);
  await downloadBook(page, TITLE);
});
afterEach(async () => {
  service.faults.set([]);
  await page.unrouteAll();
});
afterAll(async () => {
  await application.stop();
  await service.close();
});

const countBooks = () => page.getByRole('listitem').count();

const bookText = () => page.frameLocator('#contentIframe').locator('body');

/** Cuts short the next request for a script, as a change of the network does. */
const cutScript = (name: RegExp, times = 1) => page.route(name, (route) => route.abort(), { times });

test('a start whose first script was cut short begins anew', async () => {
  await cutScript(/\/assets\/index-/);
  await page.goto(HOME);
  await expect.poll(countBooks).toBeGreaterThan(3);
});

test('a screen that failed leads back to the shelf', async () => {
  await page.goto(HOME);
  await cutScript(/\/assets\/screen-.*\.js/, 9);
  await page.goto('http://velmora.localhost/books/1102');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect.poll(countBooks).toBeGreaterThan(3);
});

test('services that refuse the list of books and the profile take no book away', async () => {
  service.faults.set(['/sarvel', '/api/1.0/users'].map((path) => ({ path, status: 403 })));
  const isRefused = page.waitForResponse(/\/api\/1\.0\/users/);
  await page.goto(HOME);
  await isRefused;
  await page.getByText("This list couldn't be updated just now.").waitFor();
  expect(await countBooks()).toBeGreaterThan(3);
});

test('a session that is over when the page starts leads to the sign-in, and says why', async () => {
  service.faults.set([{ path: '/v1/', status: 401 }]);
  await page.goto(HOME);
  await page.getByText('Your session has ended.').waitFor();
  service.faults.set([]);
  await signIn(page);
  await expect.poll(countBooks).toBeGreaterThan(3);
});

test('a book whose files have gone from the disk is offered anew', async () => {
  await page.goto(HOME);
  await findBook(page, TITLE).getByRole('button', { name: 'Read' }).waitFor();
  rmSync(join(application.dataFolder, 'books'), { recursive: true });
  await findBook(page, TITLE).getByRole('button', { name: 'Read' }).click();
  await page.getByRole('button', { name: 'Download again' }).click();
  await expect.poll(() => bookText().locator('img').count()).toBe(1);
});

test.each([
  { way: 'is cut short', fault: { cutAfter: 0 } },
  { way: 'is refused', fault: { status: 503 } },
])('a resource that $way says so in place of the browser', async ({ fault }) => {
  await page.goto(HOME);
  await openBook(page, 'Waves and Sound');
  await bookText().waitFor();
  rmSync(join(application.dataFolder, 'resources'), { recursive: true, force: true });
  service.faults.set([{ path: '/library/resources', ...fault }]);
  await page.getByRole('button', { name: 'Resources', exact: true }).click();
  await page.getByText('Formulas on one page').first().click();
  await page.getByText("This resource can't be opened.").waitFor();
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0);
});

test('who reads stays signed in, and who was away for two hours learns why that is over', async () => {
  const sinceActivity = (minutes: number) =>
    page.evaluate(
      (time) => localStorage.setItem('orielLastActivity', String(Date.now() - time)),
      minutes * 6e4,
    );
  const wasActive = () =>
    page.evaluate(() => Date.now() - Number(localStorage.getItem('orielLastActivity')) < 6e4);
  await page.goto(HOME);
  await openBook(page, TITLE);
  await bookText().waitFor();
  await sinceActivity(60);
  await expect.poll(() => bookText().click().then(wasActive)).toBe(true);
  // A session that is only just taken up begins to count anew.
  const end = page.getByText('Your session has ended.');
  await expect.poll(() => sinceActivity(121).then(() => end.count())).toBe(1);
});
