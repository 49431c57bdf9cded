import { expect, test } from 'vitest';

import { isSafeAddress } from './safeAddress.ts';

test.each([
  ['/home?tab=1#top', true],
  ['https://example.org/a', true],
  ['HTTP://example.org', true],
  ['', false],
  ['home', false],
  ['javascript:alert(1)', false],
  [' javascript:alert(1)', false],
  ['data:text/html,a', false],
  ['file:///etc/passwd', false],
  ['//example.org', false],
  ['/\\example.org', false],
  ['/\t/example.org', false],
  ['https://', false],
])('judges %j: %s', (address, isSafe) => {
  expect(isSafeAddress(address)).toBe(isSafe);
});
