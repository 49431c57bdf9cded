import { createWriteStream } from 'node:fs';
import { rm } from 'node:fs/promises';
import type { Writable } from 'node:stream';
import { pipeline } from 'node:stream/promises';

import type { PageNotices, StreamRequest, StreamResult } from '@velmora/contract';

import { confine } from '../files/confinement.ts';
import type { Ask } from '../shell/index.ts';
import { createBookDownloadProgressLogger, logCompletedDownload } from './progressLogger.ts';

export interface DownloadSurroundings {
  /** The folder of all downloads; nothing is saved elsewhere. */
  folder: string;
  /** The session's way to the network. */
  ask: Ask;
  /** Tells the page that asked for the download. */
  tell: (progress: PageNotices['book-download-progress']) => void;
  /** Tells that the page has gone: nobody would unpack the archive, and the next request writes it anew. */
  gone?: AbortSignal;
  openFile?: (path: string) => Writable;
}

class BrokenTransferError extends Error {
  constructor(received: number, cause?: unknown) {
    super(`The connection was lost after ${received} bytes.`, { cause });
    this.name = 'BrokenTransferError';
  }
}

interface RunningDownload {
  id: string | undefined;
  stop: AbortController;
}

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
  const { ask, openFile = openForWriting, tell } = surroundings;
  let loaded = 0;
  let file: Writable | undefined;
  try {
    const { status, headers, body } = await ask(fileUrl, { signal });
    const total = Number.parseInt(headers['content-length'] ?? '', 10) || 0;
    const log = createBookDownloadProgressLogger();
    body.on('data', (chunk: Buffer) => {
      loaded += chunk.length;
      log(loaded, total);
      tell({ book, loaded, total });
    });
    file = openFile(place);
    await pipeline(body, file, { signal });
    if (total > 0 && loaded !== total) throw new BrokenTransferError(loaded);
    logCompletedDownload(loaded);
    return { downloadedSize: loaded, serverStatus: status };
  } catch (error) {
    // One that is still being opened would come back.
    if (file && !file.closed) await new Promise((resolve) => file!.once('close', resolve));
    await rm(place, { force: true }).catch(() => {});
    if (signal.aborted) throw new Error('download cancelled');
    // The platform words a lost connection as "aborted", which callers take for the user's doing.
    throw (error as NodeJS.ErrnoException).code === 'ECONNRESET'
      ? new BrokenTransferError(loaded, error)
      : error;
  }
}
