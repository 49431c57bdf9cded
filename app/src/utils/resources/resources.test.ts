import type { ServerResponse } from 'node:http';

import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';

import {
  packTexts,
  type PipelineBench,
  startPipelineBench,
} from '../../../../tests/support/pipelineBench.ts';
import {
  removeBookResources,
  ResourceModel,
  resourceProvider,
  type ResourceRecord,
  type ResourceTopic,
} from './index.ts';
import { downloadListedResources } from './resourceQueue.ts';
import { cancelResourceTransfers, forgetResourceTransfers } from './resourceTransfers.ts';

const LIST = '/dravel/api/contenttoc/v1/assets/hotspot';

let bench: PipelineBench;

beforeEach(async () => {
  bench = await startPipelineBench('kestro');
  bench.storage.set('orielSession', JSON.stringify({ currentToken: 'token1' }));
});
afterEach(() => bench.close());

const link = (path: string) => bench.origin + path;
const runQueue = (topics: ResourceTopic[]) =>
  new Promise<void>((resolve) => resourceProvider.startresourcesDownload('7', topics, resolve));

const download = (record: ResourceRecord) =>
  new Promise<unknown[]>((resolve) =>
    resourceProvider.startDownload('7', record, (...result) => resolve(result)),
  );

async function readRecords(): Promise<ResourceRecord[]> {
  const stored = await new Promise<unknown[]>((resolve) => {
    resourceProvider.getAllResource((_error, values = []) => resolve(values));
  });
  return stored as ResourceRecord[];
}

describe('the download queue', () => {
  test('fetches thirty at a time and the rest although one fails', async () => {
    const waiting: ServerResponse[] = [];
    let most = 0;
    const subtopic = Array.from({ length: 40 }, (_, index) => {
      bench.answers.set(`/${index}.mp3`, (response: ServerResponse) => {
        waiting.push(response);
        most = Math.max(most, waiting.length);
      });
      return { isDownloadable: true, url: link(`/${index}.mp3`) };
    });
    const finished = runQueue([{ subtopic }]);
    await vi.waitFor(() => expect(waiting).toHaveLength(30));
    waiting.shift()?.writeHead(500).end();
    const answering = setInterval(() => waiting.shift()?.end('sound'), 1);
    await finished;
    clearInterval(answering);

    expect(most).toBe(30);
    const unfinished = (await readRecords()).filter(({ status }) => status !== 'COMPLETED');
    expect(unfinished.map(({ status }) => status)).toEqual(['NOT_DOWNLOADED']);
    expect(await bench.listFiles()).toHaveLength(39);
    expect(bench.host.notices.map(({ name }) => name)).toEqual(['resource-download-completed-from-renderer']);
  });

  test('asks for nothing more once it is cancelled', async () => {
    const makeFolder = bench.host.files.makeFolder.bind(bench.host.files);
    vi.spyOn(bench.host.files, 'makeFolder').mockImplementation(async (path) => {
      cancelResourceTransfers();
      forgetResourceTransfers();
      await makeFolder(path);
    });
    bench.answers.set('/a.mp3', Buffer.from('sound'));
    await runQueue([{ subtopic: [{ isDownloadable: true, url: link('/a.mp3') }] }]);
    expect(await bench.listFiles()).toEqual([]);
  });

  test('unpacks packages, marks broken ones, and counts what finds no room or never came as missing', async () => {
    bench.answers.set('/lab.zip', await packTexts({ 'start.html': 'start' }));
    bench.answers.set('/broken.zip', Buffer.from('no archive'));
    bench.answers.set('/full.mp3', Buffer.from('sound'));
    bench.answers.set('/page.mp3', (response: ServerResponse) => {
      response.setHeader('content-type', 'text/html').end('Sign in to the school network');
    });
    const write = bench.host.files.write.bind(bench.host.files);
    vi.spyOn(bench.host.files, 'write').mockImplementation(async (path, content) => {
      if (path.endsWith('full.mp3')) throw new Error('ENOSPC: no space left on device');
      await write(path, content);
    });
    const page = { isDownloadable: true, fileType: 'html' };
    const items = [
      { ...page, bookId: 'own id', url: link('/start.html'), downloadLink: link('/lab.zip') },
      { ...page, url: link('/start.html'), downloadLink: link('/broken.zip') },
      { isDownloadable: true, url: link('/full.mp3') },
      { isDownloadable: true, url: link('/page.mp3') },
      { isDownloadable: 'true', url: link('/not-meant.mp3') },
    ];
    expect(await downloadListedResources('7', [{ subtopic: items as ResourceRecord[] }])).toBe(2);

    const records = await readRecords();
    expect(records.map(({ status }) => status)).toEqual([
      'COMPLETED',
      'FAILED',
      'NOT_DOWNLOADED',
      'NOT_DOWNLOADED',
    ]);
    expect(records[0]?.url).toMatch(/\/resources\/u1\/7\/lab\/start\.html$/);
    expect(records[0]?.localpath).toBe(records[0]?.url);
    expect(await bench.listFiles()).toContain('resources/u1/7/lab/start.html');

    const again = await download(records[0]!);
    expect(again.at(-1)).toBe(records[0]?.localpath);
  });

  test('finishes at once, with one notice, when nothing may be downloaded', async () => {
    await runQueue([{ subtopic: [{ isDownloadable: false, url: link('/a.mp3') }] }]);
    expect(bench.host.notices).toHaveLength(1);
    expect(await readRecords()).toEqual([]);
  });
});

describe('a book’s list', () => {
  test('becomes records up to the media overlays, and stays when the network is gone', async () => {
    const topic = (name: string, urls: string[]): ResourceTopic => ({
      name,
      subtopic: urls.map((url) => ({ name: url, url, pageId: 4, isDownloadable: true, sizeInMB: '1.5' })),
    });
    bench.answers.set(LIST, [
      { resources: [null, topic('Audio', ['a', 'b']), { ...topic('Overlays', ['c']), mediaOverlays: true }] },
    ]);
    const listed = await resourceProvider.fetchResource('7');
    expect(listed).toHaveLength(2);
    expect(listed[0]).toEqual({
      id: '7',
      label: 'Audio',
      content: 'a',
      url: 'a',
      downloadLink: '',
      pageNo: 4,
      downloadAllowed: true,
      size: '1.5',
      status: 'DOWNLOADING',
      bookId: '7',
      local_id: '7_0',
    });
    vi.stubGlobal('navigator', { onLine: false });
    expect(await resourceProvider.fetchResource('7')).toEqual(listed);
    expect(resourceProvider.getResourceByPage(listed)).toMatchObject({ 4: { label: 'Audio', size: 3 } });
  });

  test('is empty when the service fails', async () => {
    expect(await resourceProvider.fetchResource('7')).toEqual([]);
  });
});

describe('a single resource', () => {
  test('is downloaded, then removed unless removals are refused', async () => {
    bench.answers.set('/a.mp3', Buffer.from('sound'));
    const record = { local_id: '7_0', url: link('/a.mp3') };
    const [error, finished] = (await download(record)) as [null, ResourceRecord];
    expect(error).toBeNull();
    expect(await ResourceModel.findBookForStatus('7_0')).toMatchObject({ status: 'COMPLETED', bookId: '7' });

    const remove = () =>
      new Promise((resolve) => resourceProvider.deleteassets('7', finished, (failure) => resolve(failure)));
    resourceProvider.resourceRemoveCancel();
    expect(await remove()).toBe('error');
    expect(await bench.listFiles()).toEqual(['resources/u1/7/a.mp3']);
    resourceProvider.refreshRemoveCancel();
    expect(await remove()).toBeNull();
    expect(await bench.listFiles()).toEqual([]);
  });

  test('takes nothing of other books along, whatever its package is called', async () => {
    const root = String(await bench.host.request('getGlobal', 'USER_DATA_ASSETS_PATH'));
    const write = (path: string) => bench.host.files.write(`${root}/u1/${path}`, 'x');
    await Promise.all([write('7/...zip'), write('7/a.mp3'), write('8/a.mp3')]);
    const record = { downloadLink: link('/...zip') };
    await new Promise((resolve) => resourceProvider.deleteassets('7', record, resolve));
    expect(await bench.listFiles()).toEqual(['resources/u1/7/a.mp3', 'resources/u1/8/a.mp3']);
  });

  test('can be cancelled, and needs an address', async () => {
    bench.answers.set('/a.mp3', () => cancelResourceTransfers());
    expect(await download({ local_id: '7_0', url: link('/a.mp3') })).toEqual(['error', undefined, true]);
    expect(await download({ local_id: '7_0' })).toEqual(['error']);
  });
});

describe('the stored records', () => {
  test('tell that files are gone with their book, for its user alone', async () => {
    bench.answers.set('/a.mp3', Buffer.from('sound'));
    const fetchAs = (id: string) => {
      bench.storage.set('tarvikUsers', JSON.stringify({ id }));
      return runQueue([{ subtopic: [{ isDownloadable: true, url: link('/a.mp3') }] }]);
    };
    await fetchAs('u1');
    await fetchAs('u2');
    await removeBookResources('u1', '7');
    expect((await readRecords()).map(({ status }) => status)).toEqual(['FAILED', 'COMPLETED']);
    expect(await bench.listFiles()).toEqual(['resources/u2/7/a.mp3']);
  });

  test('lead to the files after the folder has moved', async () => {
    const path = '/home/before/velmora/resources/u1/7/lab/start.html';
    const record = { status: 'COMPLETED', url: path, localpath: path, filePath: `${path}.zip` } as const;
    await ResourceModel.findOneAndUpdate('7_1', record);
    const root = String(await bench.host.request('getGlobal', 'USER_DATA_ASSETS_PATH'));
    const found = `${root}/u1/7/lab/start.html`;
    expect(await readRecords()).toMatchObject([{ url: found, localpath: found, filePath: `${found}.zip` }]);
  });

  test('keep the last of several writes that nobody waited for', async () => {
    const writes = ['NOT_DOWNLOADED', 'DOWNLOADING', 'COMPLETED'].map((status) =>
      ResourceModel.findOneAndUpdate('7_1', { status } as ResourceRecord),
    );
    expect(await Promise.all(writes)).toEqual([true, true, true]);
    expect(await ResourceModel.findBookForStatus('7_1')).toEqual({ status: 'COMPLETED' });
  });

  test('keep status and local path when asked to', async () => {
    await ResourceModel.findOneAndUpdate('7_1', { status: 'COMPLETED', localpath: '/a', label: 'old' });
    const record: ResourceRecord = { status: 'DOWNLOADING', content: 'new' };
    await ResourceModel.findOneAndUpdate('7_1', record, true);
    expect(record).toEqual({ status: 'COMPLETED', localpath: '/a', content: 'new' });
    expect(await ResourceModel.findBookForStatus('7_1')).toEqual(record);
    await ResourceModel.delete('7_1');
    expect(await ResourceModel.findResourceStatus('7_1')).toBe('NO');
  });
});
