import { createWriteStream } from 'node:fs';
import { rm } from 'node:fs/promises';
import { Readable, type Writable } from 'node:stream';
import { pipeline } from 'node:stream/promises';

import type { PageNotices, StreamRequest, StreamResult } from '@velmora/contract';

import { confine } from '../files/confinement.ts';
import { createBookDownloadProgressLogger, logCompletedDownload } from './progressLogger.ts';

export interface DownloadSurroundings {
  /** The folder of all downloads; nothing is saved elsewhere. */
  folder: string;
  userAgent?: string;
  /** The Cookie header that the session sends to the address. */
  cookiesFor: (address: string) => Promise<string>;
  /** Tells the page that asked for the download. */
  tell: (progress: PageNotices['book-download-progress']) => void;
  openFile?: (path: string) => Writable;
}

export class ShortTransferError extends Error {
  constructor(received: number, announced: number) {
    super(`The transfer ended after ${received} of ${announced} bytes.`);
    this.name = 'ShortTransferError';
  }
}

interface RunningDownload {
  id: string | undefined;
  stop: AbortController;
}

const MAX_REDIRECTS = 10;

/** The download that can be aborted: the one that started last. */
let currentBookDownload: RunningDownload | undefined;

/**
 * Streams a book's archive to disk and answers its size and the server's status, whatever that is. After a
 * failure or an abort nothing of the file is left.
 */
export async function streamBookDownload(
  { fileUrl, fileSavePath, book }: StreamRequest,
  surroundings: DownloadSurroundings,
): Promise<StreamResult> {
  const place = await confine(fileSavePath, [surroundings.folder]);
  const { openFile = createWriteStream, tell } = surroundings;
  const download: RunningDownload = { id: book?.id, stop: new AbortController() };
  const { signal } = download.stop;
  currentBookDownload = download;
  try {
    const response = await request(fileUrl, surroundings, signal);
    const total = Number.parseInt(response.headers.get('content-length') ?? '', 10) || 0;
    const log = createBookDownloadProgressLogger();
    let loaded = 0;
    await pipeline(
      Readable.from(response.body ?? []),
      async function* (chunks: AsyncIterable<Uint8Array>) {
        for await (const chunk of chunks) {
          loaded += chunk.length;
          log(loaded, total);
          tell({ book, loaded, total });
          yield chunk;
        }
      },
      openFile(place),
      { signal },
    );
    if (total > 0 && loaded !== total) throw new ShortTransferError(loaded, total);
    logCompletedDownload(loaded);
    return { downloadedSize: loaded, serverStatus: response.status };
  } catch (error) {
    await rm(place, { force: true }).catch(() => {});
    throw signal.aborted ? new Error('download cancelled') : error;
  } finally {
    if (currentBookDownload === download) currentBookDownload = undefined;
  }
}

/** Aborts the running download when it is that of the given book. */
export function abortBookDownload(bookId?: string): void {
  if (currentBookDownload?.id === bookId) currentBookDownload?.stop.abort();
}

/** Redirects are followed here: each address gets the cookies that are meant for it. */
async function request(
  address: string,
  { cookiesFor, userAgent }: DownloadSurroundings,
  signal: AbortSignal,
): Promise<Response> {
  let target = address;
  for (let redirects = 0; redirects <= MAX_REDIRECTS; redirects += 1) {
    // A packed transfer would not have the announced length once it is unpacked.
    const headers = new Headers({ 'accept-encoding': 'identity' });
    const cookies = await cookiesFor(target);
    if (cookies) headers.set('cookie', cookies);
    if (userAgent) headers.set('user-agent', userAgent);
    const response = await fetch(target, { headers, signal, redirect: 'manual' });
    const location = response.headers.get('location');
    if (response.status < 300 || response.status > 399 || !location) return response;
    await response.body?.cancel();
    target = new URL(location, target).href;
  }
  throw new Error(`Too many redirects from ${address}`);
}
