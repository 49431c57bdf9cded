import type { BookshelfEntry, WrappedBook } from '@velmora/contract';
import { isZintra } from '@velmora/framework/environment';
import { withoutSecrets } from '@velmora/framework/logging';

import { constructBookData, generateBookObject } from '../epub/index.ts';
import { fetchBookResources } from '../resources/index.ts';
import {
  type ExtractionResult,
  extractBook,
  extractEpub,
  extractSpdf,
  handleExtraction,
  isEpub,
  unzipStream,
} from './bookExtraction.ts';
import { fetchPageLabels } from './bookExtras.ts';
import { getExtractedBookPath, getFileSavePath, handleError } from './bookFolders.ts';
import { type TransferError, transferBook } from './bookTransfer.ts';
import { downloadOnEnd, downloadOnError, downloadOnStart, downloadProgress } from './downloadNotices.ts';
import { logoutWendro } from './logoutWendro.ts';

type Callback<Result> = (error: string | null, result: Result) => void;

/** The steps that bring a book of the shelf to this machine, for callers that are told by functions of their own. */
export class BackgroundTaskUtils {
  readonly getFileSavePath = getFileSavePath;
  readonly getExtractedBookPath = getExtractedBookPath;
  readonly handleError = handleError;
  readonly extractEpub = extractEpub;
  readonly extractSpdf = extractSpdf;
  readonly handleExtraction = handleExtraction;
  readonly constructBookData = constructBookData;
  readonly generateBookObject = generateBookObject;
  readonly unzipStream = unzipStream;
  readonly downloadOnStart = downloadOnStart;
  readonly downloadProgress = downloadProgress;
  readonly downloadOnEnd = downloadOnEnd;
  readonly downloadOnError = downloadOnError;
  readonly logoutWendro = logoutWendro;

  /** Calls back with the downloaded archive's record, or calls the handler for errors with a text. */
  readonly startDownload = (
    entry: BookshelfEntry,
    callback: Callback<WrappedBook>,
    errcb?: (message: string) => void,
  ): void => {
    transferBook(entry).then(
      (record) => {
        callback(null, record);
        downloadOnEnd(record);
      },
      ({ message }: TransferError) => errcb?.(isZintra() ? `download failed: ${message}` : 'downlod failed'),
    );
  };

  /** Kestro: unpacks the book, then fetches what comes with it before it calls back. */
  readonly startExtraction = (payload: WrappedBook, callback: Callback<ExtractionResult>): void => {
    extractBook(payload).then(
      async (result) => {
        const { book } = payload;
        if (!isEpub(book)) await fetchPageLabels(book).catch(reportMissing);
        this.getBookResources(book.id, callback, result);
      },
      () => callback('extraction-failed-from-renderer', payload),
    );
  };

  /** Zintra: unpacks the book. */
  readonly startAndHandleExtraction = (payload: WrappedBook, callback: Callback<ExtractionResult>): void => {
    extractBook(payload).then(
      (result) => callback(null, result),
      () => callback('extraction-failed-from-renderer', payload),
    );
  };

  readonly getBookResources = (
    bookId: string,
    callback: Callback<ExtractionResult>,
    result: ExtractionResult,
  ): void => {
    fetchBookResources(bookId)
      .catch(reportMissing)
      .finally(() => callback(null, result));
  };
}

/** The book is complete without its extra material. */
function reportMissing(error: unknown): void {
  console.error('What comes with a book was not fetched:', withoutSecrets(error));
}
