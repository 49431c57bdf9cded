/*
 * Checks which stored mapping goes to the main process when access cookies are cleared, and when a
 * stored delivery address is accepted. Every test starts with both mappings in storage and an
 * empty list of recorded requests.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';

import { type PipelineBench, startPipelineBench } from '../../../../tests/support/pipelineBench.ts';
import { clearAllTitleCookie, clearSpecificCookie, getDomainObjectVal } from './contentCookies.ts';

const EPUB = 'books.example/epub##https://cdn1.example';
const PAGES = 'books.example/spdf##https://cdn2.example';

let bench: PipelineBench;

beforeEach(async () => {
  bench = await startPipelineBench('kestro');
  bench.storage.set('KESTRO_EPUB', EPUB);
  bench.storage.set('KESTRO_PDF', PAGES);
  // Starting the bench may leave requests of its own, and the tests compare the whole list.
  bench.host.requests.length = 0;
});
afterEach(() => bench.close());

// The first three cases choose the mapping by the stored content type, the last two by the flag,
// where `true` means page images.
test.each([
  { name: 'of the open EPUB book', contentType: 'EPUB', clear: clearSpecificCookie, url: EPUB },
  { name: 'of the open page-image book', contentType: 'SPDF', clear: clearSpecificCookie, url: PAGES },
  { name: 'of no known content type', contentType: 'OTHER', clear: clearSpecificCookie, url: '' },
  { name: 'of page-image books', contentType: '', clear: () => clearAllTitleCookie(true), url: PAGES },
  { name: 'of EPUB books', contentType: '', clear: () => clearAllTitleCookie(false), url: EPUB },
])('removes the access cookies $name', async ({ contentType, clear, url }) => {
  bench.storage.set('contentType', contentType);
  await clear();
  // One request for each cookie, in this order, with the mapping passed on whole, "##" included.
  expect(bench.host.requests).toEqual(
    ['CloudFront-Key-Pair-Id', 'CloudFront-Policy', 'CloudFront-Signature'].map((name) => ({
      name: 'clear-cookie',
      payload: { url, name },
    })),
  );
});

// `KESTRO_EPUB` holds cdn1.example after its "##", which the settings name; `KESTRO_PDF` holds
// cdn2.example, which they don't.
test('takes a stored delivery address only when the settings name its host', () => {
  expect(getDomainObjectVal({ 'books.example/epub': 'cdn1.example' }, 'KESTRO_EPUB')).toBe(
    'https://cdn1.example',
  );
  expect(getDomainObjectVal({ 'books.example/epub': 'cdn1.example' }, 'KESTRO_PDF')).toBe('');
  expect(getDomainObjectVal({}, 'KESTRO_EPUB')).toBe('');
});
