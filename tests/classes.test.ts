import { startService } from '@velmora/sandbox';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { openLibrary } from '../sandbox/library/index.ts';
import { type DrivenApplication, startDrivenApplication } from './support/drivenApplication.ts';
import { signIn } from './support/signIn.ts';

let service: Awaited<ReturnType<typeof startService>>;
let application: DrivenApplication;

beforeAll(async () => {
  await openLibrary();
  service = await startService();
  application = await startDrivenApplication({ service: service.origin });
});

afterAll(async () => {
  await application?.stop();
  await service?.close();
});

test('an instructor looks after the classes of a book', async () => {
  const page = await application.mainPage();
  await page.setViewportSize({ width: 1380, height: 768 });
  await signIn(page, 'instructor');
  await page.getByText('Waves on a rope').waitFor();

  // By keyboard alone.
  await page.getByRole('tab', { name: 'Assignments' }).focus();
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('Enter');
  await page.waitForURL('**/classes/phys-110/1101-book/students');
  await page.getByPlaceholder('Find a student').focus();
  await page.keyboard.type('lea');
  const students = page.getByRole('row').filter({ hasText: '@northfield.example' });
  await expect.poll(() => students.allTextContents()).toEqual([expect.stringContaining('Lea Hoffmann')]);
  await page.getByPlaceholder('Find a student').fill('');

  await page.getByRole('button', { name: 'Progress' }).click();
  await page.getByRole('button', { name: 'Progress' }).click();
  const percents = () =>
    page
      .getByRole('progressbar')
      .evaluateAll((bars) => bars.map((bar) => Number(bar.getAttribute('aria-valuenow'))));
  const highest = await percents();
  expect(highest).toEqual(highest.toSorted((a, b) => b - a));
  expect(highest[0]).toBeGreaterThan(highest.at(-1)!);

  // What was chosen is there again when the network is.
  await page.context().setOffline(true);
  await page.getByRole('heading', { name: 'You are offline' }).waitFor();
  expect(await students.first().isVisible()).toBe(false);
  await page.context().setOffline(false);
  await students.first().waitFor();
  expect(await percents()).toEqual(highest);

  await page.getByRole('link', { name: 'To your books' }).click();
  await page.getByRole('tab', { name: /^Science 101/ }).click();
  await page.getByText('No assignments yet').waitFor();
});
