import { expect, test } from 'vitest';

import { getMathMlFromCompliedText, stripHtml, unEscapeHtml, unescapeHtmlStr } from './markupText.ts';

test.each([
  { name: 'markup', markup: '<p>a &lt; <b>b</b></p>', text: 'a < b' },
  { name: 'escaped tags', markup: 'a&lt;i&gt;b&lt;/i&gt;', text: 'ab' },
  { name: 'formulas', markup: '<b>a</b> <math><mi>x</mi></math>&nbsp;b', text: 'a x' },
  { name: 'nothing', markup: '', text: '' },
])('strips $name', ({ markup, text }) => {
  expect(stripHtml(markup)).toBe(text);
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
