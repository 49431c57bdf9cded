import { afterEach, expect, test } from 'vitest';

import type { MathNotation } from './mathNotation.ts';
import { typesetMath } from './typesetMath.ts';

afterEach(() => document.body.replaceChildren());

function show(markup: string): HTMLElement {
  const element = document.createElement('p');
  element.innerHTML = markup;
  document.body.append(element);
  return element;
}

/** The element's formulas as a screen reader finds them. */
function formulas(element: Element): string[] {
  return [...element.querySelectorAll('mjx-assistive-mml')].map((math) => math.textContent);
}

test('typesets every notation, in the given element alone', async () => {
  const other = show('\\(y\\)');
  const element = show(
    'TeX \\(x^2\\), <b>again \\[a\\]</b>, AsciiMath \\$$sqrt(b)\\$$, chemistry \\(\\ce{H}\\) and <math><mi>c</mi></math>.',
  );
  await typesetMath(element);
  expect(formulas(element)).toEqual(['x2', 'a', 'b', 'H', 'c']);
  expect(element.querySelectorAll('msqrt')).toHaveLength(1);
  expect(other.innerHTML).toBe('\\(y\\)');
  await typesetMath(element);
  expect(formulas(element)).toEqual(['x2', 'a', 'b', 'H', 'c']);
  await document.fonts.ready;
  const { origin } = window.location;
  const loaded = performance.getEntriesByType('resource').map((entry) => entry.name);
  expect(loaded.filter((address) => address.endsWith('.woff'))).not.toEqual([]);
  expect(loaded.filter((address) => !address.startsWith(origin))).toEqual([]);
});

test('lets each library bring its own notation', async () => {
  const notation: MathNotation = {
    texInline: [
      ['\\(', '\\)'],
      ['$', '$'],
    ],
    texDisplay: [['$$', '$$']],
    asciiMath: [['\\$$', '\\$$']],
  };
  const text = 'costs \\(a\\), $b$, $$c$$ and \\$$sqrt(d)\\$$';
  const [stem, content] = [show(text), show(text)];
  await Promise.all([typesetMath(stem, notation), typesetMath(content)]);
  expect(formulas(stem)).toEqual(['a', 'b', 'c', 'd']);
  expect(formulas(content)).toEqual(['a', 'c', 'd']);
});

test('renders hostile formulas without effect', async () => {
  const element = show(
    '\\(\\href{javascript:hit()}{a}\\) \\(\\href{java\tscript:hit()}{b}\\) \\(\\href{https://example.org/}{c}\\)' +
      '\\(\\style{position:fixed;inset:0}{d}\\) \\(\\require{setoptions}\\)',
  );
  await typesetMath(element);
  expect([...element.querySelectorAll('a')].map((link) => link.getAttribute('href'))).toEqual([
    'https://example.org/',
  ]);
  expect(element.querySelector('[style*=fixed]')).toBeNull();
  expect(formulas(element).slice(0, 4)).toEqual(['a', 'b', 'c', 'd']);
});

test('keeps the commands that a text defines to that text', async () => {
  const [book, other] = [show('\\(\\def\\alpha{z}\\) \\(\\alpha\\)'), show('\\(\\alpha\\)')];
  await typesetMath(book);
  await typesetMath(other);
  expect([formulas(book).at(-1), formulas(other)]).toEqual(['z', ['α']]);
});

test('shows faulty formulas as their source', async () => {
  const element = show('\\(\\frac{a}\\)');
  await typesetMath(element);
  expect(formulas(element)).toEqual(['\\frac{a}']);
});
