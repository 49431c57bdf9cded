import type { BookshelfEntry, WrappedBook } from '@velmora/contract';
import { CommonUtils, getHost, installDownloadLookup, withoutSecrets } from '@velmora/framework';
import { observable } from 'mobx';
import PQueue from 'p-queue';

import { BackgroundTaskUtils, type ExtractionResult } from './BackgroundTaskUtils.ts';
import { removeInBackground, waitForRemovals } from './bookFolders.ts';
import { findFailureReason } from './downloadFailure.ts';
import type { BookDownload, BookDownloads, StoredBook } from './downloadState.ts';
import { DownloadUtils, type Progress } from './DownloadUtils.ts';
import { keepStoredBook, openStoredBooks, removeBookFiles } from './storedBooks.ts';

interface Job {
  entry: BookshelfEntry;
  userId: string;
  cancellation: AbortController;
  record?: WrappedBook;
  cause?: unknown;
}

class DownloadManager implements BookDownloads {
  private readonly downloads = observable.map<string, BookDownload>({}, { deep: false });
  private readonly stored = observable.map<string, StoredBook>({}, { deep: false });
  /** One book after another: the main process can abort only one transfer. */
  private readonly line = new PQueue({ concurrency: 1 });
  private current: Job | undefined;
  private userId = '';

  async open(userId: string): Promise<void> {
    this.line.clear();
    if (this.current) this.cancel(this.current.entry.id);
    this.downloads.clear();
    this.stored.clear();
    this.userId = userId;
    installDownloadLookup((id) => this.isDownloaded(id));
    await this.line.add(async () => {
      for (const book of await openStoredBooks(userId)) {
        if (this.userId === userId) this.keep(book);
      }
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
    const stage = this.find(id)?.stage;
    if (stage === undefined || stage === 'ready') return;
    this.downloads.set(id, { id, stage: 'removed' });
    if (this.current?.entry.id !== id) return;
    this.current.cancellation.abort();
    if (stage !== 'resources') {
      this.abortTransfer(id);
      return;
    }
    DownloadUtils.downloadCancel();
    DownloadUtils.refreshDownloadCancel();
  }

  async remove(id: string): Promise<void> {
    if (!this.isDownloaded(id)) {
      this.cancel(id);
      return;
    }
    const { userId } = this;
    this.stored.delete(id);
    this.downloads.set(id, { id, stage: 'removed' });
    const removal = removeBookFiles(userId, id);
    removeInBackground(() => removal);
    await removal;
  }

  private async run(job: Job): Promise<void> {
    const { entry, userId } = job;
    const { signal } = job.cancellation;
    if (this.find(entry.id)?.stage !== 'waiting') return;
    this.current = job;
    const stopListening = getHost().on('book-download-progress', ({ book, ...progress }) => {
      if (book.id === entry.id) this.showProgress(job, progress);
    });
    try {
      const book: StoredBook = { entry, result: await this.fetchAndUnpack(job) };
      await keepStoredBook(userId, book);
      signal.throwIfAborted();
      this.keep(book);
    } catch (error) {
      const { record, cause = error } = job;
      if (!signal.aborted) console.error('A book was not downloaded:', withoutSecrets(cause));
      const facts = { cause, hasArchive: record !== undefined, serverStatus: record?.serverStatus };
      this.show(job, { stage: 'failed', failure: findFailureReason(facts) });
      await waitForRemovals();
      await removeBookFiles(userId, entry.id).catch((failure: unknown) => {
        console.error('The files of a download were not removed:', failure);
      });
    } finally {
      stopListening();
      this.current = undefined;
    }
  }

  private async fetchAndUnpack(job: Job): Promise<ExtractionResult> {
    const { signal } = job.cancellation;
    const pipeline = new BackgroundTaskUtils({
      signal,
      onProgress: (progress) => this.showProgress(job, progress),
      onResources: () => this.show(job, { stage: 'resources' }),
      onFailure: (error) => (job.cause = error),
    });
    this.show(job, { stage: 'downloading' });
    const record = await new Promise<WrappedBook>((resolve, reject) => {
      const fail = (message: string) => reject(new Error(message));
      pipeline.startDownload(job.entry, (_error, downloaded) => resolve(downloaded), fail);
    });
    job.record = record;
    signal.throwIfAborted();
    this.show(job, { stage: 'extracting' });
    const extract = CommonUtils.isZintra() ? pipeline.startAndHandleExtraction : pipeline.startExtraction;
    return new Promise((resolve, reject) => {
      extract(record, (error, result) => (error ? reject(new Error(error)) : resolve(result)));
    });
  }

  private showProgress(job: Job, { loaded, total }: Progress): void {
    const percent = total ? Math.floor((100 * loaded) / total) : undefined;
    if (percent === undefined || percent === this.find(job.entry.id)?.percent) return;
    this.show(job, { stage: 'downloading', percent });
  }

  private show(job: Job, state: Omit<BookDownload, 'id'>): void {
    const { id } = job.entry;
    if (!job.cancellation.signal.aborted) this.downloads.set(id, { id, ...state });
  }

  private keep(book: StoredBook): void {
    const { id } = book.entry;
    this.stored.set(id, book);
    this.downloads.set(id, { id, stage: 'ready' });
  }

  private abortTransfer(id: string): void {
    DownloadUtils.cancelDownload();
    getHost()
      .request('book-download-abort', id)
      .catch((error: unknown) => console.error('The download was not aborted:', error));
  }
}

/** The user's downloads, and the one place that knows which books are on this machine. */
export const downloadManager: BookDownloads = new DownloadManager();
