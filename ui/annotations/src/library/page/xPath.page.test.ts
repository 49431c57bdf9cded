import { expect, test, vi } from 'vitest';

import { XPath } from './xPath.ts';

const { body } = new DOMParser().parseFromString(
  `<html xmlns="http://www.w3.org/1999/xhtml"><body><div>
    <p>one</p><span class="annotator-hl"><p>two</p></span> text <p id="last">three</p></div></body></html>`,
  'application/xhtml+xml',
);

test.each([
  { path: '/div[1]/p[2]', text: 'two' },
  { path: '/DIV[1]/P[3]', text: 'three' },
  { path: '/div/p', text: 'one' },
  { path: "//P[@id='last']", text: 'three' },
  { path: '//div/p[last()]', text: 'three' },
  { path: "//div/p[.='three' or @title='[/]']", text: 'three' },
  { path: `//p${'[count(//*'.repeat(99)}${')]'.repeat(99)}`, text: undefined },
  { path: '/div[1]/p[4]', text: undefined },
  { path: "//p[@id='first']", text: undefined },
])('finds $path in an XHTML page', ({ path, text }) => {
  expect(XPath.toNode(path, body)?.textContent).toBe(text);
});

test('follows a path step by step that the browser can’t read', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  expect(XPath.evaluateXPath('/div[1]/p[2]!', body)?.textContent).toBe('two');
  expect(warn.mock.calls).toEqual([['XPath evaluation failed.'], ['Trying fallback...']]);
  expect(() => XPath.evaluateXPath('/div[1]/p[4]!', body)).toThrow('XPath error: wanted child not found.');
  expect(() => XPath.evaluateXPath('/div[1]/text()[1]/p[1]!', body)).toThrow(
    'XPath error: node has no children!',
  );
});
