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
  const page = openPage('<p>Waves</p><p><img alt="" width="100" height="50"></p>');
  const places = page.body.innerHTML;
  const filterOf = (selector: string) => getComputedStyle(page.querySelector(selector)!).filter;
  setPageTheme(page, 'dark');
  expect(filterOf('html')).toMatch(/^invert/);
  expect(filterOf('img')).toMatch(/invert\(1\)$/);
  setPageTheme(page, 'sepia');
  expect(filterOf('html')).toContain('reader-paper');
  setPageTheme(page, 'default');
  expect([filterOf('html'), filterOf('img'), page.body.innerHTML]).toEqual(['none', 'none', places]);
});

test('only dims words that stand on a picture', () => {
  const page = openPage(
    '<p style="position: absolute">Winter</p><img alt="" width="380" height="280" style="position: absolute">',
  );
  setPageTheme(page, 'dark');
  expect(getComputedStyle(page.documentElement).filter).toBe('brightness(0.85)');
});
