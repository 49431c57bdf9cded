/*
 * Writes book records and folders into a user's extraction folder by hand, then checks what
 * `openStoredBooks` makes of them. One test covers records with outdated paths and numeric ids,
 * the other the difference between a record that can't be read for now and one that is damaged.
 */
import { join } from 'node:path';

import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { type PipelineBench, startPipelineBench } from '../../../../tests/support/pipelineBench.ts';
import type { BookObject } from '../epub/index.ts';
import { openStoredBooks } from './storedBooks.ts';

let bench: PipelineBench;
let books: string;

beforeEach(async () => {
  bench = await startPipelineBench('kestro');
  books = join(String(await bench.host.request('getGlobal', 'USER_DATA_EXTRACTED_PATH')), 'u1');
});
afterEach(() => bench.close());

async function keepFiles(files: Record<string, unknown>): Promise<void> {
  for (const [name, content] of Object.entries(files)) {
    await bench.host.files.write(join(books, name), JSON.stringify(content));
  }
}

test('finds books whose folder has come to lie elsewhere, and those whose id was a number', async () => {
  const entry = { id: 7, title: 'Tides' };
  const path = '/home/before/velmora/books/u1/7_book/OPS/';
  const metadata = { path, contentPath: path };
  const pages = [{ id: 'p1', href: '../p1.xhtml', url: `file://${path}../p1.xhtml`, index: 0 }];
  const images = { id: '8', contentPath: 'C:\\Users\\before\\books\\u1\\8_book' };
  // The files inside the folders matter only by being there: a record without a folder of the same
  // id is cleared away as a leftover.
  await keepFiles({
    '7_book.json': { entry, result: { fileCount: 1, book: { metadata, pages, payload: entry } } },
    '7_book/OPS/package.opf': '',
    '8_book.json': { entry: images, result: { fileSavePath: '/gone.zip', book: images } },
    '8_book/bookmark.json': '',
  });
  const [text, pictures] = (await openStoredBooks('u1')).books;
  expect(text?.entry.id).toBe('7');
  expect(text?.result.book).toMatchObject({
    metadata: { path: `${books}/7_book/OPS/`, contentPath: `${books}/7_book/OPS/` },
    pages: [{ url: `file://${books}/7_book/OPS/../p1.xhtml` }],
    payload: { id: '7' },
  } satisfies { [Member in keyof BookObject]?: unknown });
  expect(pictures?.result.book).toMatchObject({ id: '8', contentPath: `${books}/8_book` });
});

test('keeps a book whose record can’t be read now, and clears away only what is damaged', async () => {
  const book = (id: string) => ({ entry: { id }, result: { fileSavePath: '', book: { id } } });
  // The text `null` is valid JSON but holds no book, so 9 counts as damaged.
  await keepFiles({
    '7_book.json': book('7'),
    '7_book/a': '',
    '8_book.json': book('8'),
    '8_book/a': '',
    '9_book.json': null,
    '9_book/a': '',
  });
  // Taken before the spy is set, or the replacement would call itself without end.
  const read = bench.host.files.readText.bind(bench.host.files);
  const reading = vi.spyOn(bench.host.files, 'readText').mockImplementation(async (path) => {
    // Throws at every call, because `readStoredBook` tries a second time before it gives up.
    if (path.endsWith('7_book.json')) throw new Error('EMFILE: too many open files');
    return read(path);
  });
  expect((await openStoredBooks('u1')).books.map(({ entry }) => entry.id)).toEqual(['8']);
  reading.mockRestore();
  // Finding 7 again proves that the failed read left its record and folder in place.
  expect((await openStoredBooks('u1')).books.map(({ entry }) => entry.id)).toEqual(['7', '8']);
  expect(await bench.listFiles()).not.toContain('books/u1/9_book/a');
});
