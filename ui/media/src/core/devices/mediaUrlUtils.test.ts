import { expect, test } from 'vitest';

import { MediaUrlUtils } from './mediaUrlUtils.ts';

test.each([
  { address: 'seg1.vtt', isRelative: true, isAbsolute: false, base: undefined },
  { address: '/seg1.vtt', isRelative: true, isAbsolute: false, base: '' },
  { address: 'subs/seg1.vtt', isRelative: false, isAbsolute: false, base: 'subs' },
  { address: '//cdn.example/a.m3u8', isRelative: true, isAbsolute: true, base: '//cdn.example' },
  { address: '://cdn.example/a.m3u8', isRelative: false, isAbsolute: false, base: '://cdn.example' },
  {
    address: 'https://cdn.example/a/b.m3u8',
    isRelative: false,
    isAbsolute: true,
    base: 'https://cdn.example/a',
  },
])('places $address', ({ address, isRelative, isAbsolute, base }) => {
  expect(MediaUrlUtils.isRelativeUrl(address)).toBe(isRelative);
  expect(MediaUrlUtils.isAbsoluteUrl(address)).toBe(isAbsolute);
  expect(MediaUrlUtils.getBasePath(address)).toBe(base);
});
