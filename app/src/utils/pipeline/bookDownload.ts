/*
 * Takes a book through transfer, extraction, preparation and storing, and answers with the stored
 * book or a reason for failure. The transfer's record is passed from step to step. A cancel or an
 * error at any step leads to the same clean-up, which runs before the failure is returned.
 */
import type { BookshelfEntry, WrappedBook } from '@velmora/contract';
import { withoutSecrets } from '@velmora/framework/logging';

import type { Progress } from '../files/fetchFile.ts';
import { extractBook } from './bookExtraction.ts';
import { waitForRemovals } from './bookFolders.ts';
import { transferBook } from './bookTransfer.ts';
import { findFailureReason } from './downloadFailure.ts';
import { downloadOnEnd } from './downloadNotices.ts';
import type { DownloadFailureReason, StoredBook } from './downloadState.ts';
import { prepareBook } from './prepareBook.ts';
import { keepStoredBook, removeBookFiles } from './storedBooks.ts';

export interface DownloadSteps {
  signal: AbortSignal;
  onProgress: (progress: Progress) => void;
  /**
   * Called once the archive is here and the download wasn't cancelled meanwhile.
   */
  onExtraction: () => void;
}

export type DownloadOutcome = { book: StoredBook } | { failure: DownloadFailureReason | 'cancelled' };

/** Brings a book to this machine whole, or leaves nothing of it there. */
export async function downloadBook(
  entry: BookshelfEntry,
  userId: string,
  { signal, onProgress, onExtraction }: DownloadSteps,
): Promise<DownloadOutcome> {
  // Declared outside the try so that the failure reason can be found with the record, which is
  // still undefined if the transfer itself failed.
  let record: WrappedBook | undefined;
  try {
    record = await transferBook(entry, { signal, onProgress });
    downloadOnEnd(record);
    // The later steps don't receive the signal, so a cancel during them is noticed only at these
    // checks.
    signal.throwIfAborted();
    onExtraction();
    const result = await extractBook(record);
    // Preparation comes after extraction, which writes the content path into the record.
    const book = { entry, result, asset: await prepareBook(record) };
    signal.throwIfAborted();
    await keepStoredBook(userId, book);
    // A cancel that came while the book was being stored still leads to the clean-up.
    signal.throwIfAborted();
    return { book };
  } catch (error) {
    // The signal is asked first, since a cancel can surface as an error of any step.
    const failure = signal.aborted ? 'cancelled' : await findFailureReason(error, record);
    if (failure !== 'cancelled') console.error('A book was not downloaded:', withoutSecrets(error));
    // A failed extraction may still be removing files in the background; that ends before the rest
    // is removed.
    await waitForRemovals();
    await removeBookFiles(userId, entry.id).catch((leftover: unknown) => {
      console.error('The files of a download were not removed:', leftover);
    });
    return { failure };
  }
}
