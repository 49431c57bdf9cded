import type { BookshelfEntry, DownloadFailure, WrappedBook } from '@velmora/contract';
import { getMainProcess } from '@velmora/framework/connection';
import { isZintra } from '@velmora/framework/environment';

import type { Progress } from '../files/fetchFile.ts';
import { type FailedRecord, handleError } from './bookFolders.ts';

// What the main process is told of a book's way here. Of Zintra books it brings the archive itself.

export function downloadOnStart(book: BookshelfEntry): void {
  if (!isZintra()) getMainProcess().notify('download-started-from-renderer', { book });
}

export function downloadProgress(book: BookshelfEntry, { loaded, total }: Progress): void {
  const status = total ? (loaded / total) * 100 : 0;
  getMainProcess().notify('download-progress-from-renderer', { book, bookid: book.id, status });
}

export function downloadOnEnd(wrappedBook: WrappedBook): void {
  if (!isZintra()) getMainProcess().notify('download-completed-from-renderer', wrappedBook);
}

/** Tells that a download has failed, and removes the files that its record names. */
export function downloadOnError(failure: FailedRecord & DownloadFailure): void {
  handleError(failure);
  const { book, isAborted, downloadedSize, serverStatus } = failure;
  getMainProcess().notify('download-failed-from-renderer', { book, isAborted, downloadedSize, serverStatus });
}
