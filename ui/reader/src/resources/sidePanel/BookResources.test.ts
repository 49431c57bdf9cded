import { readFile } from 'node:fs/promises';

import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import {
  packTexts,
  type PipelineBench,
  startPipelineBench,
} from '../../../../../tests/support/pipelineBench.ts';
import type { ResourceCard } from '../model/resourceCard.ts';
import { BookResources, findBookResources } from './BookResources.ts';

const LIST = '/dravel/api/contenttoc/v1/assets/hotspot';

let bench: PipelineBench;

beforeEach(async () => {
  bench = await startPipelineBench('zintra');
});
afterEach(() => bench.close());

const sound = (name: string, more = {}) => {
  bench.answers.set(`/${name}.mp3`, Buffer.from('sound'));
  return { name, isDownloadable: true, url: `${bench.origin}/${name}.mp3`, ...more };
};

async function openResources(bookId: string, book = findBookResources(bookId)) {
  await book.open();
  book.resources.setStructuredResourcesData(book.list ?? []);
  const select = (...names: string[]): ResourceCard[] => {
    const entries = book.resources.resourceFlatData.filter(({ name }) => names.includes(name));
    book.resources.setSelectedResources(entries, true);
    return book.resources.selectedResources.map((entry) => ({ ...entry, current: true }));
  };
  const states = () =>
    book.resources.resourceFlatData.map(({ name, status }) => `${name} ${status}`).join(', ');
  return { book, select, states };
}

test('downloads what is missing, keeps the failed for a retry, and removes what is there', async () => {
  bench.answers.set(LIST, [
    { resources: [{ name: 'Sounds', subtopic: ['a', 'b', 'c'].map((name) => sound(name)) }] },
  ]);
  const { book, select, states } = await openResources('71');
  await book.download(select('a'));
  expect(states()).toBe('a downloaded, b notDownloaded, c notDownloaded');
  expect(book.resources.selectedResources).toEqual([]);

  bench.answers.delete('/b.mp3');
  await book.download(select('a', 'b', 'c'));
  expect(states()).toBe('a downloaded, b failed, c downloaded');
  expect(book.resources.bulkDownloadStatus).toBe('BULK_DOWNLOAD_FAILED');
  expect(book.batch.map(({ current }) => current)).toEqual([false, true, true]);

  sound('b');
  const failed = book.resources.selectedResources.map((entry) => ({
    ...entry,
    current: entry.status === 'failed',
  }));
  await book.download(failed);
  expect(states()).toBe('a downloaded, b downloaded, c downloaded');
  expect(book.resources.bulkDownloadStatus).toBe('BULK_IDLE');

  await book.remove(select('a', 'c'));
  expect(states()).toBe('a notDownloaded, b downloaded, c notDownloaded');
  expect(await bench.listFiles()).toEqual(['resources/u1/71/b.mp3']);
});

test('keeps resources apart whose addresses end alike, and finds the copy that they once shared', async () => {
  const long = 'x'.repeat(250);
  const names = ['1/a', '2/a', `1/${long}`, `2/${long}`];
  bench.answers.set(LIST, [{ resources: [{ name: 'Sounds', subtopic: names.map((name) => sound(name)) }] }]);
  for (const name of names) bench.answers.set(`/${name}.mp3`, Buffer.from(name));
  const root = String(await bench.host.request('getGlobal', 'USER_DATA_ASSETS_PATH'));
  await bench.host.files.write(`${root}/u1/75/a.mp3`, 'shared');

  const { book, select } = await openResources('75');
  const read = () =>
    Promise.all(
      book.resources.resourceFlatData.map(async (entry) => {
        const path = book.pathOf(entry);
        return path?.endsWith('.mp3') && readFile(path, 'utf8');
      }),
    );
  expect(await read()).toEqual(['shared', undefined, undefined, undefined]);
  await book.remove(select('1/a'));
  expect(await bench.listFiles()).toEqual([]);
  await book.download(select(...names));
  expect(await read()).toEqual(names);
  await book.remove(select('2/a', `1/${long}`));
  expect(await read()).toEqual(['1/a', undefined, undefined, `2/${long}`]);
});

test('leaves copies to their resources while others of the same file name come and go', async () => {
  const openListed = async (...names: string[]) => {
    bench.answers.set(LIST, [
      { resources: [{ name: 'Sounds', subtopic: names.map((name) => sound(name)) }] },
    ]);
    return openResources('77', new BookResources('77'));
  };
  const first = await openListed('1/a');
  await first.book.download(first.select('1/a'));

  const second = await openListed('2/a', '1/a');
  expect(second.states()).toBe('2/a notDownloaded, 1/a downloaded');
  await second.book.download(second.select('2/a'));
  await second.book.remove(second.select('1/a'));
  expect((await openListed('1/a', '2/a')).states()).toBe('1/a notDownloaded, 2/a downloaded');
  expect((await openListed('2/a')).states()).toBe('2/a downloaded');
});

test('takes a package for missing whose unpacking a run has not ended', async () => {
  const lab = {
    name: 'lab',
    isDownloadable: true,
    downloadLink: `${bench.origin}/lab.zip`,
    url: 'start.html',
  };
  bench.answers.set(LIST, [{ resources: [{ name: 'Labs', subtopic: [lab] }] }]);
  bench.answers.set('/lab.zip', await packTexts({ 'start.html': 'start', 'film.mp4': 'film' }));
  const root = String(await bench.host.request('getGlobal', 'USER_DATA_ASSETS_PATH'));
  await bench.host.files.write(`${root}/u1/76/lab.zip`, 'whole');
  await bench.host.files.write(`${root}/u1/76/lab.1.part/start.html`, 'start');

  const { book, select, states } = await openResources('76');
  expect(states()).toBe('lab notDownloaded');
  await book.download(select('lab'));
  expect(states()).toBe('lab downloaded');
  expect(book.pathOf(book.resources.resourceFlatData[0]!)).toBe(`${root}/u1/76/lab/start.html`);
});

test('cancels its own transfers, after which others can be started', async () => {
  bench.answers.set(LIST, [{ resources: [{ name: 'Sounds', subtopic: [sound('slow'), sound('quick')] }] }]);
  const { book, select, states } = await openResources('72');
  bench.answers.set('/slow.mp3', () => book.cancel());
  await book.download(select('slow'));
  expect(states()).toBe('slow notDownloaded, quick notDownloaded');
  await book.download(select('quick'));
  expect(states()).toBe('slow notDownloaded, quick downloaded');
});

test('shows the stored list offline or beside a silent service, and none when the database answers with its failure', async () => {
  bench.answers.set(LIST, [{ resources: [{ name: 'Sounds', subtopic: [sound('a')] }] }]);
  await openResources('73');
  vi.spyOn(AbortSignal, 'timeout').mockReturnValueOnce(AbortSignal.abort());
  bench.answers.set(LIST, () => {});
  bench.storage.set('tarvikUsers', JSON.stringify({ id: 'u3' }));
  expect((await openResources('73')).states()).toBe('a notDownloaded');
  vi.stubGlobal('navigator', { onLine: false });
  bench.storage.set('tarvikUsers', JSON.stringify({ id: 'u2' }));
  const again = await openResources('73');
  expect(again.states()).toBe('a notDownloaded');
  expect((await openResources('74')).book.list).toBeUndefined();
});
