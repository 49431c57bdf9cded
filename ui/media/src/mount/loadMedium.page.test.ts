import { expect, test, vi } from 'vitest';

import { fetchMedium, loadMedium } from './loadMedium.ts';

const BASE = 'http://127.0.0.1/book/media/list.json';

test('reads a list of recordings to its depths, and drops what a book may not say', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const { properties } = await loadMedium(
    {
      component: 'AudioPlaylist',
      ui: 'DEFAULT',
      getRef: 'alert(1)',
      titleField: 'name',
      data: {
        list: [
          { id: 'a', title: 'One', audio: { id: 'a', src: ['1.m4a', '../2.m4a'], onload: 'x' } },
          {
            id: 'b',
            name: 'Two',
            parts: [{ id: 'c', onload: 7, audio: { src: 'file:///etc/passwd' } }, 'nonsense'],
          },
        ],
      },
    },
    BASE,
  );
  const src = ['http://127.0.0.1/book/media/1.m4a', 'http://127.0.0.1/book/2.m4a'];
  expect(properties).toEqual({
    ui: 'DEFAULT',
    titleField: 'name',
    data: {
      list: [
        { id: 'a', title: 'One', audio: { id: 'a', src } },
        { id: 'b', name: 'Two', parts: [{ id: 'c' }] },
      ],
    },
  });
  expect(warn).toHaveBeenCalledExactlyOnceWith('AudioPlaylist of a book can’t have getRef.');
});

test('a gallery of which no picture can be shown leaves the page as it is', async () => {
  const gallery = [{ src: 'javascript:alert(1)' }, { src: 'data:image/png;base64,AA' }, { alt: 'A pond' }];
  const medium = { component: 'NewImageSlideshowPreviewComponent', data: { title: 'Ponds', gallery } };
  await expect(loadMedium(medium, BASE)).rejects.toThrow('needs data');
});

test.each([
  { name: 'behind a card', facts: {}, fills: false },
  { name: 'in the text', facts: { embeddedMode: true }, fills: true },
  { name: 'that is a course', facts: { component: 'VideoCoursePlayerComponent' }, fills: true },
])('films $name have the screen or the window for themselves', async ({ facts, fills }) => {
  const data = { title: 'Waves', gallery: [{ title: 'Pond', src: 'pond.mp4' }] };
  const medium = { component: 'VideoPlayerSlideShowComponent', data, ...facts };
  expect((await loadMedium(medium, BASE)).properties.enableNativeFullScreen).toBe(fills);
});

test('keeps what a publisher adds to the reports of a picture, as far as it is plain', async () => {
  const additionalGaData = { unit: 4, course: 'waves', nested: { a: 1 }, list: [1] };
  const medium = { component: 'NewImageViewerPreviewComponent', data: { src: 'a.png', additionalGaData } };
  const { properties } = await loadMedium(medium, BASE);
  expect(properties.data).toEqual({
    src: 'http://127.0.0.1/book/media/a.png',
    additionalGaData: { unit: 4, course: 'waves' },
  });
});

test('leads from the texts of a record to where the record means, and leaves what is no markup', async () => {
  const caption = '<a href="../text/ch2.xhtml#echo">An echo</a> <img src="key.svg">';
  const title = [{ type: 'text', text: 'a < b' }, { text: '<a href="https://waves.example/">Web</a>' }];
  const medium = { component: 'NewImageViewerPreviewComponent', data: { src: 'a.png', caption, title } };
  const { properties } = await loadMedium(medium, BASE);
  expect(properties.data).toMatchObject({
    caption:
      '<a href="http://127.0.0.1/book/text/ch2.xhtml#echo">An echo</a> <img src="http://127.0.0.1/book/media/key.svg">',
    title: [{ text: 'a < b' }, { text: '<a href="https://waves.example/">Web</a>' }],
  });
});

test('a clip is still there when its page comes back', async () => {
  const record = { component: 'AudioPlayerComponent', type: 'audioClipper', url: 'a.m4a', startTime: 1 };
  vi.spyOn(window, 'fetch').mockImplementation(async () => Response.json(record));
  const address = new URL('clip.json', location.href).href;
  const { properties } = await fetchMedium(address);
  expect(properties.startTime).toBe(1);
  (properties.clipperCallback as (start: number, end: number, length: number) => void)(3, 5, 9);
  expect((await fetchMedium(address)).properties).toMatchObject({ startTime: 3, endTime: 5 });
});
