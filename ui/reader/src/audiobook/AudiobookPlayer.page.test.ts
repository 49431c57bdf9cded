import { runInAction } from 'mobx';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { makeSound } from '../../../media/src/samples/sound.ts';
import { makeBook, openReader, shownPage } from '../screen/testReader.tsx';
import { audiobook } from './audiobook.ts';
import { openLastLocations } from './listeningLocation.ts';

/** Opens a book whose pages have these recordings, one each. */
async function openSpokenBook(...recordings: string[]) {
  // The reader would find out that nothing can be heard in its book.
  vi.spyOn(window, 'requestIdleCallback').mockReturnValue(0);
  const book = makeBook(['one', 'two'].slice(0, recordings.length));
  const { screen } = await openReader(book);
  await expect.poll(() => shownPage().body.textContent).toContain('One');
  const recordingsOf = new Map(book.details.pagePlaylist.map((item, index) => [item, [recordings[index]!]]));
  runInAction(() => (audiobook.sounds = { recordingsOf, placesIn: new Map(), activeClass: '' }));
  return { details: book.details, screen, opener: screen.getByRole('button', { name: 'Audiobook' }) };
}

test('tells whoever is offline why nothing is heard, and plays as soon as the network is back', async () => {
  const { screen, opener } = await openSpokenBook('http://127.0.0.1:9/one.mp3');
  const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  await opener.click();
  await expect.element(screen.getByRole('alert')).toHaveTextContent('You are offline');

  const player = screen.getByRole('button', { name: 'Close the player' });
  onLine.mockReturnValue(true);
  window.dispatchEvent(new Event('online'));
  await expect.element(player).toBeVisible();
  onLine.mockReturnValue(false);
  window.dispatchEvent(new Event('offline'));
  await expect.element(player).toBeVisible();
});

test('hands the keys back as it closes, also where it lies over the text', async () => {
  await page.viewport(640, 500);
  const { screen, opener } = await openSpokenBook('http://127.0.0.1:9/one.mp3');
  await opener.click();
  await expect.element(screen.getByRole('region', { name: 'Audiobook' })).toHaveFocus();
  await screen.getByRole('button', { name: 'Fold the player' }).click();
  await userEvent.keyboard('{Escape}');
  await expect.element(opener).toHaveFocus();
});

test('begins with the page after the book was heard to its end, else where its listener stopped', async () => {
  const sounds = [makeSound(60), makeSound(60)] as const;
  const { details, opener } = await openSpokenBook(...sounds);
  for (const { offset, begins } of [
    { offset: 59, begins: [sounds[0], 0] },
    { offset: 37, begins: [sounds[1], 37] },
  ]) {
    openLastLocations(details.bookId).updateUserLastLocation({
      activity: 'audio',
      type: 'audioUrn',
      id: details.pagePlaylist[1]!.id,
      offset,
      duration: 60,
      audioIndex: 0,
    });
    await opener.click();
    const audio = () => document.querySelector('audio');
    await expect.poll(() => [audio()?.src, audio()?.currentTime]).toEqual(begins);
    await opener.click();
  }
});
