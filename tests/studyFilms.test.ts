/*
 * Plays a study video beside a book and checks that it goes on while the viewer reads, then at
 * home and after a restart. The restart replaces `page`, and the helpers look that variable up at
 * each call, so they follow to the new window.
 */
import { expect, test } from 'vitest';

import { openShelf, restart } from './support/sharedApplication.ts';
import { openBook } from './support/shelf.ts';

const TITLE = 'Waves and Sound';
const FILM = 'A disturbance that travels';

test('a study video goes on while its viewer reads, and at home from where it was left', async () => {
  let { page, service } = await openShelf();
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  // Gives the time of the first film that is playing. Zero means that none is, also when one is
  // paused halfway.
  const readTime = () =>
    page.evaluate<number>(
      '[...document.querySelectorAll("video")].find((film) => !film.paused)?.currentTime ?? 0',
    );
  await openBook(page, TITLE);

  // Only the first request fails, so `Try again` appears and then succeeds.
  service.faults.set([{ path: '/vantrels/api/v1/channels/physics/recommendations', status: 500, times: 1 }]);
  await button('Study videos').click();
  await button('Try again').click();
  await button(`Play ${FILM}`).click();
  await expect.poll(readTime).toBeGreaterThan(2);
  // The keys have followed the pointer into the player.
  await page.keyboard.press('Space');
  await expect.poll(readTime).toBe(0);
  await page.keyboard.press('Space');
  await button('Pop-out video player').click();
  await expect.poll(readTime).toBeGreaterThan(2);
  await button(`Down vote for ${FILM}`).click();
  await button('Bookmark').click();
  await button('Contents').click();
  await page.getByText('3 Making music', { exact: true }).click();
  await page.locator('#contentIframe').press('ArrowRight');
  await button('Study videos').click();
  await page.getByRole('button', { name: 'Antinodes' }).click();
  await page.getByRole('link', { name: 'View answer' }).first().click();
  await page.getByText('Your answer').waitFor();
  // The film has played on through the change of chapter, the turned page and the opened answer.
  await expect.poll(readTime).toBeGreaterThan(5);
  await button('Back to your books').click();

  // The mark need only be in the document, not visible.
  const findAtHome = async () => {
    await page.getByRole('tab', { name: 'Science 101' }).click();
    const card = page.getByRole('listitem').filter({ has: button(`Play ${FILM}`) });
    await card.getByText('Bookmarked').waitFor({ state: 'attached' });
  };
  await findAtHome();
  await button(`Play ${FILM}`).click();
  await expect.poll(readTime).toBeGreaterThan(5);

  ({ page } = await restart());
  await openBook(page, TITLE);
  await button('Study videos').click();
  // Started by key this time, so the focus has to move into the player for Space to stop it.
  await button(`Play ${FILM}`).press('Enter');
  await expect.poll(readTime).toBeGreaterThan(5);
  // The keys that began it stop it.
  await page.locator('.video-player-wrapper-v3:focus-within').waitFor();
  await page.keyboard.press('Space');
  await expect.poll(readTime).toBe(0);
  await page.getByText('Your answer').waitFor();
  // The vote was cast before the restart and has to be remembered.
  await expect.poll(() => button(`Down vote for ${FILM}`).getAttribute('aria-pressed')).toBe('true');
});
