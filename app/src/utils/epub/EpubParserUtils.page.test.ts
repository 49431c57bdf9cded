import { beforeEach, expect, test, vi } from 'vitest';

import type { EpubData } from './epubData.ts';
import { EpubParserUtils } from './EpubParserUtils.ts';
import type { PublicationSource } from './openPublication.ts';
import {
  container,
  FOLDER,
  installFiles,
  navigationDocument,
  packageDocument,
  type PublicationFiles,
  publicationFiles,
  toArchive,
} from './testPublication.ts';

beforeEach(() => void vi.spyOn(console, 'log').mockImplementation(() => undefined));

async function open(source: PublicationSource): Promise<EpubData> {
  return new Promise((resolve, reject) => {
    void EpubParserUtils.open(source, (error, epubdata) => {
      if (epubdata) resolve(epubdata);
      else reject(error as Error);
    });
  });
}

async function openWith(changes: PublicationFiles): Promise<EpubData> {
  return open(await toArchive(publicationFiles(changes)));
}

function toc(body: string, doctype?: string): PublicationFiles {
  return { 'OEBPS/nav.xhtml': navigationDocument(body, doctype) };
}

function withPackage(parts: Parameters<typeof packageDocument>[0]): PublicationFiles {
  return { 'OEBPS/content.opf': packageDocument(parts) };
}

test('tells the whole record of a publication', async () => {
  const { easy, fileCount, paths, raw } = await openWith({
    ...withPackage({
      metadata: `<dc:title> Tides\n  and waves</dc:title><dc:creator>A</dc:creator><dc:creator>B</dc:creator>
        <dc:identifier>other</dc:identifier><dc:identifier id="id" scheme="uuid">urn:x:1</dc:identifier>
        <meta name="cover" content="c"/><meta property="media:active-class">on</meta>`,
      manifest: `<item id="nav" href="nav.xhtml" media-type="application/xhtml+xml" properties="nav"/>
        <item id="c" href="c.png" media-type="image/png" properties="cover-image"/>
        <item id="9" href="9.xhtml" media-type="application/xhtml+xml"/>
        <item id="3" href="3.xhtml" media-type="application/xhtml+xml"/>
        <item id="x" href="x.xhtml" media-type="application/xhtml+xml"/>`,
      spine:
        '<spine><itemref idref="9"/><itemref idref="x" linear="no"/><itemref idref="gone"/><itemref idref="3"/></spine>',
    }),
    ...toc(`<nav epub:type="toc"><ol><li id="i"><a href="9.xhtml#a"> Ebb <i>now</i></a></li></ol></nav>
      <nav epub:type="page-list"><ol><li><a href="9.xhtml">i\u00A0</a><ol><li><a href="3.xhtml">1</a></li></ol></li>
      <li><span>none</span></li></ol></nav>`),
    'META-INF/custom.json': '{"height":800,"width":600,"versoStart":0}',
  });
  expect(fileCount).toBe(5);
  expect(paths).toEqual({ opfPath: 'OEBPS/content.opf', ncxPath: '', opsRoot: 'OEBPS/' });
  expect([...easy.linearSpine.keys()]).toEqual(['9', '3']);
  expect(easy.linearSpine.get('3')?.item.href).toBe('3.xhtml');
  expect(easy.simpleMeta).toEqual([
    { 'dc:title': 'Tides and waves' },
    { 'dc:creator': 'A' },
    { 'dc:identifier': 'other' },
    { cover: 'c' },
    { 'media:active-class': 'on' },
  ]);
  expect(easy).toMatchObject({
    primaryID: { name: 'id', value: 'urn:x:1', scheme: 'uuid' },
    epubVersion: '3',
    isEpub3: true,
    epub2CoverUrl: 'OEBPS/c.png',
    epub3CoverId: 'c',
    epub3NavId: 'nav',
    mediaOverlayActiveClass: 'on',
    tocJSON: [{ label: 'Ebb now', href: '9.xhtml#a', filename: '9.xhtml#a', id: 'i', subitems: false }],
    pageJSON: ['i', '1', ''],
    custom: { height: 800, width: 600, versoStart: 0 },
  });
  expect(raw.xml.ncxXML).toBe('');
});

test('names an entry without text by its picture', async () => {
  const { easy } = await openWith(
    toc(`<nav epub:type="toc"><ol>
      <li><a href="1" title="Chapter one"><img src="1.png" alt=" One "/></a></li>
      <li><a href="2" title="Two"><img src="2.png" alt=""/></a></li></ol></nav>`),
  );
  expect(easy.tocJSON.map(({ heading }) => heading)).toEqual(['One', 'Two']);
});

test('reads an NCX with formatted labels and missing parts', async () => {
  const { easy, paths } = await openWith({
    'OEBPS/nav.xhtml': undefined,
    'OEBPS/toc/t.ncx': `<?xml version="1.0"?>
      <n:ncx xmlns:n="http://www.daisy.org/z3986/2005/ncx/"><n:navMap>
      <n:navPoint id="a"><n:navLabel><n:text>One &amp; all</n:text></n:navLabel><n:content src="text/p1.xhtml"/>
        <n:navPoint id="b"><n:content src="text/p1.xhtml#s"/></n:navPoint></n:navPoint>
      <n:navPoint id="c"><n:navLabel><n:audio src="c.mp3"/></n:navLabel></n:navPoint></n:navMap></n:ncx>`,
    ...withPackage({
      attributes: 'version="2.0.1" unique-identifier="id"',
      manifest: `<item id="ncx" href="toc/t.ncx" media-type="application/x-dtbncx+xml"/>
        <item id="p1" href="text/p1.xhtml" media-type="application/xhtml+xml"/>`,
      spine: '<spine toc="ncx"><itemref idref="p1"/></spine>',
    }),
  });
  expect(easy).toMatchObject({ epubVersion: '2', isEpub3: false, pageJSON: [] });
  expect(paths.ncxPath).toBe('OEBPS/toc/t.ncx');
  expect(easy.navMapHTML).toBe(
    '<ul><li><a href="text/p1.xhtml">One &amp; all</a><ul><li><a href="text/p1.xhtml#s">Untitled</a></li>\n</ul>\n</li>\n' +
      '<li><a href="#">Untitled</a></li>\n</ul>\n',
  );
  expect(easy.tocJSON[0]).toMatchObject({
    label: 'One & all',
    filename: 'p1.xhtml',
    subitems: [{ id: 'b', label: 'Untitled', subitems: false }],
  });
});

const OVERLAY_PACKAGE = withPackage({
  manifest: `<item id="nav" href="nav.xhtml" media-type="application/xhtml+xml" properties="nav"/>
    <item id="p1" href="text/p1.xhtml" media-type="application/xhtml+xml" media-overlay="s1"/>
    <item id="p2" href="text/p2.xhtml" media-type="application/xhtml+xml" media-overlay="s1"/>
    <item id="s1" href="smil/p1.smil" media-type="application/smil+xml"/>`,
  spine: '<spine><itemref idref="p2" linear="no"/><itemref idref="p1"/></spine>',
});

function overlay(content: string): PublicationFiles {
  return {
    ...OVERLAY_PACKAGE,
    'OEBPS/smil/p1.smil': `<smil xmlns="http://www.w3.org/ns/SMIL" xmlns:epub="http://www.idpf.org/2007/ops">${content}</smil>`,
  };
}

test('reads media overlays in document order', async () => {
  const { easy } = await openWith(
    overlay(`<head><metadata/></head><body>
      <par><text src="../text/p1.xhtml#w1"/><audio src="../a/1.mp3" clipBegin="0s"/></par>
      <seq id="s" epub:textref="../text/p1.xhtml#s" epub:type="section"><par id="k"><text src="../text/p1.xhtml#w2"/></par>
      <seq><par><text src="../text/p1.xhtml#w3"/></par></seq></seq></body>`),
  );
  expect(Object.keys(easy.mediaOverlayJSON).sort()).toEqual(['-1', '0']);
  const { pars, seqs } = easy.mediaOverlayJSON[0]?.body ?? { pars: {}, seqs: {} };
  expect(pars).toEqual({
    parName_1: {
      id: 'parName_1',
      text: { src: 'text/p1.xhtml#w1' },
      audio: { src: 'a/1.mp3', clipBegin: '0s' },
      readingOrder: 1,
      parentSeqIds: [],
    },
    k: { id: 'k', text: { src: 'text/p1.xhtml#w2' }, readingOrder: 3, parentSeqIds: ['s'] },
    parName_3: {
      id: 'parName_3',
      text: { src: 'text/p1.xhtml#w3' },
      readingOrder: 5,
      parentSeqIds: ['s', 'seqName_2'],
    },
  });
  expect(seqs.s).toEqual({
    id: 's',
    'epub:textref': 'text/p1.xhtml#s',
    'epub:type': 'section',
    readingOrder: 2,
    childSeqIds: [undefined],
    childParIds: ['k'],
  });
});

const ENTRY = '<ol><li><a href="text/p1.xhtml">Ebb</a></li></ol>';

test.each<{ name: string; changes: PublicationFiles; label?: string; opsRoot?: string }>([
  {
    name: 'a navigation document that is scripted too',
    changes: withPackage({
      manifest:
        '<item id="nav" href="nav.xhtml" media-type="application/xhtml+xml" properties="scripted nav"/>',
    }),
  },
  { name: 'a wrapped table of contents', changes: toc(`<nav epub:type="toc"><div>${ENTRY}</div></nav>`) },
  { name: 'several words in a type', changes: toc(`<nav epub:type="toc landmarks">${ENTRY}</nav>`) },
  { name: 'unordered lists', changes: toc(`<nav epub:type="toc">${ENTRY.replaceAll('ol>', 'ul>')}</nav>`) },
  {
    name: 'HTML entities',
    changes: toc(
      '<nav epub:type="toc"><ol><li><a href="p">Caf&eacute;&nbsp;&amp;&#160;&lt;</a></li></ol></nav>',
    ),
    label: 'Café\u00A0&\u00A0<',
  },
  {
    name: 'a document type of its own',
    changes: toc(
      '<nav epub:type="toc"><ol><li><a href="p">&own;</a></li></ol></nav>',
      '<!DOCTYPE html [<!ENTITY own "Ebb">]>',
    ),
  },
  {
    name: 'UTF-16 with a byte-order mark',
    changes: { 'OEBPS/content.opf': utf16(`\uFEFF${packageDocument().replace('UTF-8', 'UTF-16')}`) },
  },
  { name: 'UTF-8 with a byte-order mark', changes: { 'OEBPS/content.opf': `\uFEFF${packageDocument()}` } },
  {
    name: 'one namespace bound twice',
    changes: withPackage({
      attributes:
        'version="3.0" xmlns:opf="http://www.idpf.org/2007/opf" xmlns:o="http://www.idpf.org/2007/opf"',
    }),
  },
  {
    name: 'a package written with a prefix',
    changes: {
      'OEBPS/content.opf': packageDocument()
        .replace('xmlns=', 'xmlns:opf=')
        .replaceAll(/<(\/?)(package|metadata|manifest|spine|item|itemref)\b/g, '<$1opf:$2'),
    },
  },
  {
    name: 'a prefix that is not declared',
    changes: withPackage({ metadata: '<dc:title>Tides</dc:title><dc:creator opf:role="aut">A</dc:creator>' }),
  },
  {
    name: 'a package at the top of the archive',
    changes: {
      'META-INF/container.xml': container('content.opf'),
      'content.opf': packageDocument(),
      'nav.xhtml': publicationFiles()['OEBPS/nav.xhtml'],
    },
    opsRoot: '',
  },
  {
    name: 'an odd package path',
    changes: {
      'META-INF/container.xml': container('/a.opf/My%20Book/Content.xml'),
      'a.opf/My Book/Content.xml': packageDocument(),
      'a.opf/My Book/nav.xhtml': publicationFiles()['OEBPS/nav.xhtml'],
    },
    opsRoot: 'a.opf/My%20Book/',
  },
  {
    name: 'dot segments in the package path',
    changes: { 'META-INF/container.xml': container('./OEBPS/x/../content.opf') },
  },
  {
    name: 'escapes and dot segments in references',
    changes: {
      'OEBPS/nav.xhtml': undefined,
      'Größe 1/nav.xhtml': publicationFiles()['OEBPS/nav.xhtml'],
      ...withPackage({
        manifest:
          '<item id="n" href="../Gr%C3%B6%C3%9Fe%201/./nav.xhtml" media-type="application/xhtml+xml" properties="nav"/>',
      }),
    },
  },
  {
    name: 'no metadata',
    changes: { 'OEBPS/content.opf': packageDocument().replace(/<metadata.*<\/metadata>/, '') },
  },
])('opens a book with $name, packed and unpacked', async ({ changes, label = 'Ebb', opsRoot = 'OEBPS/' }) => {
  await installFiles(changes);
  for (const source of [FOLDER, `${FOLDER}.epub`]) {
    const { easy, paths } = await open(source);
    expect(easy.tocJSON.map((entry) => entry.label)).toEqual([label]);
    expect(paths.opsRoot).toBe(opsRoot);
  }
});

test.each<{ name: string; changes: PublicationFiles; message: string | RegExp }>([
  {
    name: 'no container',
    changes: { 'META-INF/container.xml': undefined },
    message: 'file META-INF/container.xml not found in zip',
  },
  {
    name: 'a container without a package',
    changes: { 'META-INF/container.xml': '<container/>' },
    message: /names no package/,
  },
  {
    name: 'no package document',
    changes: { 'OEBPS/content.opf': undefined },
    message: 'file OEBPS/content.opf not found in zip',
  },
  { name: 'a cut package document', changes: { 'OEBPS/content.opf': '<package><manifest>' }, message: /./ },
  {
    name: 'no manifest',
    changes: { 'OEBPS/content.opf': '<package version="3.0"><metadata/><spine/></package>' },
    message: /no manifest/,
  },
  {
    name: 'no spine',
    changes: { 'OEBPS/content.opf': '<package version="3.0"><metadata/><manifest/></package>' },
    message: /no spine/,
  },
  { name: 'no version', changes: withPackage({ attributes: '' }), message: /no version/ },
  {
    name: 'an NCX id that nothing has',
    changes: withPackage({ manifest: '', spine: '<spine toc="t"/>' }),
    message: 'file OEBPS/t not found in zip',
  },
  {
    name: 'no navigation in EPUB 3',
    changes: withPackage({ manifest: '' }),
    message: 'ncx id or nav html not found',
  },
  {
    name: 'no navigation in EPUB 2',
    changes: withPackage({ manifest: '', attributes: 'version="2.0"' }),
    message: 'ncx id not found but package indicates epub 2',
  },
  {
    name: 'something else as its NCX',
    changes: {
      ...withPackage({
        manifest: '<item id="t" href="t.ncx" media-type="application/x-dtbncx+xml"/>',
        spine: '<spine toc="t"/>',
      }),
      'OEBPS/t.ncx': '<html/>',
    },
    message: 'Corrupt ncx file',
  },
  {
    name: 'no overlay document',
    changes: OVERLAY_PACKAGE,
    message: 'file OEBPS/smil/p1.smil not found in zip',
  },
  {
    name: 'an overlay that names no text',
    changes: overlay('<body><par><audio src="a.mp3"/></par></body>'),
    message: /without text/,
  },
  {
    name: 'a broken layout file',
    changes: { 'META-INF/custom.json': '{height' },
    message: /JSON/,
  },
])('fails over a book with $name', async ({ changes, message }) => {
  await expect(openWith(changes)).rejects.toThrow(message);
});

test.each([
  { name: 'begin with a dot', rename: (path: string) => `./${path}` },
  { name: 'hold backslashes', rename: (path: string) => path.replaceAll('/', '\\') },
  { name: 'hold letters and accents apart', rename: (path: string) => path.replace('ü', 'u\u0308') },
])('opens an archive whose names $name', async ({ rename }) => {
  const files = publicationFiles({
    'META-INF/container.xml': container('Bücher/content.opf'),
    'Bücher/content.opf': packageDocument(),
    'Bücher/nav.xhtml': publicationFiles()['OEBPS/nav.xhtml'],
  });
  const renamed = Object.entries(files).map(([path, content]) => [rename(path), content]);
  const { easy } = await open(await toArchive(Object.fromEntries(renamed)));
  expect(easy.tocJSON).toHaveLength(1);
});

test('a folder may have a broken layout file, and counts no files', async () => {
  await installFiles({ 'META-INF/custom.json': '{height' });
  await expect(open(FOLDER)).resolves.toMatchObject({ fileCount: 0, easy: { custom: null } });
  await expect(open(`${FOLDER}.epub`)).rejects.toThrow(/JSON/);
  await expect(open('/data/gone.epub')).rejects.toThrow('ENOENT: /data/gone.epub');
  await expect(open(new TextEncoder().encode('no archive'))).rejects.toThrow(/./);
});

test('a handler that fails over the record is called again with its failure', async () => {
  const calls: unknown[] = [];
  const archive = await toArchive(publicationFiles());
  await EpubParserUtils.open(archive, async (error, epubdata) => {
    calls.push(error, epubdata?.fileCount);
    if (error) return;
    expect(await EpubParserUtils.extractText('mimetype')).toBe('application/epub+zip');
    expect(await EpubParserUtils.extractBinary('gone')).toBe('');
    throw new Error('no place');
  });
  expect(calls).toEqual([null, 4, new Error('no place'), undefined]);
});

function utf16(text: string): Uint8Array {
  const units = Uint16Array.from(text, (_, index) => text.charCodeAt(index));
  return new Uint8Array(units.buffer);
}
