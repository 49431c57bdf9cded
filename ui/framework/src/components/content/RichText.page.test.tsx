import { beforeAll, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';

import { CoreBuildProvider, SECOND_BUILD } from '../build.ts';
import { loadMathEngine } from '../math/mathEngine.ts';
import { RichText } from './RichText.tsx';
import { formatContentToHtml, textFromContent, textFromContentV3 } from './textFromContent.tsx';

const PICTURE = 'data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw==';

beforeAll(() => loadMathEngine());

test('shows a paragraph with formulas, styles and a picture, fetching nothing from outside', async () => {
  const markup = formatContentToHtml({
    text: 'Both \\(x^2\\) and \\$$sqrt(b)\\$$ equal .',
    textsemantics: [{ type: 'strong', charStart: 0, charEnd: 3 }],
    mathml: [{ charAt: 38, xml: '<math><mi>c</mi></math>' }],
    images: [{ imagedata: { path: PICTURE, alttext: 'A dot' } }],
  });
  const screen = await render(<RichText markup={markup} isMath />);
  await expect.poll(() => screen.container.querySelectorAll('mjx-container').length).toBe(3);
  await expect.element(screen.getByText('Both')).toHaveProperty('tagName', 'B');
  await expect.element(screen.getByAltText('A dot')).toHaveProperty('naturalWidth', 1);
  const addresses = performance.getEntriesByType('resource').map((entry) => entry.name);
  expect(addresses.filter((address) => !address.startsWith(window.location.origin))).toEqual([]);

  await screen.rerender(<RichText markup="\(d\)" isMath />);
  await expect.poll(() => screen.container.querySelectorAll('mjx-container').length).toBe(1);
});

test('renders hostile content without effect', async () => {
  const hit = vi.fn();
  Object.assign(window, { hit });
  const hostile =
    '<img src="x" onerror="hit()"><svg onload="hit()"></svg><a href="javascript:hit()">a</a>' +
    '<math><mtext><img src="x" onerror="hit()"></mtext></math>&lt;img src="x" onerror="hit()"&gt;&lt;/img&gt;' +
    '<b>&lt;img src="x" onerror="hit()"&gt;&lt;b&gt;late&lt;/b&gt;</b> \\(\\href{javascript:hit()}{m}\\)';
  const screen = await render(textFromContent(hostile));
  await expect.element(screen.getByText('late')).toBeVisible();
  await expect.poll(() => screen.container.querySelector('mjx-container')).not.toBeNull();
  await screen.getByText('a', { exact: true }).click();
  expect(screen.container.querySelectorAll('[href], [onerror], [onload]')).toHaveLength(0);
  expect(hit).not.toHaveBeenCalled();
});

test('opens links in formulas outside of the window', async () => {
  const address = 'https://example.org/';
  const { container } = await render(
    <RichText markup={`\\(\\href{${address}}{x}\\) <math><mi href="${address}">y</mi></math>`} isMath />,
  );
  const links = () => [...container.querySelectorAll('a')].map(({ href, target }) => [href, target]);
  await expect.poll(links).toEqual([
    [address, '_blank'],
    [address, '_blank'],
  ]);
});

test('tells formulas from text', async () => {
  const isTypeset = async (text: string, build?: typeof SECOND_BUILD) => {
    const content = textFromContent(text);
    const { container } = await render(
      build ? <CoreBuildProvider value={build}>{content}</CoreBuildProvider> : content,
    );
    return container.querySelector('.math-text') !== null;
  };
  expect(await isTypeset('one ` backtick')).toBe(false);
  expect(await isTypeset('two `x` backticks')).toBe(true);
  expect(await isTypeset('\\(x\\)')).toBe(true);
  expect(await isTypeset('\\(x\\)', SECOND_BUILD)).toBe(false);
  expect(await isTypeset('<math><mi>x</mi></math>', SECOND_BUILD)).toBe(true);
});

test('keeps the "less than" of a formula, and turns escaped markup back', async () => {
  const screen = await render(
    textFromContent([
      { type: 'mathml', text: '\\(a&lt;b\\)' },
      { type: 'mathml', text: '&lt;math&gt;&lt;mi&gt;y&lt;/mi&gt;&lt;/math&gt;' },
      { type: 'mathml', text: '\\(c&amp;lt;d\\)' },
      { type: 'mathml', text: 'one&lt;br/&gt;two &amp;le; three' },
      { type: 'mathml', text: 'four&lt;br&gt;five' },
    ]),
  );
  const formulas = () =>
    [...screen.container.querySelectorAll('mjx-assistive-mml')].map((math) => math.textContent);
  await expect.poll(formulas).toEqual(['a<b', 'y', 'c<d']);
  await expect.poll(() => screen.container.innerHTML).toContain('one<br>two ≤ three');
  expect(screen.container.innerHTML).toContain('four<br>five');
});

test('hands out typeset markup', async () => {
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  expect(await textFromContentV3('plain')).toBe('plain');
  expect(await textFromContentV3('so \\(x\\)')).toMatch(/^so <mjx-container/);
});
