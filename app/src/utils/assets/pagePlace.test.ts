import { expect, test } from 'vitest';

import type { AssetNode, AssetSlate } from './assetRecord.ts';
import { findEntryAt, findPagePlace } from './pagePlace.ts';

const slates: AssetSlate[] = ['OPS/a b.xhtml', 'OPS/c.xhtml'].map((uri) => ({ id: uri, type: 'slate', uri }));

test.each([
  { node: { id: 'x', href: 'OPS/a%20b.xhtml#s%C3%BCd' }, place: { pageId: 'a b.xhtml', fragment: 'süd' } },
  { node: { id: 'x', id1: 4, uri: 'pages/page4' }, place: { pageId: 'Page 4', fragment: '' } },
  { node: { id: 'x' }, place: undefined },
])('finds where $node begins', ({ node, place }) => {
  expect(findPagePlace(slates, node)).toEqual(place);
});

test('finds an entry by its place, past dividers', () => {
  const entries: AssetNode[] = [
    { id: 'part', part: 1 },
    { id: 'a' },
    { id: 'b', items: [{ id: 'b1' }, { id: 'b2' }] },
  ];
  expect(findEntryAt(entries, '1.1')?.id).toBe('b2');
  expect(findEntryAt(entries, '2.0')).toBeUndefined();
});
