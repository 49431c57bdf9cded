import { mkdtemp, readdir, readFile, rm, writeFile } from 'node:fs/promises';
import { createServer, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Writable } from 'node:stream';
import { setTimeout as pause } from 'node:timers/promises';

import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { askDirectly } from '../../../tests/support/askDirectly.ts';
import { abortBookDownload, type DownloadSurroundings, streamBookDownload } from './streamBookDownload.ts';

const book = { id: '1102' };
let folder: string;
let server: Server;
let fileUrl: string;
let answer: (response: ServerResponse) => void;
let progress: { loaded: number; total: number }[];
let surroundings: DownloadSurroundings;

beforeEach(async () => {
  vi.spyOn(process.stdout, 'write').mockReturnValue(true);
  folder = await mkdtemp(join(tmpdir(), 'velmora-stream-'));
  server = createServer((_request, response) => answer(response));
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  fileUrl = `http://127.0.0.1:${(server.address() as AddressInfo).port}/a.zip`;
  progress = [];
  surroundings = {
    folder,
    ask: askDirectly,
    tell: ({ loaded, total }) => void progress.push({ loaded, total }),
  };
});

afterEach(async () => {
  vi.restoreAllMocks();
  server.closeAllConnections();
  server.close();
  await rm(folder, { recursive: true });
});

const download = (given: Partial<DownloadSurroundings> = {}, fileSavePath = join(folder, 'a.zip')) =>
  streamBookDownload({ fileUrl, fileSavePath, book }, { ...surroundings, ...given });

test('saves the answer, whatever its status, and tells the progress', async () => {
  answer = (response) => response.writeHead(404, { 'content-length': 9 }).end('not found');
  expect(await download()).toEqual({ downloadedSize: 9, serverStatus: 404 });
  expect(await readFile(join(folder, 'a.zip'), 'utf8')).toBe('not found');
  expect(progress.at(-1)).toEqual({ loaded: 9, total: 9 });
});

test.each([
  {
    name: 'a transfer that ends early',
    answer: (response: ServerResponse) => {
      response.writeHead(200, { 'content-length': 10_000 });
      response.write('only this', () => response.destroy());
    },
    given: {},
    message: /^The connection was lost after 9 bytes\.$/,
  },
  {
    name: 'a disk that is full',
    answer: (response: ServerResponse) => response.end('content'),
    given: {
      openFile: () =>
        new Writable({ write: (_chunk, _encoding, done) => done(new Error('ENOSPC: no space left')) }),
    },
    message: /ENOSPC/,
  },
])('fails and leaves nothing after $name', async (failure) => {
  answer = failure.answer;
  await expect(download(failure.given)).rejects.toThrow(failure.message);
  expect(await readdir(folder)).toEqual([]);
});

test('leaves no file that is still being opened when the transfer ends', async () => {
  answer = (response) => {
    response.writeHead(200, { 'content-length': 10_000 });
    response.write('only this', () => response.destroy());
  };
  let opening = Promise.resolve();
  const openFile = (path: string) =>
    new Writable({
      construct: (done) => {
        opening = pause(100)
          .then(() => writeFile(path, ''))
          .then(() => done());
      },
      write: (_chunk, _encoding, done) => done(),
    });
  await expect(download({ openFile })).rejects.toThrow('The connection was lost');
  await opening;
  expect(await readdir(folder)).toEqual([]);
});

test('aborts only the download of the given book', async () => {
  answer = (response) => {
    response.writeHead(200, { 'content-length': 10_000 });
    response.write('begun');
  };
  const running = download({
    tell: () => {
      abortBookDownload('7');
      abortBookDownload();
      queueMicrotask(() => abortBookDownload('1102'));
    },
  });
  await expect(running).rejects.toThrow('download cancelled');
  expect(await readdir(folder)).toEqual([]);
});

test('saves nothing outside the folder of downloads', async () => {
  await expect(download({}, join(folder, '../escaped.zip'))).rejects.toThrow('outside');
});
