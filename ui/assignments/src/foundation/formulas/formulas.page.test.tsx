import { expect, test, vi } from 'vitest';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import { convertText, quoteText } from './markdown.ts';
import { MathMarkdownText } from './MathMarkdownText.tsx';

test.each([
  { source: '\\(a<b\\) and \\(b>c\\)', markup: '\\(a&lt;b\\) and \\(b&gt;c\\)' },
  { source: '\\$$sqrt(x)\\$$ and $$a*b*c$$', markup: '\\$$sqrt(x)\\$$ and $$a*b*c$$' },
  { source: '$x_1$ or \\[y_1\\]', markup: '\\(x_1\\) or \\(y_1\\)' },
  { source: 'costs $5 and a hat $10, $n$ times', markup: 'costs $5 and a hat $10, \\(n\\) times' },
  { source: '1. Waves', markup: '1. Waves' },
  { source: 'a\n\n- *b*', markup: '<p>a</p>\n<ul>\n<li><em>b</em></li>\n</ul>\n' },
  { source: '<b onclick="steal()">b</b><script>steal()</script>', markup: '<b>b</b>' },
  { source: '[$"onfocus="steal()$](/x)', markup: '<a href="/x" target="_blank">\\("onfocus="steal()\\)</a>' },
])('reads $source', ({ source, markup }) => {
  expect(convertText(source).markup).toBe(markup);
});

test('shows a quoted text as it was written', () => {
  const name = '1. [Ada](https://a.example) $x$ _b_ <i>c</i> <math>d</math> &amp; Zoë';
  const { markup, hasFormulas } = convertText(quoteText(name));
  const { body } = new DOMParser().parseFromString(markup, 'text/html');
  expect([body.innerText, body.children.length, hasFormulas]).toEqual([name, 0, false]);
});

test('typesets the formulas of a text, and of the one that takes its place', async () => {
  const formulas = () => document.querySelectorAll('mjx-container').length;
  const view = await renderPage(<MathMarkdownText text="\(x\) and <math><mi>y</mi></math>" />);
  await vi.waitFor(() => expect(formulas()).toBe(2));
  await view.rerender(<MathMarkdownText text="Only \(z\)" />);
  await vi.waitFor(() => expect(formulas()).toBe(1));
  await view.rerender(<MathMarkdownText text="None" />);
  await expect.element(view.getByText('None')).toBeVisible();
  expect(formulas()).toBe(0);
});
