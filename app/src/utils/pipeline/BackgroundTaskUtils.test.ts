/*
 * Runs a download and then an extraction through the callback methods against a test bench, and
 * checks outcomes, files and notices. The two steps are chained: the record that the download
 * calls back with is handed to the extraction. Answers must be set on the bench before the step
 * that asks for them.
 */
import type { WrappedBook } from '@velmora/contract';
import { afterEach, beforeEach, expect, test } from 'vitest';

import {
  packTexts,
  type PipelineBench,
  startPipelineBench,
} from '../../../../tests/support/pipelineBench.ts';
import { BackgroundTaskUtils } from './BackgroundTaskUtils.ts';
import { DownloadUtils } from './DownloadUtils.ts';

let bench: PipelineBench;
const tasks = new BackgroundTaskUtils();

beforeEach(async () => {
  bench = await startPipelineBench('kestro');
});
afterEach(() => bench.close());

/**
 * Cuts the suffix, so 'extraction-failed-from-renderer' is listed as 'extraction-failed'.
 */
const noticeNames = () => bench.host.notices.map(({ name }) => name.replace('-from-renderer', ''));

/** What the download, or else the extraction, calls back with. */
async function run(path: string): Promise<unknown[]> {
  const entry = { id: '7', userId: 'u1', downloadUrl: bench.origin + path };
  // Both ways out settle one promise: a record after success, a text after failure. The type of
  // the value then tells which it was.
  const record = await new Promise<WrappedBook | string>((resolve) => {
    tasks.startDownload(entry, (_error, downloaded) => resolve(downloaded), resolve);
  });
  if (typeof record === 'string') return [record];
  return new Promise((resolve) => {
    // The last notice is read at the moment of the callback, which shows what had been announced
    // by then.
    tasks.startExtraction(record, (...outcome) => resolve([...outcome, noticeNames().at(-1)]));
  });
}

test('calls back when the book has come with its labels and resources, and with a text after a failure', async () => {
  bench.answers.set('/a.zip', await packTexts({ 'pages/page0.json': '{}' }));
  bench.answers.set('/damaged.zip', Buffer.from('no archive'));
  bench.answers.set('/labels/7.json', { 1: 'i' });
  bench.answers.set('/a.mp3', Buffer.from('sound'));
  bench.answers.set('/dravel/api/contenttoc/v1/assets/hotspot', [
    { resources: [{ subtopic: [{ isDownloadable: true, url: `${bench.origin}/a.mp3` }] }] },
  ]);
  const payload = { book: { id: '7' }, serverStatus: 200 };
  expect(await run('/a.zip')).toMatchObject([null, payload, 'resource-download-completed']);
  // The archive a.zip isn't listed, since extraction removes it once it is unpacked.
  expect(await bench.listFiles()).toEqual([
    'books/u1/7_book/pagelabels',
    'books/u1/7_book/pages/page0.json',
    'resources/u1/7/a.mp3',
  ]);
  expect(await run('/damaged.zip')).toMatchObject([
    'extraction-failed-from-renderer',
    payload,
    'extraction-failed',
  ]);
  // No answer is set for this address, so the download fails and extraction never starts.
  expect(await run('/gone.zip')).toEqual(['downlod failed']);
});

test('a download that the user cancels is told as such', async () => {
  // It never answers.
  bench.answers.set('/a.zip', () => DownloadUtils.cancelDownload());
  // The text is the same as for other failures; only isAborted in the notice tells the cancelling.
  expect(await run('/a.zip')).toEqual(['downlod failed']);
  expect(bench.host.notices.at(-1)).toMatchObject({
    name: 'download-failed-from-renderer',
    payload: { book: { id: '7' }, isAborted: true, downloadedSize: 0, serverStatus: 0 },
  });
});
