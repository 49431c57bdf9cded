/*
 * Brings a book's archive to disk in one of two ways and reports failure in one form.
 * `transferBook` finds the save path, then either has the main process stream the archive or lets
 * the page fetch it whole and store it. Both ways fail with a `TransferError`, which
 * `transferBook` announces once and throws on. The two share no state: `currentRequest` belongs to
 * the page's way alone.
 */
import type { BookshelfEntry, DownloadFailure, WrappedBook } from '@velmora/contract';
import { getMainProcess } from '@velmora/framework/connection';
import { isZintra } from '@velmora/framework/environment';
import { withoutSecrets } from '@velmora/framework/logging';
import { isAxiosError } from 'axios';

import { fetchFile, type Progress, storeFile } from '../files/fetchFile.ts';
import { type FailedRecord, getArchiveAddress, getFileSavePath } from './bookFolders.ts';
import { downloadOnError, downloadOnStart, downloadProgress } from './downloadNotices.ts';

export interface TransferOptions {
  signal?: AbortSignal | undefined;
  onProgress?: (progress: Progress) => void;
}

/** An archive that did not come here. */
export class TransferError extends Error {
  /** What is told of the failure; an archive that came but could not be stored is named, too. */
  readonly record: DownloadFailure & Pick<FailedRecord, 'fileSavePath'>;
  /** How large the server said the archive is. */
  readonly size: number | undefined;

  /**
   * The cause's message becomes this error's own, and the cause itself stays at hand because
   * `findFailureReason` judges by its class and wording.
   */
  constructor(record: TransferError['record'], cause: unknown, size?: number) {
    super(cause instanceof Error ? cause.message : String(cause), { cause });
    this.name = 'TransferError';
    this.record = record;
    this.size = size;
  }
}

/** The main process words an abort in one of these ways. */
const ABORTED = /cancelled|aborted|canceled/i;

/** The archive that the page is downloading; of several the one that started last. */
let currentRequest: AbortController | undefined;

/**
 * Reaches only an archive that the page fetches; a streamed one ends through the signal in its
 * options.
 */
export function cancelArchive(): void {
  currentRequest?.abort();
}

/** Brings a book's archive to this machine; fails with a `TransferError`. */
export async function transferBook(
  book: BookshelfEntry,
  options: TransferOptions = {},
): Promise<WrappedBook> {
  const { signal, onProgress } = options;
  try {
    const savePath = await getFileSavePath(book);
    // The book may have been cancelled while the path was looked up; this stops it before any
    // start notice or request.
    signal?.throwIfAborted();
    // Zintra books can be larger than a page can hold: the main process streams them to disk.
    if (isZintra()) return await streamArchive(book, savePath, options);
    downloadOnStart(book);
    return await fetchArchive(book, getArchiveAddress(book), savePath, {
      signal,
      onProgress: (progress) => {
        downloadProgress(book, progress);
        onProgress?.(progress);
      },
    });
  } catch (error) {
    // Errors from before the transfer, such as a save path that was not found, get the same form
    // here, with nothing downloaded and no status.
    const failure =
      error instanceof TransferError
        ? error
        : new TransferError(
            { book, isAborted: signal?.aborted === true, downloadedSize: 0, serverStatus: null },
            error,
          );
    downloadOnError(failure.record);
    throw failure;
  }
}

/** Downloads an archive in the page. */
export async function fetchArchive(
  book: BookshelfEntry,
  address: string,
  fileSavePath: string,
  { signal: given, onProgress }: TransferOptions,
): Promise<WrappedBook> {
  const request = new AbortController();
  currentRequest = request;
  // Either `cancelArchive` or the caller's signal ends the request.
  const signal = AbortSignal.any([request.signal, ...(given ? [given] : [])]);
  let downloadedSize = 0;
  let size: number | undefined;
  // An older file at this path goes first; when that fails it is only logged, and the download
  // goes on.
  await getMainProcess()
    .files.remove(fileSavePath)
    .catch((error: unknown) => console.error('error: FileDownload ', error));
  try {
    const { status, content } = await fetchFile(address, {
      signal,
      withCredentials: true,
      onProgress: (progress) => {
        // Without a total there is no share to show, so size and progress stay as they were.
        if (!progress.total) return;
        downloadedSize = progress.loaded;
        size = progress.total;
        onProgress?.(progress);
      },
    });
    const record = { book, fileSavePath, downloadedSize, serverStatus: status };
    // Thrown as a `TransferError` so that the outer catch passes it on unchanged, with the save
    // path and the server's status kept.
    await storeFile(fileSavePath, content).catch((error: unknown) => {
      throw new TransferError({ ...record, isAborted: false }, error);
    });
    return record;
  } catch (error) {
    if (error instanceof TransferError) throw error;
    const isAborted = signal.aborted;
    console.error('error: FileDownload ', withoutSecrets(error));
    console.error('error: isAborted ', isAborted);
    const serverStatus = (isAxiosError(error) && error.response?.status) || 0;
    throw new TransferError({ book, isAborted, downloadedSize, serverStatus }, error, size);
  } finally {
    // A later download may have taken the place by now, and its controller must stay reachable for
    // `cancelArchive`.
    if (currentRequest === request) currentRequest = undefined;
  }
}

async function streamArchive(
  book: BookshelfEntry,
  fileSavePath: string,
  { signal, onProgress }: TransferOptions,
): Promise<WrappedBook> {
  const host = getMainProcess();
  // Progress of all streamed books comes over this one channel, so it is sorted by id.
  const stopListening = host.on('book-download-progress', ({ book: { id }, ...progress }) => {
    if (id === book.id) onProgress?.(progress);
  });
  const abort = () =>
    void host
      .request('book-download-abort', book.id)
      .catch((error: unknown) => console.error('The download was not aborted:', error));
  // A signal that was aborted earlier fires no event; `transferBook` checks for that just before,
  // with no wait in between.
  signal?.addEventListener('abort', abort);
  try {
    const request = { fileUrl: getArchiveAddress(book), fileSavePath, book };
    const { downloadedSize, serverStatus } = await host.request('book-download-stream', request);
    return { book, fileSavePath, filePath: fileSavePath, downloadedSize, serverStatus };
  } catch (error) {
    // The abort comes back as a failed request, told from other failures by its wording alone.
    const isAborted = ABORTED.test(error instanceof Error ? error.message : String(error));
    throw new TransferError({ book, isAborted, downloadedSize: 0, serverStatus: null }, error);
  } finally {
    stopListening();
    signal?.removeEventListener('abort', abort);
  }
}
