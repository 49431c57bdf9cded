import { createHash } from 'node:crypto';
import { mkdirSync, mkdtempSync, readFileSync, symlinkSync, writeFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { recordingLoader } from '@velmora/contract';
import { expect, test, vi } from 'vitest';

import { askDirectly } from '../../../tests/support/askDirectly.ts';
import { MainValues } from '../settings/mainValues.ts';
import { findBookFile } from './bookScheme.ts';
import { adaptStyles } from './bookStyles.ts';
import { ContentHosts } from './contentHosts.ts';
import { findContentType } from './contentType.ts';
import { findInteractive } from './interactives.ts';
import { rewriteRequestHeaders } from './loginHeaders.ts';
import { getMimeType } from './mimeType.ts';
import { findClimbedFile, findShownFile } from './openBookFiles.ts';
import { redirectRequest } from './redirectRequest.ts';
import type { RequestFacts } from './requestFacts.ts';
import { mainPagePolicy } from './scriptPolicy.ts';
import { serveContentHost } from './serveBook.ts';
import { toHtml } from './xhtmlAsHtml.ts';

const folder = () => mkdtempSync(join(tmpdir(), 'velmora-requests-'));

test.each([
  {
    name: 'a code chunk, whatever folders precede it',
    address: 'file:///opt/x/static/js/halvarreader/chunks/12.js?v=1',
    to: 'file:///app/pages/chunks/12.js?v=1',
  },
  {
    name: 'a frame bundle',
    address: 'file:///static/mirrat/5_2_6/frame.js',
    to: 'file:///app/pages/mirrat/5_2_6/frame.js',
  },
  { name: 'an image', address: 'file:///images/a/b.png', to: 'file:///app/pages/images/a/b.png' },
  {
    name: 'an assignment widget file',
    address: 'file:///dalvo/0_0_73/x.js',
    to: 'file:///app/pages/dalvo/0_0_73/x.js',
  },
  { name: 'a viewer file in production', address: 'file:///pdf/v.js', to: 'file:///app/pages/pdf/v.js' },
  { name: 'a viewer file outside production', address: 'file:///pdf/v.js', isProduction: false },
  { name: 'a viewer file that is in the page folder already', address: 'file:///app/pages/pdf/v.js' },
  { name: 'any other file', address: 'file:///home/a/chunks.txt' },
])('redirects $name', ({ address, to, isProduction = true }) => {
  expect(redirectRequest(address, { pageFolder: '/app/pages', isProduction })).toEqual(
    to ? { kind: 'file', address: to } : { kind: 'unchanged' },
  );
});

test('an interactive goes its own way in Tessik books alone', () => {
  const facts = { pageFolder: '/app/pages', isProduction: true };
  const address = 'app://localhost/interactive/a.json';
  expect(redirectRequest(address, { ...facts, contentType: 'TESSIK' }).kind).toBe('interactive');
  expect(redirectRequest(address, { ...facts, contentType: 'MIRRAT' }).kind).toBe('unchanged');
});

test('serves the open book, and nothing outside its folder', async () => {
  const root = folder();
  const [book, pages] = [join(root, 'book'), join(root, 'pages')];
  mkdirSync(book);
  mkdirSync(pages);
  writeFileSync(join(root, 'secret'), 'x');
  writeFileSync(join(book, 'p 1.xhtml'), 'x');
  symlinkSync(join(root, 'secret'), join(book, 'link'));
  const find = (path: string, open: string | undefined = book) =>
    findBookFile(`app://localhost/${path}`, open, [pages]);

  expect(await find('p%201.xhtml?a=1')).toBe(join(book, 'p 1.xhtml'));
  expect(await find('OPS/app://localhost/p%201.xhtml')).toBe(join(book, 'p 1.xhtml'));
  expect(await find('%2e%2e/secret')).toBeUndefined();
  expect(await find('..%2fsecret')).toBeUndefined();
  expect(await find('link')).toBeUndefined();
  expect(await findBookFile('app://localhost/p%201.xhtml', undefined, [pages])).toBeUndefined();
});

test('finds what a page asks for above the root of its book, and the picture in the place of another', async () => {
  const root = folder();
  const book = join(root, 'books', 'u1', '7_book');
  mkdirSync(join(book, 'media'), { recursive: true });
  for (const file of [join(book, 'media', 'a.png'), join(book, 'b.psd'), join(root, 'secret')]) {
    writeFileSync(file, 'x');
  }
  const values = new MainValues();
  expect(await findClimbedFile(values, join(root, 'media', 'a.png'))).toBeUndefined();
  values.set('bookContentPath', book);
  const standIns = { 'b.psd': 'media/a.png', 'media/a.png': '../../../secret' };
  values.set('CURRENT_BOOK', { contentType: 'EPUB', webBasePath: '', standIns });

  expect(await findClimbedFile(values, join(root, 'media', 'a.png'))).toBe(join(book, 'media', 'a.png'));
  expect(await findClimbedFile(values, join(root, 'secret'))).toBeUndefined();
  expect(await findShownFile(values, join(book, 'b.psd'))).toBe(join(book, 'media', 'a.png'));
  expect(await findShownFile(values, join(book, 'media', 'a.png'))).toBe(join(book, 'media', 'a.png'));
});

test.each([
  { name: 'a style sheet', type: 'text/css', from: 'p{-epub-hyphens :auto}', to: 'p{hyphens :auto}' },
  {
    name: 'combined characters',
    type: 'text/css',
    from: 'b { -epub-text-combine-horizontal: digits 2; }',
    to: 'b { text-combine-upright: all; }',
  },
  {
    name: 'older names of directions',
    type: 'text/css',
    from: 'b{-epub-text-orientation: rotate-right} i{-epub-text-orientation:vertical-right}',
    to: 'b{text-orientation: sideways} i{text-orientation: mixed}',
  },
  {
    name: 'the styles of a page, and not its text',
    type: 'application/xhtml+xml',
    from: '<style>a{-epub-text-align-last:right}</style><p id="é" style="text-transform: -epub-fullwidth">-epub-hyphens: auto</p>',
    to: '<style>a{text-align-last:right}</style><p id="é" style="font-variant-east-asian: full-width; text-orientation: upright">-epub-hyphens: auto</p>',
  },
  { name: 'nothing', type: 'text/css', from: 'p { hyphens: auto }', to: undefined },
])('puts into the browser’s words $name', ({ type, from, to }) => {
  expect(adaptStyles(Buffer.from(from), type)?.toString()).toBe(to);
});

// Read tag by tag, such a page would keep the application busy for hours.
test.each(['<style>', '<a style="', ' style='])('a page of nothing but %s holds nobody up', (part) => {
  const page = `<a${part.repeat(300_000)}`;
  expect(adaptStyles(Buffer.from(`-epub-${page}`), 'text/html')?.toString()).toContain(page);
});

test.each([
  ['a/b.TXT', 'text/plain'],
  ['a.tar.gz', 'application/gzip'],
  ['README', 'application/octet-stream'],
  ['.html', 'application/octet-stream'],
])('%s is served as %s', (path, type) => {
  expect(getMimeType(path)).toBe(type);
});

const XHTML = '<?xml version="1.0"?><html xmlns="http://www.w3.org/1999/xhtml">';

test.each([
  { from: '<a id="é"/><br/><DIV title="b" />', to: '<a id="é"></a><br/><DIV title="b" ></DIV>' },
  { from: '<p>a</p><img alt="/" src="a.png" />', to: '<p>a</p><img alt="/" src="a.png" />' },
  { from: '<a href=b/>c</a>', to: '<a href=b/>c</a>' },
  { from: '<style>\n<![CDATA[ b{} ]]></style><p>]]></p>', to: '<style>\n b{} </style><p>]]></p>' },
  {
    from: '<m:math xmlns:m="http://www.w3.org/1998/Math/MathML"><m:mi>x</m:mi></m:math><o:p>',
    to: '<math xmlns:m="http://www.w3.org/1998/Math/MathML"><mi>x</mi></math><o:p>',
  },
])('gives $from to a browser as HTML', ({ from, to }) => {
  const typed = XHTML.replace('<html', '<!DOCTYPE html><html');
  expect(toHtml(Buffer.from(XHTML + from))?.toString()).toBe(typed + to);
  expect(toHtml(Buffer.from(typed + to))).toBeUndefined();
  expect(toHtml(Buffer.from(from))).toBeUndefined();
});

test.each([
  { file: 'a.html', text: `${XHTML}<head><title>A</title></head></html>`, type: 'text/html' },
  { file: 'a.htm', text: `${XHTML}<head><title/></head></html>`, type: 'application/xhtml+xml' },
  { file: 'a.html', text: '<html><script src="a.js"/></html>', type: 'text/html' },
  { file: 'chapter', text: `\uFEFF${XHTML}</html>`, type: 'application/xhtml+xml' },
  { file: 'a.php', text: '<!doctype html><html></html>', type: 'text/html' },
  { file: 'star', text: '<?xml version="1.0"?><!-- * --><svg/>', type: 'image/svg+xml' },
  { file: 'a.dat', text: 'x <html></html>', type: 'application/octet-stream' },
  { file: 'a.xhtml', text: `${XHTML}<p>a<br>b`, asHtml: true, type: 'text/html' },
  { file: 'a.xml', text: `${XHTML}<p>a<br>b`, asHtml: true, type: 'text/html' },
  { file: 'sealed.xhtml', text: '\u0007\uFFFD', asHtml: true, type: 'application/xhtml+xml' },
])('a file $file that begins with $text is $type', async ({ file, text, asHtml, type }) => {
  const path = join(folder(), file);
  writeFileSync(path, text);
  expect(await findContentType(path, asHtml)).toBe(type);
});

test('keeps an interactive beside the book once it has been fetched with the user token', async () => {
  const bookContentPath = folder();
  const cookies: (string | undefined)[] = [];
  const server = createServer((request, response) => {
    cookies.push(request.headers.cookie);
    response.end(request.url === '/interactive/a.json' ? '{"a":1}' : '<p>');
  }).listen(0, '127.0.0.1');
  await vi.waitFor(() => expect(server.listening).toBe(true));
  const webBasePath = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  const facts = {
    bookContentPath,
    book: { contentType: 'TESSIK', webBasePath },
    ask: askDirectly,
    readToken: () => Promise.resolve('t1'),
  };
  const address = 'app://localhost/interactive/a.json';

  expect(await findInteractive(address, facts)).toBe(`${webBasePath}/interactive/a.json`);
  await vi.waitFor(async () =>
    expect(await findInteractive(address, facts)).toBe('app://localhost/interactives/a.json'),
  );
  expect(readFileSync(join(bookContentPath, 'interactives/a.json'), 'utf8')).toBe('{\n  "a": 1\n}');
  expect(cookies[0]).toBe('fennic-cdn-token=t1');

  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const outside = 'app://localhost/interactive/..%2f..%2fx.json';
  expect(await findInteractive(outside, facts)).toBe(outside);
  server.close();
});

test('a book on its own host has its files and its interactives, and nothing else', async () => {
  const root = folder();
  const book = join(root, 'books/u1/7_book');
  mkdirSync(join(book, 'OPS'), { recursive: true });
  writeFileSync(join(book, 'OPS/a.js'), 'own');
  writeFileSync(join(root, 'books/u1/other'), 'secret');
  const web = createServer((_request, response) => response.end('{"a":1}')).listen(0, '127.0.0.1');
  const hosts = new ContentHosts(Buffer.from('key'), {
    extracted: join(root, 'books'),
    assets: join(root, 'resources'),
  });
  const { hostname } = new URL(hosts.addressOf(join(book, 'OPS/a.js'))!);
  const values = new MainValues();
  values.set('bookContentPath', book);
  const local = createServer((request, response) => {
    const url = new URL(`http://${hostname}${request.url}`);
    const facts = { hosts, values, pageFolder: root, ask: askDirectly, readToken: async () => 't1' };
    void serveContentHost(facts as unknown as RequestFacts, request, response, url);
  }).listen(0, '127.0.0.1');
  await vi.waitFor(() => expect(web.listening && local.listening).toBe(true));
  const addressOf = (server: Server) => `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  values.set('CURRENT_BOOK', { contentType: 'TESSIK', webBasePath: addressOf(web) });
  const read = async (path: string) => (await fetch(addressOf(local) + path)).text();

  expect(await read('/OPS/a.js')).toBe('own');
  expect(await read('/..%2fother')).toBe('');
  expect(await read('/interactive/a.json')).toBe('{"a":1}');
  // From the copy that is kept beside the book.
  await vi.waitFor(async () => expect(await read('/interactive/a.json')).toBe('{\n  "a": 1\n}'));
  web.close();
  local.close();
});

test('tells the device to the login pages alone, and keeps cookies from the stream API', () => {
  const settings = { webDomain: 'velmora.test', webAddress: '', loginAddresses: [], cookielessAddresses: [] };
  const deviceInfo = {
    id: 'd1',
    device: 'Desktop',
    os: 'linux 6',
    browser: 'desktop Device',
    display: "A's Linux",
  };
  const facts = { currentApp: 'kestro', deviceId: 'd1', deviceInfo, streamSegment: 'stream' };
  const headers = { 'user-agent': 'X', Cookie: 'a=1' };
  const rewrite = (address: string, currentApp = 'kestro') =>
    rewriteRequestHeaders(address, headers, settings, { ...facts, currentApp });

  expect(rewrite('https://login.velmora.test/a')).toEqual({
    Cookie: 'a=1',
    'User-Agent': '{"deviceId":d1,"app": "kestro_desktop", "device":"Desktop"}',
  });
  expect(rewrite('https://login.velmora.test/a', 'corvane')['User-Agent']).toBe(
    `mobile_app|${JSON.stringify(deviceInfo)}`,
  );
  expect(rewrite('https://login.evil.test/?x=.velmora.test')).toBe(headers);
  expect(rewrite('https://prep.velmora.test/a')).toEqual({ 'user-agent': 'X' });
  expect(rewrite('https://plus.velmora.test/stream/v1')).toEqual({ 'user-agent': 'X' });
  expect(rewrite('https://plus.velmora.test/home')).toBe(headers);
});

test('the main page runs the scripts that the settings name, and nothing else of their hosts', () => {
  const service = 'https://service.test';
  const recording = { host: 'r.test', script: 'r.test/loader.js', organization: 'o' };
  const policy = mainPagePolicy(
    {
      host: { webDomain: '', webAddress: '', loginAddresses: [], cookielessAddresses: [] },
      framework: { base: { ULMET_BASE_URL: `${service}/v1`, TAG_MANAGER_SCRIPT: `${service}/tags.js?id=1` } },
      environment: { shared: { SESSION_RECORDING: recording } },
    },
    'http://velmora.localhost',
  );
  const [scripts = ''] = policy.split(';');
  expect(scripts.split(' ').filter((source) => !source.startsWith('http://velmora.localhost/'))).toEqual([
    'script-src',
    `${service}/v1/login/js/v2/session.js`,
    `${service}/tags.js`,
    'https://r.test/loader.js',
    `'sha256-${createHash('sha256').update(recordingLoader(recording)).digest('base64')}'`,
  ]);
});
