import { type Service, startService } from '@velmora/sandbox';
import type { Page } from 'playwright-core';
import { afterEach, beforeEach, expect, test } from 'vitest';

import { type DrivenApplication, startDrivenApplication } from './support/drivenApplication.ts';
import { openBook } from './support/shelf.ts';
import { type Account, signIn } from './support/signIn.ts';

let service: Service;
const applications: DrivenApplication[] = [];

beforeEach(async () => {
  service = await startService();
});

afterEach(async () => {
  await Promise.all(applications.splice(0).map((application) => application.stop()));
  await service.close();
});

const TITLE = 'Waves and Sound';
const SHARED = /a wave carries energy from one\s+place to another/;

/** Opens the page with a note that the sample instructor shares, on a device of the user's own. */
async function openSharedPage(account: Account): Promise<Page> {
  const env = { VELMORA_APPLICATION: 'corvane' };
  const application = await startDrivenApplication({ service: service.origin, env });
  applications.push(application);
  const page = await application.mainPage();
  await signIn(page, account);
  await openBook(page, TITLE);
  await page.getByTitle('Go to page').click();
  await page.keyboard.type('2');
  await page.keyboard.press('Enter');
  await page.waitForFunction(() => document.title.includes('A disturbance that travels'));
  return page;
}

const highlight = (page: Page) =>
  page.frameLocator('#contentIframe').locator('.annotator-hl').filter({ hasText: SHARED }).first();

test('a student reads the note of an instructor, until it is taken back', async () => {
  const student = await openSharedPage('student');
  await highlight(student).click();
  const note = student.getByRole('region', { name: 'Note from your instructor' });
  await expect.poll(() => note.innerText()).toContain('If you learn one sentence of this chapter');
  expect(await note.getByRole('textbox').count()).toBe(0);

  const instructor = await openSharedPage('instructor');
  await highlight(instructor).click();
  await instructor.getByRole('button', { name: 'Unshare note' }).click();
  // The change is sent a little later.
  await expect
    .poll(
      async () => {
        await student.reload();
        await student.frameLocator('#contentIframe').getByRole('heading').first().waitFor();
        await student.waitForTimeout(1500);
        return highlight(student).count();
      },
      { timeout: 60_000, interval: 3000 },
    )
    .toBe(0);
});

test('a picture that was highlighted on one device is seen in the notebook of another', async () => {
  const openPicture = async () => {
    const application = await startDrivenApplication({ service: service.origin });
    applications.push(application);
    const page = await application.mainPage();
    await signIn(page, 'student');
    await openBook(page, TITLE);
    const picture = page.frameLocator('iframe:visible').locator('img').first();
    await picture.waitFor();
    return { page, picture };
  };
  const [{ page, picture }, { page: elsewhere }] = await Promise.all([openPicture(), openPicture()]);
  const colors = page.getByRole('radio');
  // A page that has just come may not hear the pointer yet.
  while (!(await colors.first().isVisible())) {
    await picture.click({ button: 'right' });
    await page.waitForTimeout(1000);
  }
  await colors.first().click();

  const findPicture = async () => {
    await elsewhere.reload();
    await elsewhere.getByRole('button', { name: 'Notebook', exact: true }).click();
    await elsewhere.waitForTimeout(1500);
    const [seen] = await elsewhere.getByRole('complementary', { name: 'Notebook' }).locator('img').all();
    return seen?.evaluate((image: HTMLImageElement) => image.naturalWidth > 0);
  };
  await expect.poll(findPicture, { timeout: 60_000, interval: 3000 }).toBe(true);
});
