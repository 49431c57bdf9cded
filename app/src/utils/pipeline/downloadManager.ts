/*
 * Takes one user's books from request to disk and lets mobx observers follow their stages.
 * `download` queues a job, `run` hands it to `downloadBook`, and the outcome goes to `keep` or
 * `show`; a kept book then moves on to the extras line. `open` has to come first, as it sets the
 * user id that jobs carry and fills both maps from disk.
 */
import type { BookshelfEntry } from '@velmora/contract';
import { installDownloadLookup } from '@velmora/framework/books';
import { action, makeObservable, observable } from 'mobx';
import PQueue from 'p-queue';

import type { Progress } from '../files/fetchFile.ts';
import { removeInBackground } from './bookFolders.ts';
import type { BookDownload, BookDownloads, StoredBook } from './downloadState.ts';
import { ExtrasLine } from './extrasLine.ts';
import { noteExtras, openStoredBooks, removeBookFiles } from './storedBooks.ts';

interface Job {
  entry: BookshelfEntry;
  userId: string;
  cancellation: AbortController;
}

class DownloadManager implements BookDownloads {
  /**
   * Values are plain objects, so observers learn of a change only when the whole value is set
   * anew.
   */
  private readonly downloads = observable.map<string, BookDownload>({}, { deep: false });
  private readonly stored = observable.map<string, StoredBook>({}, { deep: false });
  /** One book after another: the main process can abort only one transfer. */
  private readonly line = new PQueue({ concurrency: 1 });
  private readonly extras = new ExtrasLine();
  private current: Job | undefined;
  private userId = '';

  constructor() {
    // The type argument names private members, which `keyof` leaves out. `run` changes state after
    // an await, outside any action, so it goes through `show` and `keep`.
    makeObservable<DownloadManager, 'show' | 'keep'>(this, {
      open: action,
      download: action,
      cancel: action,
      remove: action,
      show: action,
      keep: action,
    });
  }

  async open(userId: string): Promise<void> {
    this.line.clear();
    this.current?.cancellation.abort();
    this.downloads.clear();
    this.stored.clear();
    this.userId = userId;
    installDownloadLookup((id) => this.isDownloaded(id));
    // Takes its turn in the line because `openStoredBooks` empties the user's download folder,
    // which must not happen while a transfer is still writing there.
    await this.line.add(async () => {
      await this.extras.cancelAll();
      const { books, unfinished } = await openStoredBooks(userId);
      // Another `open` may have switched users during the read; these books would then land in the
      // wrong user's maps.
      if (this.userId !== userId) return;
      for (const book of books) this.keep(book);
      for (const { entry } of unfinished) this.fetchExtras(entry, true);
    });
  }

  find(id: string): BookDownload | undefined {
    return this.downloads.get(id);
  }

  isDownloaded(id: string): boolean {
    return this.stored.has(id);
  }

  findStored(id: string): StoredBook | undefined {
    return this.stored.get(id);
  }

  download(entry: BookshelfEntry): void {
    const stage = this.find(entry.id)?.stage ?? 'removed';
    if (stage !== 'removed' && stage !== 'failed') return;
    // The shelf's entry may be a live record of its store.
    const copy = JSON.parse(JSON.stringify({ ...entry, userId: this.userId })) as BookshelfEntry;
    const job: Job = { entry: copy, userId: this.userId, cancellation: new AbortController() };
    this.downloads.set(entry.id, { id: entry.id, stage: 'waiting' });
    void this.line.add(() => this.run(job));
  }

  cancel(id: string): void {
    void this.extras.cancel(id);
    const stage = this.find(id)?.stage;
    if (stage === undefined || stage === 'ready') return;
    this.downloads.set(id, { id, stage: 'removed' });
    if (this.current?.entry.id === id) this.current.cancellation.abort();
  }

  async remove(id: string): Promise<void> {
    if (!this.isDownloaded(id)) {
      this.cancel(id);
      return;
    }
    const { userId } = this;
    this.stored.delete(id);
    this.downloads.set(id, { id, stage: 'removed' });
    // Extra material must have stopped being written first, or new files could appear behind the
    // removal.
    const removal = this.extras.cancel(id).then(() => removeBookFiles(userId, id));
    removeInBackground(() => removal);
    await removal;
  }

  private async run(job: Job): Promise<void> {
    const { entry, userId, cancellation } = job;
    const { signal } = cancellation;
    // Cancelling leaves a waiting job in the line, and this check skips it. If the book was
    // requested again meanwhile, two jobs stand there: the first does the work, the second finds
    // 'ready', say, and returns.
    if (this.find(entry.id)?.stage !== 'waiting') return;
    this.current = job;
    this.show(job, { stage: 'downloading' });
    // Most visits of the shelf do without all that brings books here.
    const { downloadBook } = await import('./bookDownload.ts');
    const outcome = await downloadBook(entry, userId, {
      signal,
      onProgress: (progress) => this.showProgress(job, progress),
      onExtraction: () => this.show(job, { stage: 'extracting' }),
    });
    this.current = undefined;
    // A cancelled outcome changes nothing here, as `cancel` has already set 'removed'.
    if ('book' in outcome) {
      this.keep(outcome.book);
      this.fetchExtras(entry);
    } else if (outcome.failure !== 'cancelled') {
      this.show(job, { stage: 'failed', failure: outcome.failure });
    }
  }

  private fetchExtras(entry: BookshelfEntry, isContinued = false): void {
    const { userId } = this;
    this.extras.add(entry, { isContinued, onComplete: () => noteExtras(userId, entry.id) });
  }

  private showProgress(job: Job, { loaded, total }: Progress): void {
    // Rounded down, so 2 of 3 bytes give 66. A missing or zero total gives no percent, and a
    // repeated one is dropped to spare observers.
    const percent = total ? Math.floor((100 * loaded) / total) : undefined;
    if (percent === undefined || percent === this.find(job.entry.id)?.percent) return;
    this.show(job, { stage: 'downloading', percent });
  }

  private show(job: Job, state: Omit<BookDownload, 'id'>): void {
    const { id } = job.entry;
    // Late news of an aborted job would overwrite 'removed', or the 'waiting' of a new request for
    // the same book.
    if (!job.cancellation.signal.aborted) this.downloads.set(id, { id, ...state });
  }

  /**
   * Both maps change in one action, so no observer meets a 'ready' book that `findStored` lacks.
   */
  private keep(book: StoredBook): void {
    const { id } = book.entry;
    this.stored.set(id, book);
    this.downloads.set(id, { id, stage: 'ready' });
  }
}

/** The user's downloads, and the one place that knows which books are on this machine. */
export const downloadManager: BookDownloads = new DownloadManager();
