import { expect, test } from 'vitest';

import type { AssetSlate } from './assetRecord.ts';
import { findPageByLabel, findPrintedPage } from './printedPages.ts';

test.each([
  { typed: ' IV ', page: 'p1' },
  { typed: '9', page: 'p3' },
  { typed: '12', page: 'p3' },
  { typed: '40', page: undefined },
  { typed: '0', page: undefined },
  { typed: '', page: undefined },
])('page "$typed" is $page of chapters that hold many printed pages', ({ typed, page }) => {
  const pages = ['Cover', 'iv', '1', '9', '17'].map((pagenumber, index) => ({ id: `p${index}`, pagenumber }));
  expect(findPageByLabel(pages, typed)?.id).toBe(page);
});

test.each([
  { typed: '9', place: { pageId: 'c.xhtml', fragment: '' } },
  { typed: ' 2 ', place: { pageId: 'b.xhtml', fragment: 'page=2' } },
  { typed: '40', place: undefined },
])('page "$typed" begins at $place, past a cover without a number', ({ typed, place }) => {
  const labels = [undefined, '1', '9'];
  const pages = ['a.xhtml', 'b.xhtml', 'c.xhtml'].map((uri, index): AssetSlate => {
    return { id: uri, type: 'slate', uri, playOrder: String(index + 1), label: labels[index] };
  });
  expect(findPrintedPage(pages, typed)).toEqual(place);
});
