import { beforeAll, expect, test } from 'vitest';

import { loadSampleEnvironment } from '../../../../../tests/support/sampleEnvironment.ts';
import { CommonUtils } from '../commonUtils.ts';

beforeAll(() => loadSampleEnvironment());

test.each([
  ['MIRRAT', undefined, true],
  ['tessik', 'ANY', true],
  ['epub', 'CASTREL_EPUB3', true],
  ['epub', 'ZINTRA_EPUB', true],
  ['pdf', 'PDF', true],
  ['epub', 'EPUB', false],
  [undefined, undefined, false],
])('book type %s of model %s is read from its folder: %s', (type, model, isRead) => {
  expect(CommonUtils.isZintraBook(type, model)).toBe(isRead);
});

test('tells archived books and audiobooks', () => {
  expect(CommonUtils.isArchivedBook(['favourites', 'archived'])).toBe(true);
  expect(CommonUtils.isArchivedBook(null)).toBe(false);
  expect(['On', 'Off', '', undefined].map((value) => CommonUtils.isAudioBook(value))).toEqual([
    true,
    false,
    false,
    false,
  ]);
});

const plus = 'http://service.example/plus';

test.each([
  [{ book_type: 'Tessik', basePath: 'a/b' }, {}, `${plus}/eps/grelmo/api/item/a/b`],
  [{ product_model: 'ABSOLUTE', contentBasePath: 'books/9' }, {}, `${plus}/books/9/`],
  [{ product_model: 'CASTREL_EPUB3', basePath: 'a' }, {}, `${plus}/epub/castrel/a/`],
  [{ product_model: 'ZINTRA_EPUB', basePath: 'a' }, {}, `${plus}/epub/standard/a/`],
  [
    { product_model: 'PDF', basePath: '/x/y/set1/z', index_id: '7' },
    {},
    `${plus}/eplayer/ebookassets/set1/ebook7/`,
  ],
  [
    { product_model: 'PDF', basePath: '/x/y/set1/z', index_id: '7' },
    { forPdfAssets: true },
    `${plus}/fennic/pdfassets/set1/ebookassets/ebook7/ipadpdfs/`,
  ],
  [{ product_model: 'PDF', basePath: '/x' }, { skipPdf: true }, `${plus}/x/`],
  [{ product_model: 'CASTREL_VIEWER', basePath: 'a' }, {}, `${plus}/epub/castrelViewer/a`],
])('the content of %j (%j) lies at %s', (shelfBook, flags, address) => {
  const { forPdfAssets, skipPdf }: { forPdfAssets?: boolean; skipPdf?: boolean } = flags;
  expect(CommonUtils.getWebBasePath(shelfBook, forPdfAssets, skipPdf)).toBe(address);
});

test.each([
  { name: 'a link for all', hotspot: { linkTypeId: 'URL', roleTypeId: 1 }, isValid: true },
  { name: "an instructor's link", hotspot: { linkTypeId: 'URL', roleTypeId: 3 }, isValid: false },
  { name: 'a movie of the old kind', hotspot: { linkTypeId: 'FLV', roleTypeId: 1 }, isValid: false },
  {
    name: 'an address of one',
    hotspot: { linkTypeId: 'URL', roleTypeId: 1, linkUri: 'a.swf' },
    isValid: false,
  },
  { name: "the platform's tool", hotspot: { linkTypeId: 'LTILINK', platformId: 4 }, isValid: true },
  { name: "another platform's tool", hotspot: { linkTypeId: 'LTILINK', platformId: 5 }, isValid: false },
  { name: 'a new link for all', hotspot: { role: 'all' }, newFormat: true, isValid: true },
  { name: 'a new link for others', hotspot: { role: 'instructor' }, newFormat: true, isValid: false },
])('a student sees $name: $isValid', ({ hotspot, newFormat, isValid }) => {
  expect(CommonUtils.isValidHotspot(hotspot, '4', 'student', undefined, newFormat)).toBe(isValid);
});
