import type { ReaderThemeName } from '@velmora/framework/theme';
import { expect, test, vi } from 'vitest';
import { page as screen } from 'vitest/browser';

import { setPageTheme, writeRunningTheme } from './pageThemes.ts';

/** A page in a frame, as the reader shows it. */
function openPage(markup: string): Document {
  document.body.innerHTML = '<iframe width="400" height="300"></iframe>';
  const page = document.querySelector('iframe')!.contentDocument!;
  page.body.innerHTML = markup;
  return page;
}

let life = new AbortController();

/** One after the other, as a reader tries them. */
function colour(page: Document, theme: ReaderThemeName): void {
  life.abort();
  life = new AbortController();
  setPageTheme(page, theme, life.signal);
}

const DARK = [18, 18, 18];
const RED = [255, 0, 0];
const drawing = (color: string) =>
  `<img alt="" width="100" height="50" src="data:image/svg+xml,<svg xmlns=%22http://www.w3.org/2000/svg%22><rect width=%22300%22 height=%22150%22 fill=%22${color}%22/></svg>">`;
const LABEL = 'width: 40px; height: 20px; margin: 0; background: #fff';
const label = (name = '') => `<p class="${name}" style="${LABEL}; position: absolute; top: 0"></p>`;

/** Red, green and blue of what is seen at a place of the page. */
async function lookAt(x: number, y: number): Promise<number[]> {
  const frame = document.querySelector('iframe')!;
  const element = screen.elementLocator(frame);
  const picture = new Image();
  picture.src = `data:image/png;base64,${await screen.screenshot({ element, base64: true, save: false })}`;
  await picture.decode();
  const pen = new OffscreenCanvas(frame.offsetWidth, frame.offsetHeight).getContext('2d')!;
  pen.drawImage(picture, 0, 0, frame.offsetWidth, frame.offsetHeight);
  const { data } = pen.getImageData(x, y, 1, 1);
  return [data[0]!, data[1]!, data[2]!];
}

test('shows the true colours of pictures on a dark page, and what is opened over them', async () => {
  const page = openPage(drawing('red'));
  page.body.style.margin = '0';
  colour(page, 'dark');
  await expect.poll(() => lookAt(90, 40)).toEqual(RED);
  expect(await lookAt(200, 10)).toEqual(DARK);
  page.body.insertAdjacentHTML('beforeend', label('MuiPopper-root'));
  expect([await lookAt(10, 10), await lookAt(90, 40)]).toEqual([DARK, RED]);
  page.body.insertAdjacentHTML('beforeend', label());
  page.querySelector('.MuiPopper-root')!.remove();
  await expect.poll(() => lookAt(10, 10)).toEqual(DARK);
});

test('leaves the buttons of a picture or film on it', async () => {
  const film = `<div class="video-content">${drawing('red')}${label()}</div>`;
  const page = openPage(`<div style="position: relative; width: 100px">${film}</div>`);
  page.body.style.cssText = 'margin: 0; line-height: 0';
  colour(page, 'dark');
  await expect.poll(() => lookAt(90, 40)).toEqual(RED);
  expect(await lookAt(10, 10)).toEqual([255, 255, 255]);
});

test('takes a caption that is set closely below a picture for no words on it', async () => {
  const caption = '<p style="margin: 0; font: 40px/1 serif">Waves</p>';
  const page = openPage(`<div style="line-height: 0">${drawing('red')}</div>${caption}`);
  page.body.style.margin = '0';
  colour(page, 'dark');
  await expect.poll(() => lookAt(90, 40)).toEqual(RED);
});

test.each([
  { name: 'with words on it', markup: drawing('white') + label() },
  { name: 'in a layer of the page', markup: `<p style="opacity: 0.99; margin: 0">${drawing('white')}</p>` },
])('turns no picture around $name', async ({ markup }) => {
  const page = openPage(markup);
  page.body.style.margin = '0';
  colour(page, 'dark');
  await expect.poll(async () => Math.min(...(await lookAt(90, 40)))).toBeGreaterThan(220);
});

test.each([
  {
    name: 'a heading that stays while the page scrolls',
    markup: `<h1 style="${LABEL}; position: sticky; top: 0; z-index: 1"></h1>${drawing('red')}<p style="height: 900px"></p>`,
    act: (page: Document) => page.defaultView!.scrollTo(0, 30),
  },
  {
    name: 'a label that the page’s style shows',
    markup: `<div style="position: relative; height: 90px">${drawing('red')}<p hidden="" style="${LABEL}; position: absolute; top: 0"></p></div>`,
    act: (page: Document) => page.querySelector('p')!.removeAttribute('hidden'),
  },
])('lays no picture over $name', async ({ markup, act }) => {
  const page = openPage(markup);
  page.body.style.margin = '0';
  await page.images[0]!.decode();
  colour(page, 'dark');
  await lookAt(90, 40);
  act(page);
  expect(await lookAt(10, 10)).toEqual(DARK);
});

test('turns what scripts have drawn around with their dark page', async () => {
  const page = openPage('<canvas width="100" height="50"></canvas>');
  page.body.style.margin = '0';
  page.querySelector('canvas')!.getContext('2d')!.fillRect(0, 0, 100, 50);
  page.head.insertAdjacentHTML('beforeend', `<style>${writeRunningTheme(page, 'dark')}</style>`);
  await expect.poll(async () => Math.min(...(await lookAt(90, 40)))).toBeGreaterThan(220);
  expect(await lookAt(200, 40)).toEqual(DARK);
});

test('lays a cover, which is slow to scroll, only over a dark page with pictures', async () => {
  const page = openPage('<p>Waves</p>');
  colour(page, 'dark');
  const isCovered = () => getComputedStyle(page.documentElement, '::after').content !== 'none';
  expect([isCovered(), await lookAt(390, 290)]).toEqual([false, DARK]);
  page.body.insertAdjacentHTML('beforeend', drawing('red'));
  await expect.poll(isCovered).toBe(true);
  expect(await lookAt(390, 290)).toEqual(DARK);
});

test('looks again at a large page that changes, but not all the time', async () => {
  const page = openPage(drawing('red'));
  const clock = vi.spyOn(performance, 'now');
  // The first look takes 100 ms.
  clock.mockReturnValueOnce(0).mockReturnValueOnce(100).mockReturnValue(499);
  colour(page, 'dark');
  const nextFrame = () => new Promise((resolve) => page.defaultView!.requestAnimationFrame(resolve));
  page.body.insertAdjacentHTML('beforeend', drawing('blue'));
  const isRaised = () => getComputedStyle(page.images[1]!).zIndex !== 'auto';
  for (let frame = 0; frame < 3; frame++) await nextFrame();
  expect(isRaised()).toBe(false);
  clock.mockReturnValue(500);
  for (let frame = 0; frame < 3; frame++) await nextFrame();
  clock.mockRestore();
  expect(isRaised()).toBe(true);
});

test('takes back what it did', () => {
  const page = openPage('<p>Waves</p><p><img alt="" width="100" height="50"></p>');
  const places = page.body.innerHTML;
  const look = () =>
    ['html', 'img'].map((name) => {
      const { filter, position, backgroundColor } = getComputedStyle(page.querySelector(name)!);
      return [filter, position, backgroundColor];
    });
  const before = look();
  colour(page, 'dark');
  colour(page, 'sepia');
  expect(look()[0]![0]).toContain('reader-paper');
  colour(page, 'default');
  expect([look(), page.body.innerHTML]).toEqual([before, places]);
});

test.each([
  {
    name: 'words that stand on a picture',
    markup:
      '<p style="position: absolute">Winter</p><img alt="" width="380" height="280" style="position: absolute">',
  },
  {
    name: 'a page that is dark by itself',
    markup: '<h1 style="color: #123">One</h1><p style="color: #eee">Light words on a dark ground.</p>',
  },
])('only dims $name', ({ markup }) => {
  const page = openPage(markup);
  colour(page, 'dark');
  const { filter, backgroundColor } = getComputedStyle(page.documentElement);
  expect([filter, backgroundColor]).toEqual(['brightness(0.85)', 'rgb(255, 255, 255)']);
});

test('turns around what a page shows in place of an object', async () => {
  const page = openPage(
    '<object type="application/x-slides"><p>Slide</p><img alt="" width="9" height="9"></object><object type="image/svg+xml" data="data:image/svg+xml,<svg xmlns=%22http://www.w3.org/2000/svg%22/>"><p>Moon</p></object>',
  );
  const [slides, moon] = page.querySelectorAll('object');
  await expect.poll(() => moon!.querySelector('p')!.getClientRects()).toHaveLength(0);
  colour(page, 'dark');
  const isRaised = (element: Element) => getComputedStyle(element).zIndex !== 'auto';
  expect([slides!, slides!.querySelector('img')!, moon!].map(isRaised)).toEqual([false, true, true]);
});

test('colours a short page down to the foot of its window', () => {
  const page = openPage('<p>Waves</p>');
  colour(page, 'sepia');
  const { scrollWidth, scrollHeight } = page.documentElement;
  expect(page.documentElement.getBoundingClientRect().height).toBe(300);
  expect([scrollWidth, scrollHeight]).toEqual([400, 300]);
});
