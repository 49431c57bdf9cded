import { expect, test } from 'vitest';

import { withoutAttachments } from './openExternally.ts';

test.each([
  {
    address: 'mailto:a@b.example?subject=1+1&attach=/etc/passwd&Body=x%20y&%61ttach=/a&amp;attachment=/b#c',
    opened: 'mailto:a@b.example?subject=1+1&Body=x%20y',
  },
  { address: 'mailto:a@b.example?attach=/etc/passwd', opened: 'mailto:a@b.example' },
  { address: 'https://b.example/?attach=a#b', opened: 'https://b.example/?attach=a#b' },
])('opens $opened for $address', ({ address, opened }) => {
  expect(withoutAttachments(new URL(address)).href).toBe(opened);
});
