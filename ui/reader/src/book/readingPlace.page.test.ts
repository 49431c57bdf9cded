import { expect, test } from 'vitest';

import { goToPlace, readPlace } from './readingPlace.ts';

test('keeps the place when words before it are highlighted', async () => {
  const frame = document.createElement('iframe');
  frame.srcdoc = `<p>First words <i style="display: block; height: 900px">then</i>
    <b style="display: block; height: 900px">here</b></p>`;
  const loaded = new Promise((resolve) => frame.addEventListener('load', resolve));
  document.body.append(frame);
  await loaded;
  const page = frame.contentDocument!;
  page.defaultView!.scrollTo(0, 1100);
  const place = readPlace(page);

  const mark = page.createElement('span');
  mark.className = 'annotator-hl';
  page.querySelector('p')!.prepend(mark);
  mark.append(mark.nextSibling!);
  expect(readPlace(page)).toEqual(place);
  page.defaultView!.scrollTo(0, 0);
  goToPlace(page, place);
  expect(page.defaultView!.scrollY).toBe(1100);
  frame.remove();
});

test('a page that has left its frame is at its start', () => {
  const page = document.implementation.createHTMLDocument();
  goToPlace(page, { path: [], part: 1 });
  expect(readPlace(page)).toBeUndefined();
});
