import { expect, test } from 'vitest';

import {
  getMathMlFromCompliedText,
  stripHtml,
  unEscapeHtml,
  unescapeHtmlStr,
  writeMarkup,
} from './markupText.ts';

test.each([
  { name: 'markup', markup: '<p>a &lt; <b>b</b></p>', text: 'a < b' },
  { name: 'escaped tags', markup: 'a&lt;i&gt;b&lt;/i&gt;', text: 'ab' },
  { name: 'formulas', markup: '<b>a</b> <math><mi>x</mi></math>&nbsp;b', text: 'a x' },
  { name: 'formulas with signs', markup: '<math><mi>x</mi><mo>&lt;</mo><mn>1</mn></math>', text: 'x<1' },
  { name: 'no comparisons', markup: 'k &lt; 1 and <i>T</i> &gt; 0', text: 'k < 1 and T > 0' },
  { name: 'no blanks at the beginning', markup: ' <b>a</b> b', text: ' a b' },
  { name: 'no tag that never ends', markup: '&lt;'.repeat(1_000_000), text: '<'.repeat(1_000_000) },
  { name: 'nothing', markup: '', text: '' },
])('strips $name', ({ markup, text }) => {
  expect(stripHtml(markup)).toBe(text);
});

test('fills elements of XHTML pages with markup that is no XML', () => {
  const page = new DOMParser().parseFromString(
    '<html xmlns="http://www.w3.org/1999/xhtml"><body/></html>',
    'application/xhtml+xml',
  );
  writeMarkup(page.body, 'one<br>two &nbsp;<img src="data:,">');
  expect([...page.body.children].map(({ localName }) => localName)).toEqual(['br', 'img']);
});

test('decodes entities without running the markup', async () => {
  Object.assign(window, { hit: () => expect.unreachable() });
  expect(unescapeHtmlStr('<img src="data:," onerror="hit()">Caf&eacute; &amp; bar')).toBe('Café & bar');
  expect(unEscapeHtml('&amp;lt;')).toBe('<');
  expect(unEscapeHtml(5)).toBe(5);
});

test('puts MathML back in the place of drawn formulas', () => {
  const drawn =
    '<b>a</b> <span class="mathml-expression"><i data-mathml="&lt;math&gt;&lt;mi&gt;x&lt;/mi&gt;&lt;/math&gt;">x</i></span>';
  expect(getMathMlFromCompliedText(drawn)).toBe('<b>a</b> <math><mi>x</mi></math>');
  expect(getMathMlFromCompliedText('<i class="mathml-expression">x</i> & y')).toBe(
    '<i class="mathml-expression">x</i> & y',
  );
});
