import { type MainProcess, installMainProcess } from '@velmora/framework/connection';
import { beforeEach, expect, test, vi } from 'vitest';

import {
  container,
  FOLDER,
  installFiles,
  navigationDocument,
  packageDocument,
} from '../epub/testPublication.ts';
import type { PageLayout } from './assetRecord.ts';
import { readAsset } from './readAsset.ts';

beforeEach(() => void vi.spyOn(console, 'log').mockImplementation(() => undefined));

test('reads the order of an EPUB book, its addresses from the extracted folder', async () => {
  await installFiles({
    'OEBPS/content.opf': packageDocument({
      manifest: `<item id="nav" href="toc/nav.xhtml" media-type="application/xhtml+xml" properties="nav"/>
        <item id="p1" href="text/p1.xhtml" media-type="application/xhtml+xml"/>
        <item id="p2" href="text/p2.xhtml" media-type="application/xhtml+xml"/>`,
    }),
    'OEBPS/toc/nav.xhtml': navigationDocument(`<nav epub:type="toc"><ol><li><span>Part <b>one</b></span>
      <ol><li id="e"><a href="../text/p1.xhtml#top">Ebb</a></li></ol></li></ol></nav>
      <nav epub:type="page-list"><ol><li><a href="../text/p2.xhtml">ii</a></li></ol></nav>`),
  });
  const flowing = { type: 'slate', layout: { isFixed: false } };
  expect(await readAsset({ id: '7', bookId: '70' }, FOLDER)).toEqual({
    id: '7',
    productId: '7',
    bookId: '70',
    isRightToLeft: false,
    isFixedLayout: false,
    slates: [
      { ...flowing, id: 'p1', uri: 'OEBPS/text/p1.xhtml', playOrder: '1', title: 'Ebb' },
      { ...flowing, id: 'p2', uri: 'OEBPS/text/p2.xhtml', playOrder: '2', title: 'Ebb', label: 'ii' },
    ],
    children: [
      {
        id: 'toc-1',
        title: 'Part one',
        playOrder: 1,
        level: 1,
        children: [
          { id: 'e', title: 'Ebb', href: 'OEBPS/text/p1.xhtml#top', playOrder: 2, level: 2, children: [] },
        ],
      },
    ],
  });
});

test('leads to a page however its name is escaped, and to the file that stands in for another', async () => {
  await installFiles({
    'OEBPS/content.opf': packageDocument({
      manifest: `<item id="nav" href="nav.xhtml" media-type="application/xhtml+xml" properties="nav"/>
        <item id="p1" href="./p 1.xhtml" media-type="application/xhtml+xml"/>
        <item id="p2" href="p2.json" media-type="application/json" fallback="q2"/>
        <item id="q2" href="q2.tiff" media-type="image/tiff" fallback="r2"/>
        <item id="r2" href="r2.png" media-type="image/png" fallback="nav"/>`,
      spine: `<spine page-progression-direction="rtl"><itemref idref="p1" properties="page-spread-left"/>
        <itemref idref="p2" properties="rendition:page-spread-right rendition:layout-reflowable"/></spine>`,
    }),
    'OEBPS/nav.xhtml': navigationDocument(`<nav epub:type="toc"><ol><li><a href="p%201.xhtml#a">Ebb</a></li>
      <li><a href="p2.json">Flow</a></li><li><a href="https://sea.example/">Web</a></li></ol></nav>`),
  });
  const { isRightToLeft, slates, children } = await readAsset({ id: '7' }, FOLDER);
  expect(isRightToLeft).toBe(true);
  expect(slates).toMatchObject([
    { id: 'p1', uri: 'OEBPS/p 1.xhtml', title: 'Ebb', spread: 'second' },
    { id: 'p2', uri: 'OEBPS/r2.png', title: 'Flow', spread: 'first', layout: { isFixed: false } },
  ]);
  expect(children.map(({ href }) => href)).toEqual([
    'OEBPS/p 1.xhtml#a',
    'OEBPS/r2.png',
    'https://sea.example/',
  ]);
});

test('follows the language, names pages by landmarks, shows a page again and pictures in the place of others', async () => {
  const file = (id: string, name: string, type: string, more = '') =>
    `<item id="${id}" href="${name}" media-type="${type}" ${more}/>`;
  const page = 'application/xhtml+xml';
  await installFiles({
    'META-INF/container.xml': container('My #1/content.opf'),
    'My #1/content.opf': packageDocument({
      metadata: '<dc:title>Tides</dc:title><dc:language>he-IL</dc:language>',
      manifest: [
        file('nav', 'nav.xhtml', page, 'properties="nav"'),
        file('title', 'title.xhtml', page),
        file('cover', 'cover.xhtml', page),
        file('lab', 'lab.xhtml', page, 'properties="svg scripted" fallback="plain"'),
        file('plain', 'plain.xhtml', page),
        file('film', 'film.dmg', 'application/x-disk', 'fallback="draft"'),
        file('draft', 'draft%201.psd', 'image/psd', 'fallback="sketch"'),
        file('sketch', 'sketch.tiff', 'image/tiff', 'fallback="picture"'),
        file('picture', 'picture.png', 'image/png'),
        file('disk', 'disk.dmg', 'application/x-disk'),
      ].join(''),
      spine: `<spine>${['title', 'cover', 'lab', 'film', 'disk', 'cover'].map((id) => `<itemref idref="${id}"/>`).join('')}</spine>`,
    }),
    'My #1/nav.xhtml':
      navigationDocument(`<nav epub:type="toc"><ol><li><a href="lab.xhtml#a">Lab</a></li></ol></nav>
      <nav epub:type="landmarks"><ol><li><a epub:type="cover" href="cover.xhtml">Cover</a></li></ol></nav>`),
  });
  const { isRightToLeft, slates, children, standIns } = await readAsset({ id: '7' }, FOLDER);
  expect(isRightToLeft).toBe(true);
  expect(children[0]?.href).toBe('My %231/plain.xhtml#a');
  expect(slates.map(({ id, uri, title }) => [id, uri, title])).toEqual([
    ['title', 'My #1/title.xhtml', 'Tides'],
    ['cover', 'My #1/cover.xhtml', 'Cover'],
    ['lab', 'My #1/plain.xhtml', 'Lab'],
    ['film', 'My #1/picture.png', 'Lab'],
    ['disk', 'My #1/disk.dmg', 'Lab'],
    ['cover', 'My #1/cover.xhtml', 'Cover'],
  ]);
  expect(slates[2]?.scriptedUri).toBe('My #1/lab.xhtml');
  expect(slates.map(({ isForeign }) => isForeign)[4]).toBe(true);
  expect(standIns).toEqual({
    'My #1/draft 1.psd': 'My #1/picture.png',
    'My #1/sketch.tiff': 'My #1/picture.png',
  });
});

const sized = (content: string) =>
  `<html><head><title/><meta name="viewport" content="${content}"/></head></html>`;

test('each page has a layout, a size and a place of its own', async () => {
  const pages: Record<string, { file: string; properties?: string; layout: PageLayout }> = {
    cover: { file: 'cover.png', layout: { isFixed: true, size: { width: 2, height: 3 } } },
    left: {
      file: 'left.xhtml',
      properties: 'rendition:spread-both',
      layout: { isFixed: true, spreads: 'always', size: { width: 600, height: 800.5 } },
    },
    drawing: { file: 'drawing.svg', layout: { isFixed: true, size: { width: 300, height: 400 } } },
    window: {
      file: 'window.xhtml',
      properties: 'rendition:spread-auto',
      layout: { isFixed: true, spreads: undefined },
    },
    unsized: { file: 'unsized.xhtml', layout: { isFixed: true, size: { width: 1200, height: 900 } } },
    text: { file: 'text.xhtml', properties: 'rendition:layout-reflowable', layout: { isFixed: false } },
  };
  const types: Record<string, string> = {
    png: 'image/png',
    svg: 'image/svg+xml',
    xhtml: 'application/xhtml+xml',
  };
  const items = Object.entries(pages).map(
    ([id, { file }]) => `<item id="${id}" href="${file}" media-type="${types[file.split('.')[1] ?? '']}"/>`,
  );
  const spine = Object.entries(pages).map(
    ([id, { properties = '' }]) => `<itemref idref="${id}" properties="${properties}"/>`,
  );
  await installFiles({
    'OEBPS/content.opf': packageDocument({
      metadata: `<meta property="rendition:layout">pre-paginated</meta>
        <meta property="rendition:spread">landscape</meta>
        <meta property="rendition:viewport">width=1200, height=900</meta>`,
      manifest: `<item id="nav" href="nav.xhtml" media-type="application/xhtml+xml" properties="nav"/>${items.join('')}`,
      spine: `<spine>${spine.join('')}</spine>`,
    }),
    'OEBPS/cover.png': await drawPicture(2, 3),
    'OEBPS/left.xhtml': sized('Width = 600; height=800.5px'),
    'OEBPS/drawing.svg':
      '<?xml version="1.0"?><svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 400"/>',
    'OEBPS/window.xhtml': sized('width=device-width, height=device-height'),
    'OEBPS/unsized.xhtml': '<html><body><p><svg viewBox="0 0 1 1"/></p></body></html>',
  });
  const { isFixedLayout, slates } = await readAsset({ id: '7' }, FOLDER);
  expect(isFixedLayout).toBe(true);
  expect(slates.map(({ id, layout }) => [id, layout])).toEqual(
    Object.entries(pages).map(([id, { layout }]) => [id, { spreads: 'landscape', ...layout }]),
  );
});

test('older books say in a file of options that their pages are fixed', async () => {
  await installFiles({
    'META-INF/store.display-options.xml':
      '<display_options><platform name="*"><option name="fixed-layout">true</option></platform></display_options>',
    'OEBPS/text/p1.xhtml': sized('width=600, height=800'),
  });
  const { isFixedLayout, slates } = await readAsset({ id: '7' }, FOLDER);
  expect(isFixedLayout).toBe(true);
  expect(slates[0]?.layout).toEqual({ isFixed: true, size: { width: 600, height: 800 } });
});

test('reads the order of a page-image book', async () => {
  const bmks = [
    { parent: 0, cur: 1, dest: { p: 0 }, ttl: 'One' },
    { parent: 1, cur: 2, dest: { p: 1 }, ttl: 'Below' },
  ];
  installMainProcess({
    files: { facts: async () => null, list: async () => ['page1', 'page0', '.DS_Store'] },
  } as unknown as MainProcess);
  vi.spyOn(globalThis, 'fetch')
    .mockResolvedValueOnce(Response.json({ BookmarkInfo: JSON.stringify({ bmks }) }))
    .mockResolvedValueOnce(Response.json({ 1: 'Cover' }));
  const { slates, children } = await readAsset({ id: '7' }, FOLDER);
  expect(slates).toMatchObject([{ uri: 'pages/page0', label: 'Cover' }, { uri: 'pages/page1' }]);
  expect(children).toMatchObject([{ id1: 0, title: 'One', children: [{ id1: 1, parentId: 1 }] }]);
});

test.each([
  { name: 'an empty bookmark file and labels of null', bookmarks: '', labels: 'null' },
  { name: 'bookmarks of null', bookmarks: '{"BookmarkInfo":"{\\"bmks\\":[null]}"}', labels: '"i"' },
  { name: 'bookmarks of nothing', bookmarks: 'null', labels: '[]' },
])('opens a page-image book with $name', async ({ bookmarks, labels }) => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  installMainProcess({
    files: { facts: async () => null, list: async () => ['page0'] },
  } as unknown as MainProcess);
  vi.spyOn(globalThis, 'fetch').mockImplementation(
    async (address) => new Response((address as string).endsWith('pagelabels') ? labels : bookmarks),
  );
  const { slates, children } = await readAsset({ id: '7' }, FOLDER);
  expect(slates).toMatchObject([{ uri: 'pages/page0' }]);
  expect(children).toEqual([]);
});

async function drawPicture(width: number, height: number): Promise<Uint8Array> {
  const canvas = new OffscreenCanvas(width, height);
  canvas.getContext('2d');
  return new Uint8Array(await (await canvas.convertToBlob()).arrayBuffer());
}
