import type { BookshelfEntry, DownloadFailure, WrappedBook } from '@velmora/contract';
import { CommonUtils, DataFormatter, env, getHost } from '@velmora/framework';

import { constructBookData, generateBookObject, type ParsedBook } from '../epub/index.ts';
import { extractEpub, extractSpdf, handleExtraction } from './bookExtraction.ts';
import {
  type FailedRecord,
  getArchiveAddress,
  getExtractedBookPath,
  getFileSavePath,
  handleError,
} from './bookFolders.ts';
import { downloadBookResources } from './bookResources.ts';
import { DownloadUtils, type Progress } from './DownloadUtils.ts';
import { logoutWendro } from './logoutWendro.ts';

export type ExtractionResult = ParsedBook | WrappedBook;

type Callback<Result> = (error: string | null, result: Result) => void;

/** Whoever follows a book through the pipeline learns here what the notices to the main process don't tell. */
export interface PipelineObserver {
  /** Keeps a transfer from starting, and ends the wait for what comes after the book's own files. */
  signal?: AbortSignal;
  onProgress?: (progress: Progress) => void;
  onResources?: () => void;
  onFailure?: (error: unknown) => void;
}

const ABORTED = /cancelled|aborted|canceled/i;

/** How the user record names the users whose books are kept in the second region. */
const SECOND_REGION_IDENTITY = 'SIN';

/** Brings a book of the shelf to this machine: its archive, its pages and its resources. */
export class BackgroundTaskUtils {
  readonly getFileSavePath = getFileSavePath;
  readonly getExtractedBookPath = getExtractedBookPath;
  readonly handleError = handleError;
  readonly extractEpub = extractEpub;
  readonly extractSpdf = extractSpdf;
  readonly handleExtraction = handleExtraction;
  readonly constructBookData = constructBookData;
  readonly generateBookObject = generateBookObject;
  readonly logoutWendro = logoutWendro;
  private readonly observer: PipelineObserver;

  constructor(observer: PipelineObserver = {}) {
    this.observer = observer;
  }

  /** Calls back with the downloaded archive's record, or calls the handler for errors with a text. */
  readonly startDownload = (
    entry: BookshelfEntry,
    callback: Callback<WrappedBook>,
    errcb?: (message: string) => void,
  ): void => {
    const start = CommonUtils.isZintra() ? this.streamBook : this.fetchBook;
    void start(entry, callback, errcb);
  };

  /** Kestro: unpacks the book and fetches its resources. */
  readonly startExtraction = (payload: WrappedBook, callback: Callback<ExtractionResult>): void => {
    payload.filePath = payload.fileSavePath;
    this.extract(payload).then(
      ({ bookId, result }) => this.getBookResources(bookId, callback, result),
      (error: unknown) => this.failExtraction(payload, callback, error),
    );
  };

  /** Zintra: unpacks the book. */
  readonly startAndHandleExtraction = (payload: WrappedBook, callback: Callback<ExtractionResult>): void => {
    payload.filePath = payload.fileSavePath;
    handleExtraction(payload).then(
      (result) => callback(null, result),
      (error: unknown) => {
        console.error('BackgroundTaskUtils ::: extraction failed', error);
        this.failExtraction(payload, callback, error);
      },
    );
  };

  readonly getBookResources = (
    bookId: string,
    callback: Callback<ExtractionResult>,
    result: ExtractionResult,
  ): void => {
    downloadBookResources(bookId, this.observer)
      .catch((error: unknown) => console.error('The resources of a book were not fetched:', error))
      .finally(() => callback(null, result));
  };

  readonly downloadOnStart = (book: BookshelfEntry): void => {
    if (!CommonUtils.isZintra()) getHost().notify('download-started-from-renderer', { book });
  };

  readonly downloadProgress = (book: BookshelfEntry, progress: Progress): void => {
    const status = progress.total ? (progress.loaded / progress.total) * 100 : 0;
    getHost().notify('download-progress-from-renderer', { book, bookid: book.id, status });
    this.observer.onProgress?.(progress);
  };

  readonly downloadOnEnd = (wrappedBook: WrappedBook): void => {
    if (!CommonUtils.isZintra()) getHost().notify('download-completed-from-renderer', wrappedBook);
  };

  readonly downloadOnError = (failure: FailedRecord & DownloadFailure): void => {
    handleError(failure);
    const { book, isAborted, downloadedSize, serverStatus } = failure;
    getHost().notify('download-failed-from-renderer', { book, isAborted, downloadedSize, serverStatus });
  };

  /** Kestro books are downloaded by the page. */
  private readonly fetchBook = async (
    entry: BookshelfEntry,
    callback: Callback<WrappedBook>,
    errcb?: (message: string) => void,
  ): Promise<void> => {
    const { signal } = this.observer;
    const fail = (record: FailedRecord & Partial<DownloadFailure>, error: unknown) => {
      const { isAborted = false, downloadedSize = 0, serverStatus = null } = record;
      this.observer.onFailure?.(error);
      this.downloadOnError({ ...record, book: entry, isAborted, downloadedSize, serverStatus });
      errcb?.('downlod failed');
    };
    let savePath: string;
    try {
      savePath = await getFileSavePath(entry);
      signal?.throwIfAborted();
    } catch (error) {
      fail({ isAborted: signal?.aborted }, error);
      return;
    }
    DownloadUtils.downloadFile(
      entry,
      getArchiveAddress(entry),
      savePath,
      this.downloadOnStart,
      fail,
      this.downloadOnEnd,
      this.downloadProgress,
      callback,
    );
  };

  /** Zintra books can be larger than a page can hold: the main process streams them to disk. */
  private readonly streamBook = async (
    book: BookshelfEntry,
    callback: Callback<WrappedBook>,
    errcb?: (message: string) => void,
  ): Promise<void> => {
    let record: WrappedBook;
    try {
      const fileSavePath = await getFileSavePath(book);
      this.observer.signal?.throwIfAborted();
      record = { fileSavePath, book };
      this.downloadOnStart(book);
      const request = { fileUrl: getArchiveAddress(book), fileSavePath, book };
      const { downloadedSize, serverStatus } = await getHost().request('book-download-stream', request);
      Object.assign(record, { downloadedSize, serverStatus, filePath: fileSavePath });
    } catch (error) {
      const message = error instanceof Error ? error.message : String(error);
      this.observer.onFailure?.(error);
      this.downloadOnError({ book, isAborted: ABORTED.test(message), downloadedSize: 0, serverStatus: null });
      errcb?.(`download failed: ${message}`);
      return;
    }
    this.downloadOnEnd(record);
    callback(null, record);
  };

  private async extract(payload: WrappedBook): Promise<{ bookId: string; result: ExtractionResult }> {
    const { book } = payload;
    if (book?.book_type?.toLowerCase() === 'epub') {
      const parsedBook = await extractEpub(payload);
      return { bookId: parsedBook.book.payload?.id ?? '', result: parsedBook };
    }
    if (!book) throw new Error('The download record names no book.');
    await extractSpdf(payload);
    const folder = await getExtractedBookPath(book.id, book.userId);
    const labels = isOfSecondRegion() ? env.PAGE_LABEL_SIN_META_URL : env.PAGE_LABEL_META_URL;
    await new Promise<void>((resolve) => {
      DownloadUtils.downloadPageLabels(`${labels}${book.id}.json`, folder, resolve, this.observer.signal);
    });
    return { bookId: book.id, result: payload };
  }

  private failExtraction(payload: WrappedBook, callback: Callback<WrappedBook>, error: unknown): void {
    this.observer.onFailure?.(error);
    getHost().notify('extraction-failed-from-renderer', payload);
    handleError(payload);
    callback('extraction-failed-from-renderer', payload);
  }
}

function isOfSecondRegion(): boolean {
  const user = DataFormatter.getObjectInStorage<{ identityRef?: string }>('tarvikUsers');
  return user?.identityRef === SECOND_REGION_IDENTITY;
}
