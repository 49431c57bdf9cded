import { expect, test } from 'vitest';

import { toPageAddress } from './fileAddress.ts';

test.each([
  {
    name: 'a file path',
    address: 'file:///home/a/1_book/p1.xhtml#w3',
    page: '/files/home/a/1_book/p1.xhtml#w3',
  },
  {
    name: 'blanks, signs and letters of any script',
    address: 'file:///home/Jürgen #1/50% off/第一章.xhtml',
    page: '/files/home/J%C3%BCrgen%20%231/50%25%20off/%E7%AC%AC%E4%B8%80%E7%AB%A0.xhtml',
  },
  {
    name: 'a Windows path',
    address: 'file://C:\\Users\\a #1\\1_book\\p1.xhtml',
    page: '/files/C%3A/Users/a%20%231/1_book/p1.xhtml',
  },
  { name: 'the open book', address: 'app://localhost/OPS/a.png', page: '/book/OPS/a.png' },
  {
    name: 'names in the open book, escaped and plain',
    address: 'app://localhost/My #1/50% off/a%20b.xhtml?x=1#w3',
    page: '/book/My %231/50%25 off/a%20b.xhtml?x=1#w3',
  },
  { name: 'any other address', address: 'https://example.org/a', page: 'https://example.org/a' },
])('turns $name into a page address', ({ address, page }) => {
  expect(toPageAddress(address)).toBe(page);
});
