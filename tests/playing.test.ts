import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';

import { pressByKeys, selectWords } from './support/keys.ts';
import { openOfflineBook } from './support/offlineBook.ts';
import { openBook } from './support/shelf.ts';

const TITLE = 'Waves and Sound';

test('a film of a book is watched without a network, by the keys alone', async () => {
  const page = await openOfflineBook(TITLE);
  await page.getByRole('button', { name: 'Contents', exact: true }).click();
  await page.getByText('Cinema', { exact: true }).first().click();
  await page.getByText('Films', { exact: true }).first().click();

  const film = page.frameLocator('#contentIframe').locator('.velmora-component.video').first();
  const button = (name: RegExp) => film.getByRole('button', { name });
  const read = () =>
    film.locator('video.vjs-tech').evaluate((video: HTMLVideoElement) => ({
      time: video.currentTime,
      fills: video.ownerDocument.fullscreenElement !== null,
    }));
  await button(/^Play Four things/).press('Enter');
  await expect.poll(async () => (await read()).time).toBeGreaterThan(0.5);

  // In a page the arrows turn it; in a film they don't.
  await page.keyboard.press('ArrowRight');
  await expect.poll(async () => (await read()).time).toBeGreaterThan(10);
  await button(/Chapters/).press('Enter');
  await button(/^A siren drives past/).press('Enter');
  await expect.poll(async () => (await read()).time).toBeGreaterThan(108);

  // Captions come and go with the film, which may be faster than this machine.
  await film.locator('video.vjs-tech').evaluate((video: HTMLVideoElement) => video.pause());
  await button(/Captions/).press('Enter');
  await film.getByText('Last of all, close your eyes.').first().waitFor();
  await button(/open full screen/i).press('Enter');
  await expect.poll(async () => (await read()).fills).toBe(true);
  await page.keyboard.press('Escape');
  await expect.poll(async () => (await read()).fills).toBe(false);
  expect((await read()).time).toBeGreaterThan(108);
});

test('a film goes on while its reader turns the pages, and leads back by keys to where it is', async () => {
  const page = await openOfflineBook(TITLE, 'reader');
  await page.getByRole('button', { name: 'Contents', exact: true }).click();
  await page.getByText('Cinema', { exact: true }).first().click();

  const book = page.frameLocator('#contentIframe');
  const film = book.locator('#pond-film');
  const mini = page.locator('.mini-popover');
  const read = (place: typeof mini) =>
    place.locator('video.vjs-tech').evaluate((video: HTMLVideoElement) => [video.paused, video.currentTime]);
  await film.getByRole('button', { name: /^Play/ }).press('Enter');
  // The controls stay for those who go through them.
  await page.keyboard.press('Tab');
  await expect.poll(async () => (await read(film))[1]).toBeGreaterThan(0.5);
  await film.getByRole('button', { name: 'Launch MiniPlayer' }).press('Enter');
  await expect.poll(async () => (await read(mini))[0]).toBe(false);
  expect((await read(film))[0]).toBe(true);

  // The keys go along, though the film had them.
  await page.getByRole('link', { name: /^Next Page/ }).click();
  await book.getByRole('heading', { name: 'Films', level: 1 }).waitFor();
  await page.keyboard.press('ArrowRight');
  await book.getByRole('heading', { name: 'Films side by side', level: 1 }).waitFor();
  await page.getByText('Listening room', { exact: true }).first().click();
  await book.getByRole('heading', { name: 'Four things to hear', level: 1 }).waitFor();
  await book.getByRole('button', { name: /^Play/ }).first().press('Enter');
  await expect.poll(async () => (await read(mini))[0]).toBe(true);
  const [, time] = await read(mini);
  await mini.getByRole('button', { name: 'Exit MiniPlayer' }).press('Enter');
  await expect.poll(async () => (await read(film))[1]).toBeCloseTo(time as number, 2);
  const hasKeys = () =>
    film.evaluate((element) => element.ownerDocument.hasFocus() && element.matches(':focus-within'));
  await expect.poll(hasKeys).toBe(true);
});

test.each([
  { player: 'streaming', place: '#film-questions', staysWithPage: false },
  { player: 'classic', place: '#film-questions-classic', staysWithPage: true },
])('by keys alone the $player player asks, in the corner too, but not who writes', async (road) => {
  const page = await openOfflineBook(TITLE, 'reader');
  const book = page.frameLocator('#contentIframe');
  const film = book.locator(road.place);
  const mini = page.locator('.mini-popover');
  const press = (control: Locator) => pressByKeys(page, control);
  const button = (name: string | RegExp, place: Page | Locator = page) =>
    place.getByRole('button', { name }).first();
  const readFilm = (place: Locator) =>
    place
      .locator('video')
      .first()
      .evaluate((video: HTMLVideoElement) => ({
        isPaused: video.paused,
        time: video.currentTime,
        fills: video.ownerDocument.fullscreenElement !== null,
      }));
  await press(page.getByTitle('Go to page'));
  await page.keyboard.type('30');
  await page.keyboard.press('Enter');

  // In words: the film makes room for the question, and goes back into its page.
  await press(button(/^Play/, film));
  await press(film.getByRole('radio', { name: 'The pitch' }));
  await expect.poll(() => readFilm(film)).toEqual({ isPaused: true, time: 0, fills: true });
  await press(button('Submit', film));
  await expect.poll(() => readFilm(film)).toMatchObject({ isPaused: false, fills: false });
  // On the picture: the arrows lead to the question, and then from answer to answer.
  while (!(await button('Answer 1', film).isVisible())) await page.keyboard.press('ArrowRight');
  await press(button('Answer 2', film));
  await expect.poll(async () => (await readFilm(film)).time).toBeGreaterThan(38);

  await page.keyboard.press('Space');
  await expect.poll(async () => (await readFilm(film)).isPaused).toBe(true);

  await press(button('Launch MiniPlayer', film));
  await expect.poll(async () => (await readFilm(mini)).isPaused).toBe(false);
  // However long the way there takes, the next question comes while the note is written.
  await mini.locator('video').evaluate((video: HTMLVideoElement) => (video.currentTime = 80));
  await press(button('Pause', mini));
  await button(/^Play/, mini).waitFor();
  await page.keyboard.press('Escape');
  if (!road.staysWithPage) {
    await page.keyboard.press('ArrowRight');
    await book.getByRole('heading', { name: 'Films side by side', level: 1 }).waitFor();
  }
  await selectWords(page);
  await press(button('New note'));
  await page.keyboard.type('Two tones ');
  await mini.locator('video').evaluate((video: HTMLVideoElement) => {
    video.currentTime = 55;
    return video.play();
  });
  await expect.poll(() => readFilm(mini)).toMatchObject({ isPaused: true, time: 56 });
  await page.keyboard.type('beat');
  expect(await page.getByRole('textbox', { name: 'Add a note...' }).inputValue()).toBe('Two tones beat');
  await press(button('Done'));

  await press(button(/^Play/, mini));
  await press(film.getByRole('radio', { name: 'One' }));
  await expect.poll(() => readFilm(film)).toEqual({ isPaused: true, time: 58, fills: true });
  await press(button('Submit', film));
  await expect.poll(() => readFilm(film)).toMatchObject({ isPaused: false, fills: false });
  if (road.staysWithPage) return;
  await press(button('Back to Films side by side'));
  await book.getByRole('heading', { name: 'Films side by side', level: 1 }).waitFor();
});

test('a book is heard without a network, and goes on where its listener stopped', async () => {
  const page = await openOfflineBook(TITLE, 'pack');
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
