import { startService } from '@velmora/sandbox';
import { expect, test } from 'vitest';

import { startDrivenApplication } from './support/drivenApplication.ts';
import { signIn } from './support/signIn.ts';

test('the home page leads on in the book that was read last, offline too', async () => {
  const service = await startService();
  let application = await startDrivenApplication({ service: service.origin });
  let page = await application.mainPage();
  // The other course with the book has a class in place of the hero.
  const science = () => page.getByRole('tab', { name: 'Science 101' });
  const hero = () => page.locator('[data-title="course_tab"]');
  const chapter = () => hero().locator('[aria-current]');
  const openPage = () => page.frameLocator('iframe:visible').getByRole('heading').first();
  try {
    await signIn(page);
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
    await application.stop();
    await service.close();

    application = await startDrivenApplication({
      service: service.origin,
      dataFolder: application.dataFolder,
    });
    page = await application.mainPage();
    await expect.poll(() => chapter().innerText()).toContain('Waves of pressure');
    await hero().getByRole('button', { name: '2.3' }).click();
    await expect.poll(() => openPage().innerText()).toContain('High and low');
  } finally {
    await application.stop();
    await service.close().catch(() => undefined);
  }
});

test('a first book takes the place of the welcome as soon as it was bought', async () => {
  const service = await startService();
  const application = await startDrivenApplication({ service: service.origin });
  try {
    const page = await application.mainPage();
    await signIn(page, 'newcomer');
    await page.getByRole('button', { name: 'Find a book' }).waitFor();
    const shelf = [{ product_id: '7', book_title: 'Tides' }];
    service.faults.set([{ path: '/sarvel/api/2.0/bookshelf', body: JSON.stringify(shelf) }]);
    await page.evaluate(() => window.dispatchEvent(new Event('focus')));
    const hero = page.locator('[data-title="course_tab"]');
    await expect.poll(() => hero.getByRole('heading').allInnerTexts()).toContain('Tides');
  } finally {
    await application.stop();
    await service.close();
  }
});

test('a student goes on in the language application, which gets to know who it is by a form alone', async () => {
  const service = await startService();
  const application = await startDrivenApplication({ service: service.origin });
  try {
    const page = await application.mainPage();
    await signIn(page);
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
  } finally {
    await application.stop();
    await service.close();
  }
});
