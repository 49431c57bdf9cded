import { createWriteStream } from 'node:fs';
import { rm } from 'node:fs/promises';
import { get as getByHttp, type IncomingMessage } from 'node:http';
import { get as getByHttps } from 'node:https';
import type { Writable } from 'node:stream';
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
  /** Tells that the page has gone: nobody would unpack the archive, and the next request writes it anew. */
  gone?: AbortSignal;
  openFile?: (path: string) => Writable;
}

export class BrokenTransferError extends Error {
  constructor(received: number, cause?: unknown) {
    super(`The connection was lost after ${received} bytes.`, { cause });
    this.name = 'BrokenTransferError';
  }
}

interface RunningDownload {
  id: string | undefined;
  stop: AbortController;
}

const MAX_REDIRECTS = 10;
/** A connection that is silent for so long, in milliseconds, is taken for lost. */
const MAX_SILENCE = 60_000;
/** What may wait on each side, so that the network goes on while the disk writes, and the other way round. */
const BUFFER = 4 * 1024 * 1024;

const openForWriting = (path: string) => createWriteStream(path, { highWaterMark: BUFFER });

/** The download that can be aborted: the one that started last. */
let currentBookDownload: RunningDownload | undefined;

/**
 * Streams a book's archive to disk and answers its size and the server's status, whatever that is. After a
 * failure or an abort nothing of the file is left.
 */
export async function streamBookDownload(
  wanted: StreamRequest,
  surroundings: DownloadSurroundings,
): Promise<StreamResult> {
  const download: RunningDownload = { id: wanted.book?.id, stop: new AbortController() };
  currentBookDownload = download;
  const { folder, gone } = surroundings;
  const signal = AbortSignal.any([download.stop.signal, ...(gone ? [gone] : [])]);
  try {
    return await save(wanted, await confine(wanted.fileSavePath, [folder]), surroundings, signal);
  } finally {
    if (currentBookDownload === download) currentBookDownload = undefined;
  }
}

/** Aborts the running download when it is that of the given book. */
export function abortBookDownload(bookId?: string): void {
  if (currentBookDownload?.id === bookId) currentBookDownload?.stop.abort();
}

async function save(
  { fileUrl, book }: StreamRequest,
  place: string,
  surroundings: DownloadSurroundings,
  signal: AbortSignal,
): Promise<StreamResult> {
  const { openFile = openForWriting, tell } = surroundings;
  let loaded = 0;
  try {
    const response = await request(fileUrl, surroundings, signal);
    const total = Number.parseInt(response.headers['content-length'] ?? '', 10) || 0;
    const log = createBookDownloadProgressLogger();
    response.on('data', (chunk: Buffer) => {
      loaded += chunk.length;
      log(loaded, total);
      tell({ book, loaded, total });
    });
    await pipeline(response, openFile(place), { signal });
    if (total > 0 && loaded !== total) throw new BrokenTransferError(loaded);
    logCompletedDownload(loaded);
    return { downloadedSize: loaded, serverStatus: response.statusCode ?? 0 };
  } catch (error) {
    await rm(place, { force: true }).catch(() => {});
    if (signal.aborted) throw new Error('download cancelled');
    // The platform words a lost connection as "aborted", which callers take for the user's doing.
    throw (error as NodeJS.ErrnoException).code === 'ECONNRESET'
      ? new BrokenTransferError(loaded, error)
      : error;
  }
}

/** Redirects are followed here: each address gets the cookies that are meant for it. */
async function request(
  address: string,
  { cookiesFor, userAgent }: DownloadSurroundings,
  signal: AbortSignal,
): Promise<IncomingMessage> {
  let target = address;
  for (let redirects = 0; redirects <= MAX_REDIRECTS; redirects += 1) {
    const cookie = await cookiesFor(target);
    const headers = { ...(cookie && { cookie }), ...(userAgent && { 'user-agent': userAgent }) };
    const response = await get(target, headers, signal);
    const { statusCode = 0, headers: answered } = response;
    if (statusCode < 300 || statusCode > 399 || !answered.location) return response;
    response.resume();
    target = new URL(answered.location, target).href;
  }
  throw new Error(`Too many redirects from ${address}`);
}

function get(
  address: string,
  headers: Record<string, string>,
  signal: AbortSignal,
): Promise<IncomingMessage> {
  const send = address.startsWith('https:') ? getByHttps : getByHttp;
  const options = { headers, signal, timeout: MAX_SILENCE, highWaterMark: BUFFER, agent: false };
  return new Promise((resolve, reject) => {
    const sent = send(address, options, resolve);
    sent.on('error', reject);
    sent.on('timeout', () => sent.destroy(new Error('The connection has gone silent.')));
  });
}
