/*
 * Runs the download pipeline against a local sandbox service that is started once for all tests
 * here. The first test signs in, fetches a product's shelf, sends its books through the real
 * `downloadManager` and looks at the folders that result; only package parsing and `prepareBook`
 * are replaced. The second asks the service directly for parts of an archive and needs no bench.
 */
import type { WrappedBook } from '@velmora/contract';
import { env } from '@velmora/framework/environment';
import { when } from 'mobx';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';

import { LIBRARY } from '../../../../sandbox/library/index.ts';
import { type Service, startService } from '../../../../sandbox/src/index.ts';
import { type PipelineBench, startPipelineBench } from '../../../../tests/support/pipelineBench.ts';
import { bookListModifier, type EntitlementItem } from './BookshelfUtils.ts';
import { loadDeliveryMappings } from './deliveryMappings.ts';
import { downloadManager } from './downloadManager.ts';

// The package parser needs a page, and has its own tests there.
vi.mock('../epub/index.ts', () => {
  const generateBookObject = async ({ book, contentPath: path }: WrappedBook) => ({
    book: { payload: book, metadata: { contentPath: path, path }, pages: [] },
    fileCount: 1,
  });
  return { generateBookObject, constructBookData: generateBookObject };
});
vi.mock('./prepareBook.ts', () => ({ prepareBook: async () => undefined }));

let service: Service;
/**
 * Stays undefined in a test that starts no bench, hence the optional call in `afterEach`.
 */
let bench: PipelineBench | undefined;

beforeAll(async () => {
  service = await startService();
});
afterAll(async () => {
  await service.close();
});

afterEach(async () => {
  await bench?.close();
  bench = undefined;
});

async function signIn(): Promise<string> {
  const body = new URLSearchParams({ username: 'student@northfield.example', password: 'sample-student' });
  const answer = await fetch(`${service.origin}/v1/orielapi-int/login/webtoken`, { method: 'POST', body });
  return ((await answer.json()) as { data: { access_token: string } }).data.access_token;
}

test.each(['kestro', 'zintra'] as const)('brings every book of the %s shelf here', async (product) => {
  bench = await startPipelineBench(product, service.origin);
  const currentToken = await signIn();
  bench.storage.set('orielSession', JSON.stringify({ currentToken }));
  const address = `${env.SARVEL_BOOKSHELF}/bookshelf?product=${product}`;
  const answer = await fetch(address, { headers: { 'x-authorization': currentToken } });
  await loadDeliveryMappings();
  const shelf = bookListModifier((await answer.json()) as EntitlementItem[]);
  expect(shelf.map(({ id }) => id)).toEqual(
    LIBRARY.filter((book) => book.product === product).map(({ item }) => item.product_id),
  );

  // Both product runs share one manager object. `open` clears what the previous run left in its
  // maps and sets the user before the first job is made.
  await downloadManager.open('u1');
  for (const entry of shelf) downloadManager.download(entry);
  // A failure ends the wait as well, so the next assertion shows which book failed instead of the
  // test running into its time limit.
  await when(() => shelf.every(({ id }) => /ready|failed/.test(downloadManager.find(id)?.stage ?? '')));
  expect(shelf.map(({ id }) => downloadManager.find(id)?.stage)).toEqual(shelf.map(() => 'ready'));

  const results = shelf.map(({ id }) => downloadManager.findStored(id)!.result as WrappedBook);
  // The path stands beside the book or inside it, depending on the result; one that has it in
  // neither place drops out.
  const folders = results.map(({ book, contentPath }) => contentPath ?? book.contentPath).filter(Boolean);
  const facts = await Promise.all(folders.map((folder) => bench!.host.files.facts(folder!)));
  expect(facts).toEqual(folders.map(() => expect.objectContaining({ kind: 'folder' }) as object));
  // Archives are of no use once unpacked, so none may be left.
  expect((await bench.listFiles()).filter((file) => file.startsWith('downloads'))).toEqual([]);
});

test('hands out parts of a file, and nothing outside the library', async () => {
  const read = async (path: string, range?: string) => {
    const answer = await fetch(service.origin + path, range ? { headers: { range } } : {});
    return {
      status: answer.status,
      length: (await answer.arrayBuffer()).byteLength,
      headers: answer.headers,
    };
  };
  const path = '/library/archives/night-sky.epub';
  const whole = await read(path);
  expect(whole.headers.get('content-length')).toBe(String(whole.length));
  // Both ends of a range count: 10 to 19 is ten bytes. Without a start, the number means that many
  // bytes from the end.
  expect(await read(path, 'bytes=10-19')).toMatchObject({ status: 206, length: 10 });
  expect(await read(path, 'bytes=-5')).toMatchObject({ status: 206, length: 5 });
  // The last valid offset is the length minus one, so this range begins just past the end.
  expect(await read(path, `bytes=${whole.length}-`)).toMatchObject({ status: 416 });
  // The slashes are encoded because `fetch` would resolve plain `../` steps itself, and the
  // service would never see them.
  expect(await read('/library/..%2f..%2fpackage.json')).toMatchObject({ status: 404 });
});
