import type { BookshelfEntry } from '@velmora/contract';
import { fileAddress, installMainProcess, type MainProcess } from '@velmora/framework/connection';
import { storeRegistry } from '@velmora/framework/stores';
import { afterEach, expect, test, vi } from 'vitest';

import { loadSampleEnvironment } from '../../../../tests/support/sampleEnvironment.ts';
import type { AssetNode, AssetRecord } from '../assets/assetRecord.ts';
import { ASSET_STORE } from '../assets/assetStore.ts';
import type { BookObject } from '../epub/index.ts';
import { clearSpecificCookie } from '../pipeline/contentCookies.ts';
import { BookContentUtils } from './BookContentUtils.ts';
import { PlaylistUtils } from './PlaylistUtils.ts';
import { ZintraBookContentUtils } from './ZintraBookContentUtils.ts';

vi.mock('../pipeline/contentCookies.ts', () => ({
  clearSpecificCookie: vi.fn(),
  clearAllTitleCookie: vi.fn(),
  getDomainObjectVal: vi.fn(),
}));

const ENTRY: BookshelfEntry = {
  id: '7',
  bookId: '70',
  title: 'Tides',
  author: 'NA',
  cover_image_url: 'c.png',
};

const runAs = (product: string) => loadSampleEnvironment(undefined, { USER_DATA_CURRENT_APP: product });

afterEach(async () => {
  vi.clearAllMocks();
  vi.restoreAllMocks();
  await runAs('kestro');
});

function createBook(
  changes: Partial<BookObject> = {},
  metadata: Partial<BookObject['metadata']> = {},
): BookObject {
  const path = '/data/7_book/OEBPS/';
  return {
    metadata: {
      title: 'The Tides',
      coverImage: {},
      opsRoot: 'OEBPS/',
      type: 'epub',
      path,
      contentPath: path,
      mediaOverlayActiveClass: '',
      ...metadata,
    },
    mediaOverlays: '',
    toc: [],
    pages: [],
    pageLabels: {},
    payload: ENTRY,
    ...changes,
  };
}

function createAsset(uris: string[], children: AssetNode[] = []): AssetRecord {
  const slates = uris.map((uri, index) => ({
    id: `s${index}`,
    type: 'slate' as const,
    uri,
    playOrder: String(index + 1),
    title: `T${index}`,
  }));
  return { id: '7', productId: '7', bookId: '70', slates, children };
}

test('describes an EPUB book', async () => {
  const asset = createAsset(
    ['OEBPS/text/p1.xhtml'],
    [
      { id: 'part', title: 'Part', part: 1, children: [{ id: 'lost' }] },
      {
        id: 'c',
        label: 'Ebb',
        uri: 'OEBPS/text/p1.xhtml',
        level: 1,
        items: [{ id: 'd', title: 'Flow', href: 'OEBPS/text/p1.xhtml#f', audio: 'a' }],
      },
    ],
  );
  expect(BookContentUtils.constructEpubBookDetails(createBook(), asset)).toEqual({
    author: '',
    bookId: '7',
    courseId: '7',
    contentType: 'EPUB',
    isDoublePage: true,
    isFixedLayout: false,
    layoutDimensions: {},
    thumbnailUrl: 'c.png',
    title: 'Tides',
    title2: 'The Tides',
    pagePlaylist: [
      {
        href: 'OEBPS/text/p1.xhtml',
        id: 'p1.xhtml',
        index: 0,
        pagenumber: '1',
        title: 'T0',
        type: 'page',
        uri: 'file:///data/7_book/OEBPS/text/p1.xhtml',
      },
    ],
    tocData: {
      children: [
        {
          id: 'p1.xhtml',
          label: 'Ebb',
          urn: 'p1.xhtml',
          level: 1,
          href: 'OEBPS/text/p1.xhtml',
          url: 'OEBPS/text/p1.xhtml',
          children: [
            {
              id: 'p1.xhtml#f',
              label: 'Flow',
              urn: 'p1.xhtml#f',
              level: 2,
              href: 'OEBPS/text/p1.xhtml#f',
              url: 'OEBPS/text/p1.xhtml#f',
              audio: 'a',
              children: [],
            },
          ],
        },
      ],
    },
  });
  expect(clearSpecificCookie).toHaveBeenCalledOnce();
  await runAs('corvane');
  const { pagePlaylist, tocData } = BookContentUtils.constructEpubBookDetails(createBook(), asset);
  expect([pagePlaylist[0]?.id, tocData?.children[0]?.id]).toEqual(['p1', 'p1']);
});

test.each([
  {
    name: 'a Windows path',
    contentPath: 'C:\\Users\\a_book b\\7_book\\OEBPS\\',
    uri: 'file://C:/Users/a_book b/7_book/x.xhtml',
  },
  {
    name: 'a package folder named like a book',
    contentPath: '/7_book/my_book/',
    opsRoot: 'my_book/',
    uri: 'file:///7_book/x.xhtml',
  },
  { name: 'a package at the top', contentPath: '/7_book/', opsRoot: '', uri: 'file:///7_book/x.xhtml' },
])('finds the pages under $name', ({ contentPath, opsRoot = 'OEBPS/', uri }) => {
  const book = createBook({}, { contentPath, opsRoot });
  expect(BookContentUtils.constructEpubBookDetails(book, createAsset(['x.xhtml'])).pagePlaylist[0]?.uri).toBe(
    uri,
  );
});

test.each([
  { custom: undefined, isFixedLayout: false, layoutDimensions: {} },
  { custom: { height: 0, width: 600 }, isFixedLayout: false, layoutDimensions: {} },
  {
    custom: { height: 800, width: 600, versoStart: 0 },
    isFixedLayout: true,
    layoutDimensions: { height: 800, width: 600, rightStart: true },
  },
  {
    custom: { height: 800, width: 600 },
    isFixedLayout: true,
    layoutDimensions: { height: 800, width: 600, rightStart: false },
  },
])('reads the layout file $custom', ({ custom, ...layout }) => {
  const book = createBook({}, { custom });
  expect(BookContentUtils.constructEpubBookDetails(book, createAsset([]))).toMatchObject(layout);
});

test('puts page labels on the pages', () => {
  const asset = createAsset(['a', 'b', 'c']);
  const read = (changes: Partial<BookObject>) => {
    const details = BookContentUtils.constructEpubBookDetails(createBook(changes), asset);
    return details.pagePlaylist.map(({ title, pagenumber }) => [title, pagenumber]);
  };
  const pageLabels = { 1: 'i', 2: '1' };
  expect(read({ pageLabels })).toEqual([
    ['i', 'i'],
    ['1', '1'],
    [undefined, ''],
  ]);
  expect(read({ pageLabels, labelsByPage: { 1: 'i' } })).toEqual([
    ['T0', ''],
    ['i', 'i'],
    ['T2', ''],
  ]);
});

test('files of one name in several folders are pages of their own', () => {
  const asset = createAsset(
    ['c1/index.xhtml', 'c2/index.xhtml', 'c2/end.xhtml'],
    [{ id: 'n', title: 'Two', href: 'c2/index.xhtml', level: 1 }],
  );
  const { pagePlaylist, tocData } = BookContentUtils.constructEpubBookDetails(createBook(), asset);
  expect(pagePlaylist.map(({ id }) => id)).toEqual(['c1-index.xhtml', 'c2-index.xhtml', 'end.xhtml']);
  expect(tocData?.children[0]?.id).toBe('c2-index.xhtml');
});

test('media overlays get file addresses once', () => {
  const par = { id: 'a', readingOrder: 1, parentSeqIds: [] };
  const pars = {
    a: { ...par, audio: { src: 'a/1.mp3' }, text: { src: 'text/p1.xhtml#a' } },
    b: { ...par, text: { src: 'text/p1.xhtml#b' } },
  };
  const book = createBook({ mediaOverlays: { 0: { body: { pars, seqs: {} } } } });
  BookContentUtils.constructEpubBookDetails(book, createAsset([]));
  const { tocData } = BookContentUtils.constructEpubBookDetails(book, createAsset([]));
  expect(JSON.parse(tocData?.mediaOverlays ?? '')[0].body.pars).toMatchObject({
    a: {
      audio: { src: 'file:////data/7_book/OEBPS/a/1.mp3' },
      text: { src: 'file:////data/7_book/OEBPS/text/p1.xhtml#a' },
    },
    b: { text: { src: 'file:////data/7_book/OEBPS/text/p1.xhtml#b' } },
  });
});

/** Answers GETs of stored files; any other address is missing. */
function stubFiles(files: Record<string, unknown>): void {
  const facts = async (path: string) => (fileAddress(path) in files ? { kind: 'file', size: 1 } : null);
  installMainProcess({ files: { facts } } as unknown as MainProcess);
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
    const content = files[address as string];
    return content === undefined ? new Response(null, { status: 404 }) : Response.json(content);
  });
}

const PAGE_IMAGE_ENTRY = { ...ENTRY, contentPath: '/data/7 #1_book' };

test('describes a page-image book with the first page labels found', async () => {
  stubFiles({
    '/files/data/7%20%231_book/70_pageLabel.json': { 1: 'Cover', 2: 'i', 3: '' },
    '/files/data/7%20%231_book/pagelabels': { 1: 'wrong' },
  });
  const asset = createAsset(
    ['', '', ''],
    [{ id: 'n', id1: 2, parentId: 0, title: 'Ebb', playOrder: 3, uri: 'pages/page2', children: [] }],
  );
  const details = await BookContentUtils.constructSpdfBookDetails(PAGE_IMAGE_ENTRY, asset);
  expect(details).toMatchObject({
    contentType: 'SPDF',
    layoutDimensions: { rightStart: true },
    tocData: { children: [{ id: 'Page 2', href: 'Page 2', id1: 2, label: 'Ebb', urn: 'pages/page2' }] },
  });
  expect(details.pagePlaylist.map(({ title, pagenumber }) => [title, pagenumber])).toEqual([
    ['Cover', 'Cover'],
    ['i', 'i'],
    ['Page 3', 'Page 3'],
  ]);
  expect(details.pagePlaylist[2]).toMatchObject({
    _id: 's22',
    id: 'Page 2',
    index: 2,
    uri: 'file:///data/7 #1_book/pages/page2',
  });
});

test('a page-image book without labels keeps its titles', async () => {
  stubFiles({});
  const details = await BookContentUtils.constructSpdfBookDetails(PAGE_IMAGE_ENTRY, createAsset(['']));
  expect(details.layoutDimensions).toEqual({ rightStart: false });
  expect(details.pagePlaylist[0]).toMatchObject({ title: 'Page 1', pagenumber: '1' });
});

test('turns a bookmark file into a table of contents', async () => {
  const bmks = [
    { parent: 0, cur: 1, dest: { p: 4 }, ttl: 'One' },
    { parent: 1, cur: 2, dest: { p: 5 }, ttl: 'Below one' },
    { parent: 9, cur: 3, dest: { p: 6 }, ttl: 'Orphan' },
    { parent: 0, cur: 4, ttl: 'Leads nowhere' },
    { parent: 6, cur: 5, ttl: 'Its own' },
    { parent: 5, cur: 6, ttl: 'grandchild' },
  ];
  stubFiles({
    '/files/b': { BookmarkInfo: JSON.stringify({ bmks }) },
    '/files/none': { BookmarkInfo: '{}' },
  });
  const items = await BookContentUtils.constructSpdfTocChildren('file:///b');
  expect(items.map(({ label }) => label)).toEqual(['One', 'Orphan', 'Leads nowhere']);
  expect(items[0]?.children).toEqual([
    { _id: 1, children: [], href: 'Page 2', id: 'Page 5', id1: 2, label: 'Below one', parentId: 1 },
  ]);
  expect(await BookContentUtils.constructSpdfTocChildren('file:///none')).toEqual([]);
  expect(await BookContentUtils.constructSpdfTocChildren('file:///gone')).toEqual([]);
});

test('describes a Zintra book', async () => {
  storeRegistry.register(ASSET_STORE);
  const record = {
    book: { ...ENTRY, book_type: 'mirrat', course_id: 'c', title: undefined },
    contentPath: '/data/7_book',
    fileSavePath: '',
  };
  await runAs('corvane');
  expect(
    ZintraBookContentUtils.constructZintraBookDetails(record, createAsset(['OPS/p1.xhtml'])),
  ).toMatchObject({
    author: '',
    courseId: 'c',
    contentType: 'MIRRAT',
    title: '',
    title2: '',
    tocData: null,
    contentPath: '/data/7_book',
    pagePlaylist: [{ id: 'p1', index: 0, title: 'T0', uri: 'app://localhost/OPS/p1.xhtml' }],
  });
});

test('flattens a table of contents and collects the pages of a playlist', () => {
  const toc = [{ id: 'c', title: 'C', uri: 'c.x', playOrder: 1, children: [{ id: 'p', title: 'P' }] }];
  expect(PlaylistUtils.flattenToc(toc)).toMatchObject([
    { chapterId: 'c', chapterTitle: 'C', href: 'c.x', uri: 'c.x', type: 'page', playOrder: 1 },
    { chapterId: 'p', id: 'p', title: 'P' },
  ]);
  const slate = (id: string) => ({ id, type: 'slate', children: [{ id: `${id}-below`, type: 'slate' }] });
  const playlist = [
    slate('1'),
    {
      id: 'c',
      type: 'chapter',
      children: [slate('2'), { id: 's', type: 'section', children: [slate('3')] }],
    },
    { id: 'empty', type: 'chapter' },
  ];
  expect(PlaylistUtils.playlistMapper(playlist).map(({ id, parentid }) => [id, parentid])).toEqual([
    ['1', undefined],
    ['2', 'c'],
    ['3', undefined],
  ]);
});
