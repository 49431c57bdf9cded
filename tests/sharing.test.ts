import { type Service, startService } from '@velmora/sandbox';
import type { Locator, Page } from 'playwright-core';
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

const NOTE = 'If you learn one sentence of this chapter';

/** Opens the page with a note that the sample instructor shares, and the notebook, on a device of the user's own. */
async function openSharedPage(account: Account, product: string): Promise<Page> {
  const env = { VELMORA_APPLICATION: product };
  const application = await startDrivenApplication({ service: service.origin, env });
  applications.push(application);
  const page = await application.mainPage();
  await signIn(page, account);
  await openBook(page, TITLE);
  await page.getByRole('button', { name: 'Notebook', exact: true }).click();
  await notebook(page).getByText(NOTE).click();
  await page.waitForFunction(() => document.title.includes('A disturbance that travels'));
  return page;
}

const notebook = (page: Page) => page.getByRole('complementary', { name: 'Notebook' });
const highlight = (page: Page) =>
  page.frameLocator('#contentIframe').locator('.annotator-hl').filter({ hasText: SHARED }).first();

async function openNote(student: Page): Promise<Locator> {
  await highlight(student).click();
  return student.getByRole('region', { name: 'Note from your instructor' });
}

/** Changes the words of a note, and waits until they are sent. */
async function rewrite(page: Page, before: string, after: string): Promise<void> {
  const isSent = page.waitForResponse((answer) => Boolean(answer.request().postData()?.includes(after)));
  const entry = notebook(page).getByRole('listitem').filter({ hasText: before });
  await entry.getByRole('button', { name: 'More' }).click();
  await page.getByRole('menuitem', { name: 'Edit' }).click();
  await page.getByRole('textbox', { name: 'Add a note' }).fill(after);
  await page.getByRole('button', { name: 'Done' }).click();
  await isSent;
}

test('a student reads the notes of an instructor, and what becomes of them meanwhile', async () => {
  const instructor = await openSharedPage('instructor', 'kestro');
  const student = await openSharedPage('student', 'kestro');
  const note = await openNote(student);
  await expect.poll(() => note.innerText()).toContain(NOTE);
  expect(await note.getByRole('textbox').count()).toBe(0);
  await student.context().setOffline(true);

  await highlight(instructor).click();
  await instructor.getByRole('button', { name: 'Unshare note' }).click();
  await rewrite(instructor, 'in the first quiz', 'The quiz is on Friday.');

  expect(await notebook(student).innerText()).toContain(NOTE);
  await student.context().setOffline(false);
  await expect.poll(() => notebook(student).innerText()).toContain('The quiz is on Friday.');
  await expect.poll(() => notebook(student).innerText()).not.toContain(NOTE);
  await expect.poll(() => highlight(student).count()).toBe(0);

  await rewrite(instructor, 'The quiz is on Friday.', 'The quiz is on Monday.');
  await student.getByRole('button', { name: 'Back to your books' }).click();
  await openBook(student, TITLE);
  await student.getByRole('button', { name: 'Notebook', exact: true }).click();
  await notebook(student).getByText('The quiz is on Monday.').waitFor();
});

test('the other product has them, too', async () => {
  const note = await openNote(await openSharedPage('student', 'corvane'));
  await expect.poll(() => note.innerText()).toContain(NOTE);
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
