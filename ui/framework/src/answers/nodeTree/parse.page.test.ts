import { expect, test } from 'vitest';

import { DOM } from './dom.ts';

test('reads a part of a document', () => {
  const { document } = new DOM('<p class="a">One <b>two</b></p><!--three--><p>four</p>');
  expect(document.childNodes).toMatchObject([
    {
      type: 'element',
      tagName: 'p',
      attributes: { class: 'a' },
      childNodes: [
        { type: 'text', content: 'One ' },
        { type: 'element', tagName: 'b', childNodes: [{ type: 'text', content: 'two' }] },
      ],
    },
    { type: 'comment', content: 'three' },
    { type: 'element', tagName: 'p' },
  ]);
  const all = document.getElementsByCheckFunction(() => true);
  expect(new Set(all.map(({ index }) => index)).size).toBe(7);
});

test('reads a whole document with its head and body', () => {
  const { document } = new DOM(
    '<?xml version="1.0"?>\n<html><head><title>A</title></head><body>b</body></html>',
  );
  expect(document.getElementsByTagName('title')[0]?.parentNode).toMatchObject({ tagName: 'head' });
});
