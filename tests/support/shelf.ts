import type { Locator, Page } from 'playwright-core';

/** The card of a book on the shelf. */
export function findBook(page: Page, title: string): Locator {
  return page.getByRole('listitem').filter({ hasText: title }).first();
}

/** Downloads a book from the shelf, unless it is there already. */
export async function downloadBook(page: Page, title: string): Promise<void> {
  const download = findBook(page, title).getByRole('button', { name: 'Download' });
  const read = findBook(page, title).getByRole('button', { name: 'Read' });
  await read.or(download).waitFor();
  if (await download.isVisible()) await download.click();
  await read.waitFor();
}

/** Opens a book from the shelf, which downloads it where it isn't there yet. */
export async function openBook(page: Page, title: string): Promise<void> {
  await downloadBook(page, title);
  await findBook(page, title).getByRole('button', { name: 'Read' }).click();
}
