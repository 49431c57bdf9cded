import { existsSync, mkdirSync, mkdtempSync, readdirSync, symlinkSync, writeFileSync } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Readable } from 'node:stream';

import { beforeEach, expect, test, vi } from 'vitest';
import { ZipFile } from 'yazl';

import { FileAccess } from './fileAccess.ts';

let root: string;
let files: FileAccess;

beforeEach(() => {
  root = mkdtempSync(join(tmpdir(), 'velmora-files-'));
  for (const folder of ['books/1_book', 'pages', 'other']) mkdirSync(join(root, folder), { recursive: true });
  symlinkSync(join(root, 'other'), join(root, 'books/link'));
  files = new FileAccess({ writable: [join(root, 'books')], readable: [join(root, 'pages')] });
});

test.each([
  'books',
  'books/',
  'books/.',
  'books/1_book/..',
  'pages',
  'other',
  'books/link/x',
  'books/../other',
])('removes nothing at %s', async (path) => {
  writeFileSync(join(root, 'other/x'), '');
  await expect(files.remove(`${root}/${path}`)).rejects.toThrow(/outside|stays/);
  expect(readdirSync(join(root, 'books'))).toEqual(['1_book', 'link']);
  expect(existsSync(join(root, 'other/x'))).toBe(true);
});

test('a file that does not arrive whole leaves the old one in its place', async () => {
  const path = join(root, 'books/a.txt');
  await files.write(path, Readable.from(['old']));
  const broken = Readable.from(
    (function* () {
      yield 'ne';
      throw new Error('lost');
    })(),
  );
  await expect(files.write(path, broken)).rejects.toThrow('lost');
  expect(await files.facts(path)).toEqual({ kind: 'file', size: 3 });
  expect(readdirSync(join(root, 'books'))).toEqual(['1_book', 'a.txt', 'link']);
});

test('an archive takes the place of the folder whole or not at all', async () => {
  const [archive, folder] = [join(root, 'pages/lab.zip'), join(root, 'books/1_book')];
  writeFileSync(join(folder, 'old.html'), 'old');
  const zip = new ZipFile();
  for (const text of ['first', 'second'])
    zip.addBuffer(Buffer.from(text), `${text}.html`, { compress: false });
  zip.end();
  await writeFile(archive, zip.outputStream);
  const packed = await readFile(archive, 'latin1');
  await writeFile(archive, packed.replace(/second(?!\.html)/, 'harmed'), 'latin1');
  await expect(files.unpack(archive, folder)).rejects.toThrow('damaged');
  expect(readdirSync(folder)).toEqual(['old.html']);

  await writeFile(archive, packed, 'latin1');
  expect(await files.unpack(archive, folder)).toBe(2);
  expect(readdirSync(folder)).toEqual(['first.html', 'second.html']);
  expect(readdirSync(join(root, 'books'))).toEqual(['1_book', 'link']);
  await expect(files.unpack(archive, join(root, 'books'))).rejects.toThrow('stays');
});

test('a part of an archive never passes for the whole when its draft is cleared away', async () => {
  const [archive, books] = [join(root, 'pages/lab.zip'), join(root, 'books')];
  const zip = new ZipFile();
  for (let page = 0; page < 2000; page += 1) {
    zip.addBuffer(Buffer.from('a page'), `${page}.html`, { compress: false });
  }
  zip.end();
  await writeFile(archive, zip.outputStream);

  const unpacked = files.unpack(archive, join(books, 'lab')).catch(() => 0);
  const seeBegun = () => expect(readdirSync(books, { recursive: true }).length).toBeGreaterThan(200);
  await vi.waitFor(seeBegun, { interval: 1, timeout: 20_000 });
  // As a page does that is loaded again.
  const draft = readdirSync(books).find((name) => name.endsWith('.part'));
  if (draft) await files.remove(join(books, draft)).catch(() => undefined);
  const count = await unpacked;
  expect(count && readdirSync(join(books, 'lab')).length).toBe(count);
});
