import { afterEach, expect, test } from 'vitest';

import { findPictureGround } from './pictureGround.ts';

afterEach(() => document.body.removeAttribute('style'));

test.each([
  { name: 'the nearest ground', page: 'black', figure: 'rgb(1 2 3)', ground: 'rgb(1, 2, 3)' },
  { name: 'what shines through a tint', page: 'black', figure: 'rgb(9 9 9 / 5%)', ground: 'rgb(0, 0, 0)' },
  {
    name: 'colours that run into each other',
    page: 'linear-gradient(black, blue)',
    figure: 'none',
    ground: 'linear-gradient(rgb(0, 0, 0), rgb(0, 0, 255))',
  },
  { name: 'nothing in a page without one', page: 'none', figure: 'none', ground: undefined },
])('finds $name', ({ page, figure, ground }) => {
  document.body.style.background = page;
  document.body.innerHTML = `<figure style="background: ${figure}"><img src="wave.svg" alt=""></figure>`;
  expect(findPictureGround(document, document.images[0]!.src)).toBe(ground);
});
