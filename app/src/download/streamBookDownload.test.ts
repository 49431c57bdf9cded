import { mkdtemp, readdir, readFile, rm } from 'node:fs/promises';
import { createServer, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Writable } from 'node:stream';

import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { abortBookDownload, type DownloadSurroundings, streamBookDownload } from './streamBookDownload.ts';

const book = { id: '1102' };
let folder: string;
let server: Server;
let fileUrl: string;
let answer: (response: ServerResponse, cookies: string | undefined) => void;
let progress: { loaded: number; total: number }[];
let surroundings: DownloadSurroundings;

beforeEach(async () => {
  vi.spyOn(process.stdout, 'write').mockReturnValue(true);
  folder = await mkdtemp(join(tmpdir(), 'velmora-stream-'));
  server = createServer((request, response) => answer(response, request.headers.cookie));
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  fileUrl = `http://127.0.0.1:${(server.address() as AddressInfo).port}/a.zip`;
  progress = [];
  surroundings = {
    folder,
    cookiesFor: async (address) => (address.endsWith('/a.zip') ? 'key=1' : 'key=2'),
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

test('saves the answer, tells the progress and follows a redirect with the cookies of each address', async () => {
  const cookies: (string | undefined)[] = [];
  answer = (response, sent) => {
    cookies.push(sent);
    if (cookies.length === 1) response.writeHead(302, { location: '/elsewhere' }).end();
    else response.writeHead(404, { 'content-length': 9 }).end('not found');
  };
  expect(await download()).toEqual({ downloadedSize: 9, serverStatus: 404 });
  expect(await readFile(join(folder, 'a.zip'), 'utf8')).toBe('not found');
  expect(progress.at(-1)).toEqual({ loaded: 9, total: 9 });
  expect(cookies).toEqual(['key=1', 'key=2']);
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
