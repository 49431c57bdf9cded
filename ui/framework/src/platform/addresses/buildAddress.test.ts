import { expect, test } from 'vitest';

import { buildAddress } from './buildAddress.ts';

const SITE = 'http://site.example/channels/';

test.each([
  { name: 'puts names into the path', base: SITE, segments: ['a/b?c'], built: `${SITE}a%2Fb%3Fc` },
  { name: 'leaves out what is missing', base: SITE, segments: ['x', undefined, ''], built: `${SITE}x` },
  { name: 'never leads up', base: SITE, segments: ['..', 'x'], built: `${SITE}_/x` },
  {
    name: 'joins a query that is there',
    base: `${SITE}?a=1#top`,
    query: { b: 2 },
    built: `${SITE}?a=1&b=2#top`,
  },
  {
    name: 'takes a path',
    base: '/vantrels/',
    segments: ['x'],
    query: { CEP: 'y z' },
    built: '/vantrels/x?CEP=y+z',
  },
  { name: 'leaves parameters without a value out', base: SITE, query: { a: null, b: '' }, built: SITE },
])('$name', ({ base, segments, query, built }) => {
  expect(buildAddress(base, segments, query)).toBe(built);
});
