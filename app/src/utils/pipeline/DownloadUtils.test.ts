/*
 * Checks the order in which a download calls its hooks, when it gives up on a lost or silent
 * connection, and that page labels are stored before the callback. A helper starts the download
 * and gathers the hook names until the end or failure hook settles it. The waiting periods are
 * passed with fake intervals, while the requests to the bench run in real time.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { type PipelineBench, startPipelineBench } from '../../../../tests/support/pipelineBench.ts';
import { DownloadUtils } from './DownloadUtils.ts';

let bench: PipelineBench;

beforeEach(async () => {
  bench = await startPipelineBench('kestro');
});
afterEach(async () => {
  vi.useRealTimers();
  await bench.close();
});

async function download(): Promise<{ calls: string[]; record: unknown }> {
  const folder = String(await bench.host.request('getGlobal', 'USER_DATA_DOWNLOAD_PATH'));
  const calls: string[] = [];
  return new Promise((resolve) => {
    DownloadUtils.downloadFile(
      { id: '7' },
      `${bench.origin}/a.zip`,
      `${folder}/a.zip`,
      () => calls.push('start'),
      (record) => resolve({ calls: [...calls, 'failure'], record }),
      (record) => resolve({ calls: [...calls, 'end'], record }),
      () => {
        // The number of progress reports can vary, so a run of them is listed once.
        if (calls.at(-1) !== 'progress') calls.push('progress');
      },
      () => calls.push('complete'),
    );
  });
}

test('completes before it reports the end', async () => {
  bench.answers.set('/a.zip', (response) => {
    response.writeHead(200, { 'content-length': 7 }).end('archive');
  });
  const { calls, record } = await download();
  expect(calls).toEqual(['start', 'progress', 'complete', 'end']);
  expect(record).toMatchObject({ serverStatus: 200, downloadedSize: 7, book: { id: '7' } });
});

test.each([
  { name: 'the machine goes offline', onLine: false, patience: 10_000 },
  { name: 'the connection goes silent', onLine: true, patience: 60_000 },
])('gives up when $name, which is no cancelling by the user', async ({ onLine, patience }) => {
  // Resolves when the request arrives, and sends no answer, so the download hangs.
  const asked = new Promise<void>((resolve) => bench.answers.set('/a.zip', () => resolve()));
  // Only intervals are faked, before the download can start its own. setTimeout stays real because
  // the race below needs it.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const outcome = download();
  // The request must be under way before time is moved on.
  await asked;
  vi.stubGlobal('navigator', { onLine });
  // Stops one millisecond short of the limit: 9,999 of 10,000 when offline, 59,999 of 60,000 when
  // silent.
  vi.advanceTimersByTime(patience - 1);
  // Gives a download that ended too soon 20 real milliseconds to show it.
  const early = await Promise.race([
    outcome,
    new Promise((resolve) => setTimeout(resolve, 20, 'still waiting')),
  ]);
  expect(early).toBe('still waiting');
  vi.advanceTimersByTime(1);
  // isAborted stays false, which sets giving up apart from cancelling.
  expect(await outcome).toEqual({
    calls: ['start', 'failure'],
    record: { book: { id: '7' }, isAborted: false, serverStatus: 0, downloadedSize: 0 },
  });
});

test('has the page labels on disk before it calls back', async () => {
  bench.answers.set('/labels/7.json', { 1: 'i' });
  const folder = String(await bench.host.request('getGlobal', 'USER_DATA_EXTRACTED_PATH'));
  await new Promise<void>((resolve) => {
    DownloadUtils.downloadPageLabels(`${bench.origin}/labels/7.json`, folder, resolve);
  });
  // Read straight after the callback, so a callback before the write had finished would fail here.
  expect(await bench.host.files.readText(`${folder}/pagelabels`)).toBe('{"1":"i"}');
});
