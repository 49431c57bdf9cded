/*
 * These tests run unpackArchive on real zip files in a temporary folder. pack writes the archive
 * that each test starts from. Several tests then overwrite bytes in it, usually with text of equal
 * length so that recorded offsets still hold, to get archives a well-behaved packer would not
 * write. place, archive and folder are shared by the tests and set anew before each one, so
 * nothing carries over.
 */
import { createWriteStream } from 'node:fs';
import { appendFile, mkdir, mkdtemp, readdir, readFile, rm, stat, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pipeline } from 'node:stream/promises';

import { afterEach, beforeEach, expect, test } from 'vitest';
import { ZipFile } from 'yazl';

import { unpackArchive } from './unpackArchive.ts';

/**
 * The type bits 0o120000 mark a symbolic link, and 0o777 are its permissions. isLink masks the
 * permissions away, so only the type counts.
 */
const LINK = 0o120777;
const MEBIBYTE = 1024 * 1024;

let place: string;
let archive: string;
let folder: string;

beforeEach(async () => {
  place = await mkdtemp(join(tmpdir(), 'velmora-unpack-'));
  archive = join(place, 'book.zip');
  // Not created here, as unpackArchive has to do that. It lies two levels below place, so
  // '../../x' would land in place itself.
  folder = join(place, 'books', '1_book');
});
afterEach(() => rm(place, { recursive: true }));

async function pack(
  entries: Record<string, string | Buffer>,
  mode: Record<string, number> = {},
): Promise<void> {
  const zip = new ZipFile();
  for (const [name, content] of Object.entries(entries)) {
    if (name.endsWith('/')) zip.addEmptyDirectory(name);
    else zip.addBuffer(Buffer.from(content), name, { mode: mode[name] ?? 0o100644 });
  }
  // Without this the output stream never ends, and the pipeline below would wait forever.
  zip.end();
  await pipeline(zip.outputStream, createWriteStream(archive));
}

test('unpacks files of every size and empty folders, and no links', async () => {
  // Above the 1 MiB limit for pieces, so this entry goes through streamEntry while the small files
  // go to worker threads.
  const large = Buffer.alloc(3 * MEBIBYTE, 'pages and pages ');
  await pack(
    {
      'META-INF/': '',
      'OPS/a.xhtml': 'first',
      'OPS/empty': '',
      'video.mp4': large,
      'OPS/b': '../OPS',
      c: '/etc/passwd',
    },
    { 'OPS/b': LINK, c: LINK },
  );
  // All six entries count, the two links included, because the number comes from the archive's
  // directory and not from what was written.
  expect(await unpackArchive(archive, folder)).toBe(6);
  expect((await readdir(folder, { recursive: true })).sort()).toEqual(
    ['META-INF', 'OPS', 'OPS/a.xhtml', 'OPS/empty', 'video.mp4'].map((path) => join(path)),
  );
  expect(await readFile(join(folder, 'OPS/a.xhtml'), 'utf8')).toBe('first');
  expect(large.equals(await readFile(join(folder, 'video.mp4')))).toBe(true);
});

test('unpacks every one of many files', async () => {
  // At 200 pieces a thread, 500 files ask for three threads, processors permitting. Each file
  // holds its own name, so a mix-up between shares would show.
  const names = Array.from({ length: 500 }, (_, index) => `page${index}`);
  await pack(Object.fromEntries(names.map((name) => [name, name])));
  expect(await unpackArchive(archive, folder)).toBe(500);
  const contents = await Promise.all(names.map((name) => readFile(join(folder, name), 'utf8')));
  expect(contents).toEqual(names);
});

test('keeps the last of the entries that share a name', async () => {
  await pack({ 'a.txt': Buffer.alloc(3 * MEBIBYTE, 'old'), 'b.txt': 'new' });
  const bytes = await readFile(archive, 'latin1');
  // Both names have five characters and latin1 keeps every byte, so lengths and offsets stay
  // valid. The old content would be streamed and the new one written by a thread, so unpacking
  // both would leave the result to chance.
  await writeFile(archive, bytes.replaceAll('b.txt', 'a.txt'), 'latin1');
  expect(await unpackArchive(archive, folder)).toBe(2);
  expect(await readFile(join(folder, 'a.txt'), 'utf8')).toBe('new');
});

test('reads names in UTF-8 although the archive does not say so', async () => {
  await pack({ 'Büch/é.txt': 'x' });
  const bytes = await readFile(archive);
  // Bit 11 of the flags, which each of the two headers has at a place of its own.
  for (const [header, flags] of [
    ['PK\x03\x04', 7],
    ['PK\x01\x02', 9],
  ] as const) {
    const flagPlace = bytes.indexOf(header, 0, 'latin1') + flags;
    // Bit 11 is bit 3 of the second flag byte, hence the mask 8 and the odd places 7 and 9.
    bytes[flagPlace] = bytes[flagPlace]! & ~8;
  }
  await writeFile(archive, bytes);
  await unpackArchive(archive, folder);
  expect(await readFile(join(folder, 'Büch', 'é.txt'), 'utf8')).toBe('x');
});

test('reads an archive behind which there are other bytes', async () => {
  await pack({ 'a.txt': 'x' });
  await appendFile(archive, '\n'.repeat(200));
  expect(await unpackArchive(archive, folder)).toBe(1);
});

test('refuses a path that leads out of the folder', async () => {
  await pack({ 'aa/bb/x': 'out' });
  const bytes = await readFile(archive, 'latin1');
  await writeFile(archive, bytes.replaceAll('aa/bb/x', '../../x'), 'latin1');
  // This is not the message of ArchiveEntryRefusedError: yauzl rejects the name while reading the
  // entries, before findPlace sees it.
  await expect(unpackArchive(archive, folder)).rejects.toThrow('relative path');
  expect((await readdir(place)).sort()).toEqual(['book.zip', 'books']);
  expect(await readdir(join(place, 'books'))).toEqual(['1_book']);
});

/** Has all entries of the given size announce another one. */
async function announce(size: number, other: number): Promise<void> {
  // Sizes stand in the headers as four little-endian bytes: 20 MiB is 00 00 40 01. Any equal bytes
  // elsewhere would be replaced too.
  const [from, to] = [size, other].map((value) => {
    const field = Buffer.alloc(4);
    field.writeUInt32LE(value);
    return field.toString('latin1');
  });
  await writeFile(archive, (await readFile(archive, 'latin1')).replaceAll(from!, to!), 'latin1');
}

test('stops an entry that grows past its announced size', async () => {
  await pack({ 'video.mp4': Buffer.alloc(20 * MEBIBYTE, 'more ') });
  // The new size must stay above 1 MiB, or the entry would not be streamed.
  await announce(20 * MEBIBYTE, 2 * MEBIBYTE);
  await expect(unpackArchive(archive, folder)).rejects.toThrow('damaged');
  expect((await stat(join(folder, 'video.mp4'))).size).toBeLessThanOrEqual(2 * MEBIBYTE);
});

test('begins nothing for which the disk has no room', async () => {
  const text = 'x'.repeat(4321);
  await pack(Object.fromEntries(Array.from({ length: 2500 }, (_, index) => [`page${index}`, text])));
  // 2500 entries of 4,294,967,280 bytes make about 10.7 TB. The value stays below 0xffffffff,
  // which would point to a ZIP64 size.
  await announce(text.length, 0xfffffff0);
  await expect(unpackArchive(archive, folder)).rejects.toThrow('ENOSPC');
  expect(await readdir(folder)).toEqual([]);
});

test.each([
  { name: 'a damaged file', harm: (bytes: Buffer) => bytes.fill(0, 45, 60), message: /invalid|damaged/ },
  {
    name: 'an archive that is cut off',
    // The end record takes 22 bytes, so cutting 40 removes it whole.
    harm: (bytes: Buffer) => bytes.subarray(0, bytes.length - 40),
    message: /end of central directory/i,
  },
  {
    name: 'something else than an archive',
    harm: () => Buffer.from('<html>Not found</html>'),
    message: /end of central directory/i,
  },
])('fails on $name', async ({ harm, message }) => {
  await pack({ 'a.txt': 'some text that is long enough to be packed, long enough to be packed' });
  await writeFile(archive, harm(await readFile(archive)));
  await expect(unpackArchive(archive, folder)).rejects.toThrow(message);
});

test('fails when a file can’t be written', async () => {
  await pack({ 'OPS/a.xhtml': 'first' });
  // A folder where the file belongs makes the write fail inside the worker, whose error event must
  // reach the caller.
  await mkdir(join(folder, 'OPS/a.xhtml'), { recursive: true });
  await expect(unpackArchive(archive, folder)).rejects.toThrow('EISDIR');
});
