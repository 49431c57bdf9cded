import { expect, test } from 'vitest';

import { openOfflineBook } from './support/offlineBook.ts';
import { openBook } from './support/shelf.ts';

const TITLE = 'Waves and Sound';

test('a book is heard without a network, and goes on where its listener stopped', async () => {
  const page = await openOfflineBook(TITLE);
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
  /** One of the two sentences that are read there; the first may have passed before the page has come. */
  const spoken = page
    .frameLocator('#contentIframe')
    .locator('.being-read')
    .filter({ hasText: /throat|neighbour/ })
    .first();
  const readTime = () => page.evaluate<number>('document.querySelector("audio")?.currentTime ?? 0');
  await button('Audiobook').click();
  await page.getByRole('button', { name: '2 Sound' }).click();
  await spoken.waitFor();
  await page.locator('#contentIframe').press('ArrowRight');
  await page.getByText('2.1 Waves of pressure').first().waitFor();
  await expect.poll(readTime).toBeGreaterThan(5);
  await button('Back to your books').click();

  await openBook(page, TITLE);
  await button('Audiobook').click();
  await expect.poll(readTime).toBeGreaterThanOrEqual(5);
  await button(/^Play(?!back)/)
    .first()
    .click();
  await spoken.waitFor();
});
