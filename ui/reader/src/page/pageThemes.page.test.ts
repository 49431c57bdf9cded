import { expect, test } from 'vitest';

import { setPageTheme } from './pageThemes.ts';

/** A page in a frame, as the reader shows it. */
function openPage(markup: string): Document {
  document.body.innerHTML = '<iframe width="400" height="300"></iframe>';
  const page = document.querySelector('iframe')!.contentDocument!;
  page.body.innerHTML = markup;
  return page;
}

test('turns text around and leaves pictures as they are, and takes all of it back', () => {
  const page = openPage(
    '<p>Waves</p><p><img alt="" width="100" height="50"></p><div class="video-embedded-container"><video></video></div>',
  );
  const places = page.body.innerHTML;
  const filterOf = (selector: string) => getComputedStyle(page.querySelector(selector)!).filter;
  setPageTheme(page, 'dark');
  expect(filterOf('html')).toMatch(/^invert/);
  expect(filterOf('img')).toMatch(/invert\(1\)$/);
  expect(filterOf('.video-embedded-container')).toMatch(/invert\(1\)$/);
  expect(filterOf('video')).toBe('none');
  setPageTheme(page, 'sepia');
  expect(filterOf('html')).toContain('reader-paper');
  setPageTheme(page, 'default');
  expect([filterOf('html'), filterOf('img'), page.body.innerHTML]).toEqual(['none', 'none', places]);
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
  setPageTheme(page, 'dark');
  const { filter, backgroundColor } = getComputedStyle(page.documentElement);
  expect([filter, backgroundColor]).toEqual(['brightness(0.85)', 'rgb(255, 255, 255)']);
});

test('turns around what a page shows in place of an object', async () => {
  const page = openPage(
    '<object type="application/x-slides"><p>Moon</p><img alt="" width="9" height="9"></object><object type="image/svg+xml" data="data:image/svg+xml,<svg xmlns=%22http://www.w3.org/2000/svg%22/>"><p>Sun</p></object>',
  );
  const [slides, drawing] = page.querySelectorAll('object');
  await expect.poll(() => drawing!.querySelector('p')!.getClientRects()).toHaveLength(0);
  const filterOf = (element: Element) => getComputedStyle(element).filter;
  setPageTheme(page, 'dark');
  expect(filterOf(slides!)).toBe('none');
  for (const picture of [slides!.querySelector('img')!, drawing!])
    expect(filterOf(picture)).toMatch(/invert\(1\)$/);
});

test('colours a short page down to the foot of its window', () => {
  const page = openPage('<p>Waves</p>');
  setPageTheme(page, 'sepia');
  const { scrollWidth, scrollHeight } = page.documentElement;
  expect(page.documentElement.getBoundingClientRect().height).toBe(300);
  expect([scrollWidth, scrollHeight]).toEqual([400, 300]);
});
