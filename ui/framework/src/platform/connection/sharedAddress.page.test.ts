import { afterAll, expect, test } from 'vitest';

import { fromSharedAddress, nameFilesOf, toSharedAddress } from './sharedAddress.ts';

const PICTURE = 'book:7/OPS/media/string%20%231.png';
const HERE = '/book/OPS/media/string%20%231.png';

nameFilesOf({ id: '7', folder: 'C:\\Users\\Ann\\books\\u1\\7_book\\waves' });
afterAll(() => nameFilesOf(undefined));

test.each([
  { name: 'in the open book', address: `${location.origin}${HERE}`, shared: PICTURE },
  { name: 'as books name it', address: 'app://localhost/OPS/media/string %231.png', shared: PICTURE },
  {
    name: 'by its path on this machine',
    address: `${location.origin}/files/C%3A/Users/Ann/books/u1/7_book/waves/OPS/media/string%20%231.png`,
    shared: PICTURE,
  },
  { name: 'by a name that it has already', address: PICTURE, shared: PICTURE },
  { name: 'elsewhere on this machine', address: '/files/home/ann/assets/u1/7/talk.mp3', shared: 'talk.mp3' },
  { name: 'on the web', address: 'https://example.org/a.mp4?x=1', shared: 'https://example.org/a.mp4?x=1' },
])('names a medium $name without what is this machine’s alone', ({ address, shared }) => {
  expect(toSharedAddress(address)).toBe(shared);
});

test.each([
  { name: 'a shared name', address: PICTURE, found: HERE },
  {
    name: 'the address of a file on another machine, as older notes have it',
    address: `${location.origin}/files/home/ben/books/u1/7_book/waves/OPS/media/string%20%231.png`,
    found: HERE,
  },
  { name: 'a file of another book', address: 'book:77/OPS/a.png', found: undefined },
  { name: 'a way out of the book', address: 'book:7/../files/a.png', found: undefined },
  { name: 'a file outside of the book', address: `${location.origin}/files/etc/passwd`, found: undefined },
  { name: 'an address on the web', address: 'https://example.org/a.png', found: undefined },
])('finds the open book’s medium by $name', ({ address, found }) => {
  expect(fromSharedAddress(address)).toBe(found);
});
