import type { Locator } from 'playwright-core';
import { expect, test } from 'vitest';

import { openOfflineBook } from './support/offlineBook.ts';

const TITLE = 'Waves and Sound';

test('pictures of a book are seen from near without a network, by the keys alone', async () => {
  const page = await openOfflineBook(TITLE);
  const content = page.frameLocator('#contentIframe');
  const viewer = page.getByRole('dialog');
  const goTo = async (chapter: string) => {
    await page.getByText(chapter, { exact: true }).first().click();
    await content.getByRole('heading', { level: 1 }).waitFor();
  };
  const look = async (opener: Locator) => {
    await opener.press('Enter');
    await viewer.locator('img').first().waitFor();
    // A sequence is left by its own key.
    const isSequence = (await viewer.getByRole('button', { name: /^Exit/ }).count()) > 0;
    await page.keyboard.press(isSequence ? 'Shift+F' : 'Escape');
    await viewer.waitFor({ state: 'detached' });
    // Pages of books have a focus of their own, which the window's dialogs don't know.
    await expect.poll(() => opener.evaluate((element) => element.matches(':focus'))).toBe(true);
  };

  await page.getByRole('button', { name: 'Contents', exact: true }).click();
  await goTo('1 Waves');
  await look(content.locator('img').first());
  await goTo('Sand that shows sound');
  await look(content.getByRole('button', { name: 'Sand on a square plate', exact: true }).first());
  await look(content.getByRole('link', { name: 'look at them over this page' }));
  await look(content.getByRole('button', { name: 'Open full screen (shift+f)' }));

  // What a caption leads to lies in the book, which comes out from behind the viewer.
  const follow = async (file: string, open: () => Promise<void>, link: string, heading: string) => {
    await page.goto(new URL(`${file}%2Exhtml`, page.url()).href);
    await open();
    await viewer.getByRole('link', { name: link }).first().press('Enter');
    await content.getByRole('heading', { name: heading }).waitFor();
    expect(await viewer.count()).toBe(0);
  };
  const press = (opener: Locator) => () => opener.first().press('Enter');
  const still = ['Why they stand still', 'Waves that stand still'] as const;
  await follow('ch1-meeting', press(content.locator('figure img')), 'On a string', still[1]);
  await follow('sand', press(content.getByRole('button', { name: 'Twenty plates with sand' })), ...still);
  await follow('sand', press(content.getByRole('button', { name: /^Open full screen/ })), ...still);
  const films = content.getByRole('link', { name: 'open them over this page' });
  await follow('film-galleries', press(films), 'When waves meet', 'When waves meet');
  // Where nothing covers it, it is a link as any other.
  await page.goto(new URL('sand%2Exhtml', page.url()).href);
  await content.getByRole('link', { name: still[0] }).first().press('Enter');
  await content.getByRole('heading', { name: still[1] }).waitFor();

  // A picture of an aside leads back to it.
  await page.goto(new URL('ch1-exercises%2Exhtml', page.url()).href);
  await content.getByRole('link', { name: 'Step by step' }).press('Enter');
  const picture = viewer.frameLocator('iframe').locator('figure img');
  await picture.press('Enter');
  await viewer.getByRole('button', { name: 'Zoomin' }).waitFor();
  await page.keyboard.press('Escape');
  await expect.poll(() => picture.evaluate((element) => element.matches(':focus'))).toBe(true);
});
