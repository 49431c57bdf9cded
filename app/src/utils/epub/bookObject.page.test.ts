/*
 * Runs whole reads of small publications and compares the book objects that come out. Each test
 * first puts its files in place with `installFiles`, then calls `constructBookData` for the
 * unpacked folder or `generateBookObject` with a source of its own, so the order of those two
 * steps matters. The first call writes the folder into the record, while the second takes the
 * addresses from the `contentPath` that the record already holds. Both read leniently, which is
 * why damaged files still lead to a book in several tests.
 */
import type { BookshelfEntry, WrappedBook } from '@velmora/contract';
import { beforeEach, expect, test, vi } from 'vitest';

import { constructBookData, generateBookObject } from './bookObject.ts';
import {
  container,
  FOLDER,
  installFiles,
  navigationDocument,
  packageDocument,
  type PublicationFiles,
} from './testPublication.ts';

// The `void` matters: vitest takes a function returned from `beforeEach` for a cleanup and would
// call the spy after the test.
beforeEach(() => void vi.spyOn(console, 'log').mockImplementation(() => undefined));

function createRecord(contentPath?: string): WrappedBook {
  const book: BookshelfEntry = { id: '7', productId: 'p7' };
  return { book, fileSavePath: `${FOLDER}.epub`, contentPath };
}

test('builds the book object of an unpacked book', async () => {
  await installFiles({
    'OEBPS/nav.xhtml':
      navigationDocument(`<nav epub:type="toc"><ol><li><a href="text/p1.xhtml">Ebb</a></li></ol></nav>
      <nav epub:type="page-list"><ol><li><a href="#a">i</a></li><li><a href="#b">1</a></li></ol></nav>`),
    'META-INF/custom.json': '{"height":0}',
  });
  // Kept in a variable because `constructBookData` sets `contentPath` on this very object, which
  // the next expectation reads back.
  const record = createRecord();
  const { book, fileCount, opsRoot } = await constructBookData(record, FOLDER);
  expect({ fileCount, opsRoot, contentPath: record.contentPath }).toEqual({
    fileCount: 0,
    opsRoot: 'OEBPS/',
    contentPath: '/data/7_book',
  });
  expect(book.payload).toBe(record.book);
  expect(book).toMatchObject({
    metadata: {
      title: 'Tides',
      coverImage: {},
      opsRoot: 'OEBPS/',
      type: 'epub',
      path: '/data/7_book/OEBPS/',
      contentPath: '/data/7_book/OEBPS/',
      mediaOverlayActiveClass: '',
      custom: { height: 0 },
    },
    mediaOverlays: {},
    toc: [{ label: 'Ebb', href: 'text/p1.xhtml' }],
    pages: [
      { id: 'p1', href: 'text/p1.xhtml', url: 'file:///data/7_book/OEBPS/text/p1.xhtml', index: 0 },
      { id: 'p2', href: 'text/p2.xhtml', url: 'file:///data/7_book/OEBPS/text/p2.xhtml', index: 1 },
    ],
    pageLabels: { 1: 'i', 2: '1' },
    productId: 'p7',
  });
});

test('an archive is read where it lies, its addresses lead into the content folder', async () => {
  await installFiles({
    'META-INF/container.xml': container('content.opf'),
    'content.opf': packageDocument({
      metadata: '<dc:language>en</dc:language><dc:title>Later</dc:title>',
    }),
    'nav.xhtml': navigationDocument('<nav epub:type="toc"/>'),
  });
  // The source and the content folder differ here: the files come from the archive, the addresses
  // from the record.
  const { book, fileCount } = await generateBookObject(
    createRecord('C:\\Users\\a b\\7_book'),
    `${FOLDER}.epub`,
  );
  expect(fileCount).toBe(6);
  // The title is taken from the first metadata entry alone, which is the language here, so it is
  // empty. With the package at the root, `opsRoot` adds nothing and the path ends in the separator
  // of the Windows folder.
  expect(book.metadata).toMatchObject({ title: '', path: 'C:\\Users\\a b\\7_book\\' });
  expect(book.metadata).not.toHaveProperty('custom');
  expect(book.pages[0]?.url).toBe('file://C:\\Users\\a b\\7_book\\text/p1.xhtml');
});

test('a broken book fails', async () => {
  // Leniency does not reach the package itself: without a manifest the promise rejects.
  await installFiles({ 'OEBPS/content.opf': '<package/>' });
  await expect(generateBookObject(createRecord(FOLDER), FOLDER)).rejects.toThrow(/no manifest/);
});

test('damaged contents, narration and layout keep no book shut', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  // The only spine entry says `linear="no"`, yet its page is expected in `pages`.
  await installFiles({
    'OEBPS/content.opf': packageDocument({
      manifest: `<item id="nav" href="nav.xhtml" media-type="application/xhtml+xml" properties="nav"/>
        <item id="p1" href="p1.xhtml" media-type="application/xhtml+xml" media-overlay="s"/>
        <item id="s" href="s.smil" media-type="application/smil+xml"/>`,
      spine: '<spine><itemref idref="p1" linear="no"/></spine>',
    }),
    'OEBPS/nav.xhtml': '<html><p>',
    'META-INF/custom.json': '{height',
  });
  const { book } = await generateBookObject(createRecord(FOLDER), `${FOLDER}.epub`);
  expect(book).toMatchObject({ toc: [], mediaOverlays: {}, pages: [{ href: 'p1.xhtml' }] });
});

test('slips in a package keep no page and no contents from the reader', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  // Of five spine entries two pages remain: `s1` leads into the file of `p1`, one names nothing
  // and `x` has no `href`. The address from the root is rewritten relative to the package folder,
  // as `../OEBPS/p2.xhtml`.
  const chapters = `<item id="p1" href="p1.xhtml"/><item id="s1" href="p1.xhtml#s"/><item/><item id="x"/><item id="p2" href=" /OEBPS/p2.xhtml"/>`;
  const spine = `<spine><itemref idref="p1"/><itemref idref="s1"/><itemref/><itemref idref="x"/><itemref idref="p2"/></spine>`;
  const read = async (manifest: string, files: PublicationFiles) => {
    const metadata = '<dc:title>Ebb & flow</dc:title><meta/>';
    const content = packageDocument({ attributes: '', metadata, manifest: chapters + manifest, spine });
    await installFiles({ 'OEBPS/content.opf': content, ...files });
    const { metadata: facts, pages, toc } = (await constructBookData(createRecord(), FOLDER)).book;
    return [facts.title, ...pages.map(({ href }) => href), ...toc.map(({ label }) => label)];
  };
  const nav = '<item id="nav" href="nav.xhtml" properties="nav"/>';
  const unsound = '<html><nav epub:type="toc"><ol><li><a href="p1.xhtml">Ebb<br></a></ol></nav>';
  expect(await read(nav, { 'OEBPS/nav.xhtml': unsound })).toEqual([
    'Ebb & flow',
    'p1.xhtml',
    '../OEBPS/p2.xhtml',
    'Ebb',
  ]);

  // The manifest still names the navigation document, but the contents now come from the NCX,
  // where an empty `<content/>` does not cost the entry its label.
  const ncx = '<item id="n" href="toc.ncx" media-type="application/x-dtbncx+xml"/>';
  const points = '<navPoint><navLabel><text>Flow</text></navLabel><content/></navPoint>';
  const files = {
    'OEBPS/nav.xhtml': undefined,
    'OEBPS/toc.ncx': `<ncx><navMap>${points}</navMap></ncx>`,
  };
  expect(await read(nav + ncx, files)).toEqual(['Ebb & flow', 'p1.xhtml', '../OEBPS/p2.xhtml', 'Flow']);
});

test('a page list that is finer than the pages tells the first label of each', async () => {
  await installFiles({
    'OEBPS/nav.xhtml': navigationDocument(`<nav epub:type="toc"/><nav epub:type="page-list"><ol>
      <li><a href="text/p1.xhtml#a">7</a></li><li><a href="text/p1.xhtml#b">8</a></li>
      </ol></nav>`),
  });
  const { book } = await constructBookData(createRecord(), FOLDER);
  // Two labels fall on one page, so `labelsByPage` has one entry against two in the page list and
  // is kept. Its keys count pages from 0, those of `pageLabels` count labels from 1.
  expect(book).toMatchObject({ pageLabels: { 1: '7', 2: '8' }, labelsByPage: { 0: '7' } });
});
