import { expect, test } from 'vitest';

import { openShelf, restart, UNREACHABLE } from './support/sharedApplication.ts';

test('the home page leads on in the book that was read last, offline too', async () => {
  let { page, service } = await openShelf();
  // The other course with the book has a class in place of the hero.
  const science = () => page.getByRole('tab', { name: 'Science 101' });
  const hero = () => page.locator('[data-title="course_tab"]');
  const chapter = () => hero().locator('[aria-current]');
  const openPage = () => page.frameLocator('iframe:visible').getByRole('heading').first();
  await science().click();
  await hero().getByRole('button', { name: 'Download' }).click();
  await hero().getByRole('button', { name: 'Read' }).waitFor();
  // By keys alone: to the contents, down to a chapter, and into the book.
  await hero().getByRole('button', { name: 'Cover' }).focus();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect.poll(() => openPage().innerText()).toContain('Sound');
  await page.keyboard.press('ArrowRight');
  await expect.poll(() => openPage().innerText()).toContain('Waves of pressure');
  await page.getByRole('button', { name: 'Back to your books' }).click();
  await expect.poll(() => chapter().innerText()).toContain('Waves of pressure');

  service.faults.set([UNREACHABLE]);
  ({ page } = await restart());
  await expect.poll(() => chapter().innerText()).toContain('Waves of pressure');
  await hero().getByRole('button', { name: '2.3' }).click();
  await expect.poll(() => openPage().innerText()).toContain('High and low');
});

test('a first book takes the place of the welcome as soon as it was bought', async () => {
  const { page, service } = await openShelf('newcomer');
  await page.getByRole('button', { name: 'Find a book' }).waitFor();
  const shelf = [{ product_id: '7', book_title: 'Tides' }];
  service.faults.set([{ path: '/sarvel/api/2.0/bookshelf', body: JSON.stringify(shelf) }]);
  await page.evaluate(() => window.dispatchEvent(new Event('focus')));
  const hero = page.locator('[data-title="course_tab"]');
  await expect.poll(() => hero.getByRole('heading').allInnerTexts()).toContain('Tides');
});

test('a student goes on in the language application, which gets to know who it is by a form alone', async () => {
  const { page, service } = await openShelf('pack');
  const german = page.getByRole('button', { name: /^Learn German/ });
  await german.waitFor();
  // Whoever comes back to the window is told what the service says by then.
  const countAgain = async () => {
    await page.evaluate(() => window.dispatchEvent(new Event('focus')));
    return german.count();
  };
  service.faults.set([{ path: '/', status: 503 }]);
  await expect.poll(countAgain).toBe(0);
  service.faults.set([]);
  await expect.poll(countAgain).toBe(1);
  const opened = page.context().waitForEvent('page');
  await german.click();
  const site = await opened;
  await site.waitForURL('**/signin-velmora');
  await expect.poll(() => site.locator('body').innerText()).toContain('ready to learn German');
  expect(await page.locator('form').count()).toBe(0);
  await site.close();
});
