import type { BookshelfEntry, WrappedBook } from '@velmora/contract';

import type { AssetRecord } from '../assets/index.ts';
import type { ParsedBook } from '../epub/index.ts';

/** A removed book was on disk, or on its way there, and can be downloaded again. */
export type DownloadStage = 'waiting' | 'downloading' | 'extracting' | 'ready' | 'failed' | 'removed';

export type DownloadFailureReason = 'connection' | 'unavailable' | 'storage' | 'damaged';

/** Where one book of the shelf stands. */
export interface BookDownload {
  /** The shelf entry's `id`. */
  readonly id: string;
  readonly stage: DownloadStage;
  /** 0 to 100 while downloading; absent as long as the size is unknown. */
  readonly percent?: number;
  readonly failure?: DownloadFailureReason;
}

/** A book that is on disk whole: its shelf entry, and what the extraction yielded for the reader. */
export interface StoredBook {
  readonly entry: BookshelfEntry;
  readonly result: WrappedBook | ParsedBook;
  /** The book's order, so that opening it parses nothing; absent in page-image books and in older records. */
  readonly asset?: AssetRecord;
}

/** The user's downloads as the screens see them; what `find` and `isDownloaded` answer is observable. */
export interface BookDownloads {
  /** Finds the books that this user has on disk, and clears away what a run that was cut short left. */
  open(userId: string): Promise<void>;
  find(id: string): BookDownload | undefined;
  isDownloaded(id: string): boolean;
  /** Puts the book at the end of the line; one that is on its way or on disk already stays as it is. */
  download(entry: BookshelfEntry): void;
  cancel(id: string): void;
  /** Removes the book from this machine. */
  remove(id: string): Promise<void>;
  /** What the reader's book details are built from. */
  findStored(id: string): StoredBook | undefined;
}
