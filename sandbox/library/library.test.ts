import { existsSync } from 'node:fs';
import { mkdtemp, readdir, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';

import { afterAll, beforeAll, expect, test } from 'vitest';
import { openPromise } from 'yauzl';

import { LIBRARY, listShelf, openLibrary, SERVED_MEDIA, withOrigin } from './index.ts';

const SERVICE = 'http://127.0.0.1:8080';

let builds: string;
let folder: string;

beforeAll(async () => {
  builds = await mkdtemp(join(tmpdir(), 'library-'));
  folder = await openLibrary(builds);
});

afterAll(() => rm(builds, { recursive: true }));

test('builds every file that the manifest names', async () => {
  const books = JSON.stringify(withOrigin([LIBRARY, SERVED_MEDIA], SERVICE));
  const addresses = [...books.matchAll(/"http:\/\/127\.0\.0\.1:8080\/library\/([^"]+)"/g)].map(
    ([, path]) => path,
  );
  expect(addresses.length).toBeGreaterThan(50);
  expect(addresses.filter((path = '') => !existsSync(join(folder, path)))).toEqual([]);
  expect(await openLibrary(builds)).toBe(folder);
});

test('lists the books of a product with the courses of the account', () => {
  const now = new Date('2026-03-01T12:00:00Z');
  const shelf = listShelf('instructor', 'kestro', SERVICE, now);
  expect(shelf.map((book) => book.product_id).slice(0, 2)).toEqual(['1101', '1102']);
  expect(shelf[0]).toMatchObject({
    downloadUrl: 'http://127.0.0.1:8080/library/archives/waves.epub',
    product_entitlements: { expired: false, start_date: '2026-01-20T12:00:00' },
    courses: [{ course_id: 'phys-110', user_role: 'instructor' }, { course_id: 'sci-101' }],
  });
  const types = listShelf('student', 'zintra', SERVICE, now).map((book) => book.book_type);
  expect([...new Set(types)]).toEqual(['MIRRAT', 'TESSIK', 'EPUB3', 'EPUB', 'PDF']);
});

test('every address in a book leads to a file and a place that exist', async () => {
  const books = join(folder, 'books');
  const files = (await readdir(books, { recursive: true })).filter((file) =>
    /html$|media.*\.json$/.test(file),
  );
  const texts = new Map<string, string>();
  for (const file of files) texts.set(file, await readFile(join(books, file), 'utf8'));
  const dead = [...texts].flatMap(([file, text]) =>
    [...text.matchAll(/\s(?:href|src|poster|data-media)="([^"]*)"|"(?:url|src)":"([^"]*)"/g)].flatMap(
      (match) => {
        const address = match[1] ?? match[2] ?? '';
        if (URL.canParse(address)) return [];
        const [path = '', fragment] = address.split('#');
        // An address with a slash in front begins at the top of the book.
        const folderOfPage = path.startsWith('/') ? (file.split('/')[0] ?? '') : dirname(file);
        const target = path ? join(folderOfPage, path) : file;
        const hasPlace =
          !fragment || !target.endsWith('html') || texts.get(target)?.includes(` id="${fragment}"`);
        return existsSync(join(books, target)) && hasPlace ? [] : `${file}: ${address}`;
      },
    ),
  );
  // The galleries of films have one that is missing.
  expect(dead.filter((address) => !address.endsWith(': lost-reel.mp4'))).toEqual([]);
});

test('narrates whole sentences one after the other', async () => {
  const text = await readFile(join(folder, 'books/waves/OPS/text/ch1.xhtml'), 'utf8');
  const overlay = await readFile(join(folder, 'books/waves/OPS/narration/ch1.smil'), 'utf8');
  const spoken = [...overlay.matchAll(/text src="[^#]+#([^"]+)"/g)].map(([, id]) => id);
  expect(spoken).toEqual([...text.matchAll(/<span id="(say-\d+)"/g)].map(([, id]) => id));
});

test('a page tells where each of its characters and links stands', async () => {
  const archive = await openPromise(join(folder, 'archives/notebook.zip'));
  expect(archive.entryCount).toBe(43);
  archive.close();
  const read = async <Content>(page: number, name: string) =>
    JSON.parse(
      await readFile(join(folder, `books/notebook/pages/page${page}/${name}.json`), 'utf8'),
    ) as Content;
  type Entry = { li: number; oi: number; ci: number; cs: number[][] };
  const toText = ({ cs }: Entry) => String.fromCharCode(...cs.map(([, , , , code = 0]) => code));

  const { texts } = await read<{ texts: Entry[] }>(1, 'text');
  expect(texts[1]).toMatchObject({ li: 1, oi: 22, ci: 24 });
  expect(toText(texts[0]!)).toBe('How to keep a notebook');

  // A gap counts as one sign; a word that goes on in the next line has none between its parts.
  const columns = (await read<{ texts: Entry[] }>(8, 'text')).texts;
  const broken = columns.findIndex((entry) => toText(entry).endsWith('-'));
  const parts = columns.slice(broken - 1, broken + 2);
  expect(parts.map(toText)).toEqual(['by', 'an-', 'other,']);
  const [before, head, rest] = parts as [Entry, Entry, Entry];
  expect([head.li - before.li, head.oi - before.oi, head.ci - before.ci]).toEqual([0, 3, 3]);
  expect([rest.li - head.li, rest.oi - head.oi, rest.ci - head.ci]).toEqual([1, 3, 3]);

  // The wide page lies sideways in the print file, whose coordinates its links have.
  const { annots } = await read<{ annots: object[] }>(9, 'annots');
  expect(annots[0]).toMatchObject({ type: 'Link', dest: { p: 6 } });
  const { PagesInfo } = await read<{ PagesInfo: object[] }>(9, 'manifest');
  expect(PagesInfo).toEqual([
    { number: 0, width: 842, height: 595, rotate: 1, matrix: [0, -1, 1, 0, 0, 595] },
  ]);
});
