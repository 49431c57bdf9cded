import { runInAction } from 'mobx';
import { afterEach, expect, test } from 'vitest';

import { makeBook, openReader, shownPage } from '../screen/testReader.tsx';
import { audiobook } from './audiobook.ts';
import { findSpokenPlace } from './findSpokenPlace.ts';

afterEach(() => audiobook.unload());

test('marks what is read, and turns the page with it unless the reader looks elsewhere', async () => {
  localStorage.clear();
  const book = makeBook(['one', 'two', 'three']);
  const [one, two, three] = book.details.pagePlaylist as [never, never, never];
  const { router } = await openReader(book);
  await expect.poll(() => shownPage().title).toBe('One');
  const places = [
    { page: one, fragment: 'second', begin: 0, end: 5 },
    { page: two, fragment: 'deep', begin: 5, end: 9 },
    { page: three, fragment: 'start', begin: 9, end: 12 },
  ];
  const sound = Object.assign(document.createElement('audio'), { src: '/sound.mp3' });
  const placesIn = new Map([[sound.src, places]]);
  const sounds = { recordingsOf: new Map([[two, [sound.src]]]), placesIn, activeClass: 'spoken' };
  const hear = (seconds: number) => {
    // The reader finds out at some time that nothing can be heard in its book.
    runInAction(() => (audiobook.sounds = sounds));
    audiobook.followPlay('one', sound);
    Object.defineProperty(sound, 'currentTime', { value: seconds, configurable: true });
    sound.dispatchEvent(new Event('timeupdate'));
  };
  const marked = () => [...shownPage().querySelectorAll('.spoken')].map(({ id }) => id);
  await expect.poll(() => (hear(1), marked())).toEqual(['second']);
  // Who looks closely at something of the page isn't led away from it.
  document.body.insertAdjacentHTML('beforeend', '<div id="viewer" role="dialog" aria-modal="true"></div>');
  hear(10);
  document.getElementById('viewer')!.remove();
  hear(6);
  await expect.poll(() => shownPage().title).toBe('Two');
  await expect.poll(marked).toEqual(['deep']);
  const page = { item: two, document: shownPage(), frame: document.createElement('iframe') };
  expect(findSpokenPlace(sounds, page, { elementId: '#deep' })).toMatchObject({
    offset: 5,
    recording: sound.src,
  });

  await router.navigate('/books/7/pages/one%2Exhtml');
  await expect.poll(() => shownPage().title).toBe('One');
  hear(10);
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(shownPage().title).toBe('One');
  await expect.poll(() => (hear(2), marked())).toEqual(['second']);
  audiobook.close();
  await expect.poll(marked).toEqual([]);
});
