/*
 * Drives the one shared `downloadManager` through whole downloads, against a bench that answers
 * web requests, records notices and lists the files on disk. A test sets the server's answers,
 * starts a download, waits for a stage and then compares files, notices and the stored book. The
 * first group runs as Kestro, where the page fetches archives, the second as Zintra, where the
 * main process streams them. Only package parsing and `prepareBook` are replaced. Files are often
 * awaited separately, since labels, resources and clearing up may finish after the stage has
 * changed.
 */
import type { ServerResponse } from 'node:http';
import { setTimeout as pause } from 'node:timers/promises';

import type { BookshelfEntry, WrappedBook } from '@velmora/contract';
import { CommonUtils } from '@velmora/framework/answers';
import { when } from 'mobx';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';

import {
  packTexts,
  type PipelineBench,
  startPipelineBench,
} from '../../../../tests/support/pipelineBench.ts';
import type { ParsedBook } from '../epub/index.ts';
import { ResourceModel } from '../resources/index.ts';
import { downloadManager } from './downloadManager.ts';
import type { DownloadStage } from './downloadState.ts';

// The package parser needs a page, and has its own tests there.
vi.mock('../epub/index.ts', () => ({
  // Gives just enough of a parsed book for the record to be written and read: `fileCount` marks it
  // as parsed, and `metadata` carries the folder that was found, which a test below looks at.
  generateBookObject: async ({ book, contentPath }: WrappedBook) => ({
    book: { payload: book, metadata: { contentPath, path: contentPath }, pages: [] },
    fileCount: 1,
    opsRoot: '',
  }),
  constructBookData: async () => {
    throw new Error('Not a package');
  },
}));

vi.mock('./prepareBook.ts', () => ({ prepareBook: async () => undefined }));

/**
 * Made anew before each test, so nothing may read it while the tests are still being collected.
 */
let bench: PipelineBench;

// The manager outlives each test. Its work on the ids used here has to end before the bench
// closes, or it would run on into the next test.
afterEach(async () => {
  // Extra material may still be on its way.
  for (const id of ['7', '8']) downloadManager.cancel(id);
  await bench.close();
});

/**
 * A function, not a constant, because `bench.origin` exists only once a test has begun.
 */
const entry = (members: Partial<BookshelfEntry> = {}): BookshelfEntry => ({
  id: '7',
  book_type: 'spdf',
  downloadUrl: `${bench.origin}/archives/waves.zip?key=1`,
  ...members,
});

/**
 * Waits on the observable state, and fails after 20 seconds if the stage never comes. An unknown
 * id simply keeps it waiting.
 */
async function reach(stage: DownloadStage, id = '7'): Promise<void> {
  await when(() => downloadManager.find(id)?.stage === stage, { timeout: 20_000 });
}

/** What comes with a book may come after it. */
const expectFiles = (files: string[]) =>
  vi.waitFor(async () => expect(await bench.listFiles()).toEqual(files));

const noticeNames = () => bench.host.notices.map(({ name }) => name.replace('-from-renderer', ''));

describe('running as Kestro', () => {
  // The answers are set before `open`, which makes `u1` the user whose folder the books go to.
  // Tests replace single answers afterwards.
  beforeEach(async () => {
    bench = await startPipelineBench('kestro');
    bench.answers.set('/archives/waves.zip', await packTexts({ 'pages/page0.json': '{}' }));
    bench.answers.set('/labels/7.json', { 1: 'i' });
    await downloadManager.open('u1');
  });

  test('brings a page-image book here, with labels and resources, and knows it in the next run', async () => {
    const entryOf = (file: string, limitByRoles?: string[]) => ({
      isDownloadable: true,
      downloadLink: `${bench.origin}/media/${file}`,
      limitByRoles,
    });
    // Of these three entries only the sound may arrive. One answers.pdf is limited to teachers by
    // its own roles, within a topic open to students, too; the other by the roles of its topic.
    const sound = entryOf('a.mp3', ['student', 'teacher']);
    bench.answers.set('/dravel/api/contenttoc/v1/assets/hotspot', [
      {
        resources: [
          { limitByRoles: ['student', 'teacher'], subtopic: [sound, entryOf('answers.pdf', ['Teacher'])] },
          { limitByRoles: ['teacher'], subtopic: [entryOf('answers.pdf')] },
        ],
      },
    ]);
    bench.answers.set('/media/a.mp3', Buffer.from('sound'));
    bench.answers.set('/media/answers.pdf', Buffer.from('not for students'));
    downloadManager.download(entry());
    await reach('ready');
    const files = ['books/u1/7_book.json', 'books/u1/7_book/pagelabels', 'books/u1/7_book/pages/page0.json'];
    await expectFiles([...files, 'resources/u1/7/a.mp3']);
    // The exact list in its order: the archive is complete before unpacking begins, and resources
    // come last.
    expect(noticeNames()).toEqual([
      'download-started',
      'download-progress',
      'download-completed',
      'extraction-progress',
      'resource-download-completed',
      'resource-download-completed',
    ]);

    // Opening the same user again stands for the next run: what is known of the book must now come
    // from its record on disk.
    await downloadManager.open('u1');
    expect(downloadManager.find('7')).toEqual({ id: '7', stage: 'ready' });
    // The entry handed to `download` has no `userId`; the manager has added it.
    expect(downloadManager.findStored('7')?.result.book).toMatchObject({ id: '7', userId: 'u1' });
    expect(CommonUtils.isBookDownloaded({ id: '7' })).toBe(true);

    await downloadManager.remove('7');
    expect(CommonUtils.isBookDownloaded({ id: '7' })).toBe(false);
    // The resources lie outside the book's folder, and have to go with it all the same.
    expect(await bench.listFiles()).toEqual([]);
  });

  // The pages lie one folder deeper than in the archive set up above, so the content path has to
  // point to `waves` and not to the book's own folder.
  test('finds the pages of a book that was packed with its folder', async () => {
    bench.answers.set('/archives/waves.zip', await packTexts({ 'waves/pages/page0.json': '{}' }));
    downloadManager.download(entry());
    await reach('ready');
    expect(downloadManager.findStored('7')!.entry.contentPath).toMatch(/\/7_book\/waves$/);
    // What comes later goes where the reader looks for it.
    await expectFiles([
      'books/u1/7_book.json',
      'books/u1/7_book/waves/pagelabels',
      'books/u1/7_book/waves/pages/page0.json',
    ]);
  });

  // The folder is recognised by its META-INF/container.xml. Labels for book 7 are on offer here,
  // too, yet the list of files shows that none are stored for an EPUB book.
  test('unpacks an EPUB book, packed with its folder, and completes without resources or labels', async () => {
    bench.answers.set('/archives/waves.zip', await packTexts({ 'waves/META-INF/container.xml': '' }));
    downloadManager.download(entry({ book_type: 'Epub' }));
    await reach('ready');
    const { book } = downloadManager.findStored('7')!.result as ParsedBook;
    expect(book.metadata.contentPath.endsWith('/7_book/waves')).toBe(true);
    await expectFiles(['books/u1/7_book.json', 'books/u1/7_book/waves/META-INF/container.xml']);
  });

  test.each([
    { name: 'a missing archive', answer: undefined, failure: 'unavailable' },
    {
      name: 'a network that goes away midway',
      // Promises 1000 bytes, sends 6 and drops the connection. The disk would need only 2000 free
      // bytes, so the reason found is the connection and not the storage.
      answer: (response: ServerResponse) => {
        response.writeHead(200, { 'content-length': 1000 });
        response.write('a part', () => response.destroy());
      },
      failure: 'connection',
    },
    { name: 'a broken archive', answer: Buffer.from('PK but no more'), failure: 'damaged' },
  ])('leaves nothing behind after $name', async ({ answer, failure }) => {
    // The setup has already put a good archive at this address, so the missing one must be taken
    // away.
    if (answer) bench.answers.set('/archives/waves.zip', answer);
    else bench.answers.delete('/archives/waves.zip');
    downloadManager.download(entry());
    await reach('failed');
    expect(downloadManager.find('7')).toEqual({ id: '7', stage: 'failed', failure });
    await vi.waitFor(async () => expect(await bench.listFiles()).toEqual([]));
    // One notice of failure in all, whether the download or the unpacking went wrong.
    expect(noticeNames().filter((name) => name.endsWith('failed'))).toHaveLength(1);
  });

  test('tells a disk without room for the archive from a lost connection', async () => {
    bench.answers.set('/archives/waves.zip', (response: ServerResponse) => {
      // With 1e12 bytes announced, `isDiskFull` asks for 2e12 free bytes, twice the archive. The
      // connection breaks just as in the case above; only the size makes the difference.
      response.writeHead(200, { 'content-length': 1e12 });
      response.write('a part', () => response.destroy());
    });
    downloadManager.download(entry());
    await reach('failed');
    expect(downloadManager.find('7')?.failure).toBe('storage');
  });

  test('reports a disk that is full as a failure, with no completed notice after it', async () => {
    // The download itself succeeds and only storing fails, which is why a progress notice still
    // comes before the failure.
    vi.spyOn(bench.host.files, 'write').mockRejectedValue(new Error('ENOSPC: no space left on device'));
    downloadManager.download(entry());
    await reach('failed');
    expect(downloadManager.find('7')?.failure).toBe('storage');
    expect(noticeNames()).toEqual(['download-started', 'download-progress', 'download-failed']);
  });

  test('cancels the running book and goes on with the next', async () => {
    // Sends 6 of 1000 bytes and then nothing more, so that book 7 is sure to be still running when
    // it is cancelled.
    bench.answers.set('/archives/endless.zip', (response: ServerResponse) => {
      response.writeHead(200, { 'content-length': 1000 });
      response.write('a part');
    });
    downloadManager.download(entry({ downloadUrl: `${bench.origin}/archives/endless.zip` }));
    downloadManager.download(entry({ id: '8' }));
    await when(() => downloadManager.find('7')?.percent === 0, { timeout: 20_000 });
    // Books are taken one at a time, and the second waits until the first has ended.
    expect(downloadManager.find('8')).toEqual({ id: '8', stage: 'waiting' });
    downloadManager.cancel('7');
    await reach('ready', '8');
    expect(downloadManager.find('7')).toEqual({ id: '7', stage: 'removed' });
    // A cancelled book is reported as a failed download marked as aborted. The status is 0 because
    // the page had no finished response to read one from.
    expect(
      bench.host.notices.find(({ name }) => name === 'download-failed-from-renderer')?.payload,
    ).toMatchObject({
      isAborted: true,
      serverStatus: 0,
    });
    expect((await bench.listFiles()).filter((file) => file.includes('7_book'))).toEqual([]);
  });

  test('cancels a book whose transfer has not begun', async () => {
    // Accepts the request and never answers, not even with headers. The cancel therefore comes
    // before any progress, and must still let book 8 have its turn.
    bench.answers.set('/archives/silent.zip', () => {});
    downloadManager.download(entry({ downloadUrl: `${bench.origin}/archives/silent.zip` }));
    downloadManager.download(entry({ id: '8' }));
    await reach('downloading');
    downloadManager.cancel('7');
    await reach('ready', '8');
    expect(downloadManager.find('7')?.stage).toBe('removed');
  });

  // Both requests hang at first, and both books must become ready regardless. Opening the user
  // again then repeats the request for labels, which now arrive for book 7.
  test('a server that is silent about labels and resources holds up no book, and is asked again', async () => {
    const paths = ['/labels/7.json', '/dravel/api/contenttoc/v1/assets/hotspot'];
    for (const path of paths) bench.answers.set(path, () => {});
    downloadManager.download(entry());
    downloadManager.download(entry({ id: '8', book_type: 'epub' }));
    await reach('ready');
    await reach('ready', '8');

    for (const path of paths) bench.answers.set(path, { 1: 'i' });
    await downloadManager.open('u1');
    expect(downloadManager.isDownloaded('7')).toBe(true);
    await expectFiles([
      'books/u1/7_book.json',
      'books/u1/7_book/pagelabels',
      'books/u1/7_book/pages/page0.json',
      'books/u1/8_book.json',
      'books/u1/8_book/pages/page0.json',
    ]);
  });

  test('clears away what a run left that was cut short, and keeps whole books', async () => {
    downloadManager.download(entry());
    await reach('ready');
    const whole = ['7_book.json', '7_book/pagelabels', '7_book/pages/page0.json'].map(
      (name) => `books/u1/${name}`,
    );
    // Waits for the labels, too, so that nothing is still being written when the leftovers are
    // planted and cleared.
    await expectFiles(whole);
    const root = await bench.host.request('getGlobal', 'USER_DATA_EXTRACTED_PATH');
    // For `u1` these are a folder without a record, a record without a folder and a half-written
    // record. The folder of `u2` lacks its record as well, but belongs to another user and has to
    // stay.
    for (const file of [
      'u1/8_book/page.json',
      'u1/9_book.json',
      'u1/9_book.json.1.part',
      'u2/1_book/page.json',
    ]) {
      await bench.host.files.write(`${String(root)}/${file}`, '{}');
    }
    await bench.host.files.write(`${String(root)}/../resources/u1/8/a.mp3`, 'sound');
    await downloadManager.open('u1');
    // Compared at once, without polling: `open` must have finished clearing by the time it
    // returns.
    expect(await bench.listFiles()).toEqual([...whole, 'books/u2/1_book/page.json']);
    expect(downloadManager.find('8')).toBeUndefined();
  });

  // Used as a folder name, this id would climb two levels up from the user's books. The download
  // has to fail with nothing written.
  test('refuses names that lead out of the user’s folders', async () => {
    downloadManager.download(entry({ id: '../../8' }));
    await reach('failed', '../../8');
    expect(await bench.listFiles()).toEqual([]);
  });
});

describe('running as Zintra', () => {
  beforeEach(async () => {
    bench = await startPipelineBench('zintra');
    bench.answers.set('/archives/waves.zip', await packTexts({ 'waves/page1.json': '{}' }));
    await downloadManager.open('u1');
  });

  // Three ways to find the folder: by the archive's name as it is; by that name once unescaped and
  // normalized, as the ö is one character in the address but a letter and an accent in the folder;
  // and, where the names differ, by the `pages` folder inside.
  test.each([
    { archive: 'waves', folder: 'waves' },
    { archive: 'Gr%C3%B6%C3%9Fe%201.v2', folder: 'Größe 1.v2'.normalize('NFD') },
    { archive: 'edition-2', folder: 'waves' },
  ])(
    'streams the archive $archive to disk and opens it from the folder in it',
    async ({ archive, folder }) => {
      const path = `/archives/${archive}.zip`;
      bench.answers.set(path, await packTexts({ [`${folder}/pages/page1.json`]: '{}' }));
      const downloadUrl = bench.origin + path;
      downloadManager.download(entry({ product_model: 'PDF', book_type: 'pdf', downloadUrl }));
      await reach('ready');
      // The streamed way sends no notices of start or progress from the page, so unpacking is the
      // first to be heard of.
      expect(noticeNames()).toEqual(['extraction-progress']);
      const files = ['books/u1/7_book.json', `books/u1/7_book/${folder}/pages/page1.json`];
      await vi.waitFor(async () => expect(await bench.listFiles()).toEqual(files));
      const { contentPath } = downloadManager.findStored('7')!.result as WrappedBook;
      expect(contentPath?.endsWith(`/books/u1/7_book/${folder}`)).toBe(true);
    },
  );

  test('keeps the list of what comes with a book for the time without a network', async () => {
    bench.answers.set('/dravel/api/contenttoc/v1/assets/hotspot', [{ resources: [{ name: 'Sounds' }] }]);
    const keep = ResourceModel.findOneAndUpdate.bind(ResourceModel);
    // Holds the saving back by 100 ms. If the book were noted as complete without waiting for it,
    // the list would not be there yet when it is looked up below. The original is bound
    // beforehand, since the spy takes its place.
    vi.spyOn(ResourceModel, 'findOneAndUpdate').mockImplementation(async (...record) => {
      await pause(100);
      return keep(...record);
    });
    downloadManager.download(entry({ product_model: 'PDF', book_type: 'pdf' }));
    await reach('ready');
    // The page may be left as soon as the book is noted as complete.
    await vi.waitFor(async () => expect(await bench.listFiles()).not.toContain('books/u1/7_book.extras'));
    expect(await ResourceModel.findMultiLevelResource('productresource7')).toEqual([{ name: 'Sounds' }]);
  });

  // In both cases the archive reaches the disk, so it is the extraction that is reported as
  // failed. For the missing one the server's status decides the reason, ahead of the damage that
  // its error page would suggest.
  test.each([
    {
      name: 'a missing archive, whose error page was saved',
      members: { downloadUrl: '/gone' },
      failure: 'unavailable',
    },
    { name: 'a book that is no package', members: { product_model: 'OTHER' }, failure: 'damaged' },
  ])('leaves nothing behind after $name', async ({ members, failure }) => {
    const { downloadUrl } = members as Partial<BookshelfEntry>;
    // The table is built before the bench exists, so the origin is put in front of the path only
    // here.
    downloadManager.download(
      entry({ ...members, ...(downloadUrl ? { downloadUrl: bench.origin + downloadUrl } : {}) }),
    );
    await reach('failed');
    expect(downloadManager.find('7')?.failure).toBe(failure);
    expect(noticeNames()).toEqual(['extraction-progress', 'extraction-failed']);
    await vi.waitFor(async () => expect(await bench.listFiles()).toEqual([]));
  });

  test('aborts the transfer of a cancelled book', async () => {
    bench.answers.set('/archives/waves.zip', (response: ServerResponse) => {
      response.writeHead(200, { 'content-length': 1000 });
      response.write('a part');
    });
    downloadManager.download(entry());
    await when(() => downloadManager.find('7')?.percent === 0, { timeout: 20_000 });
    downloadManager.cancel('7');
    await vi.waitFor(() => expect(noticeNames()).toEqual(['download-failed']));
    // The main process gives no count or status with an abort, so the record says 0 and null,
    // although 6 bytes were sent. The page's own way reports a status of 0 instead.
    expect(bench.host.notices[0]?.payload).toMatchObject({
      isAborted: true,
      downloadedSize: 0,
      serverStatus: null,
    });
    // The part of the archive that was already streamed has to go, too.
    await vi.waitFor(async () => expect(await bench.listFiles()).toEqual([]));
  });
});
