import { getIsStudent } from '@velmora/framework/books';
import { withoutSecrets } from '@velmora/framework/logging';
import { getSignedIn } from '@velmora/framework/storage';
import { getStore } from '@velmora/framework/stores';
import { NetworkUtils } from '@velmora/network';
import { downloadManager } from '@velmora/pipeline/downloads';
import {
  downloadResource,
  findLocalCopies,
  listProduct,
  readStoredProduct,
  removeLocalCopy,
} from '@velmora/pipeline/resources';
import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import PQueue from 'p-queue';

import type { ResourceCard, ResourceState, UserRole } from '../model/resourceCard.ts';
import { constructFlatResource, isResourceDownloadable, withStates } from '../model/resourceRules.ts';
import { ResourcesStore } from '../model/ResourcesStore.ts';
import { toResourceTree } from '../model/toResourceTree.ts';

const TRANSFERS = 30;
/** A service that is silent longer keeps nobody from the list that was stored. */
const LIST_PATIENCE = 4000;

/**
 * What comes with one book beside its pages: finds the list, transfers and removes what the panel asks for, and
 * tells the panel's store how far every entry is. It works on while the panel is closed.
 */
export class BookResources {
  readonly resources = new ResourcesStore();
  readonly userRole: UserRole;
  /** The list that the panel is given; it asks the service itself when there is none. */
  list: readonly ResourceCard[] | undefined = undefined;
  isListed = false;
  /** Copies that the panel handed over, with their states as they are now. */
  batch: readonly ResourceCard[] = [];

  private readonly bookId: string;
  /** By the entries' ids, as are the others. */
  private copies = new Map<string, string>();
  private readonly running = new Map<string, 'downloading' | 'removing'>();
  private readonly failed = new Set<string>();
  private run = new AbortController();

  constructor(bookId: string) {
    this.bookId = bookId;
    this.userRole = readUserRole(bookId);
    makeAutoObservable<BookResources, 'bookId' | 'copies' | 'running' | 'failed' | 'run' | 'stateOf'>(this, {
      resources: false,
      userRole: false,
      list: observableRef,
      batch: observableRef,
      bookId: false,
      copies: false,
      running: false,
      failed: false,
      run: false,
      stateOf: false,
    });
  }

  /** Finds the book's list, online the service's and else the one that was stored. */
  async open(): Promise<void> {
    if (this.isListed) {
      await this.follow();
      return;
    }
    const stored = await readStoredProduct(this.bookId);
    const limit = stored && AbortSignal.timeout(LIST_PATIENCE);
    const listed = NetworkUtils.isHostReachable()
      ? await listProduct(this.bookId, limit).catch((error: unknown) => {
          console.warn('The resources of a book are not listed anew:', withoutSecrets(error));
          return undefined;
        })
      : undefined;
    const topics = listed ?? stored;
    const tree = topics && toResourceTree(topics, this.userRole);
    if (tree) await this.findCopies(constructFlatResource(tree));
    runInAction(() => {
      this.list = tree;
      this.isListed = true;
    });
    this.report();
  }

  /** Looks for local copies anew: the book may have come with some, or the panel has listed it itself. */
  async follow(): Promise<void> {
    await this.findCopies(this.resources.resourceFlatData);
    this.report();
  }

  /** Where an entry's local copy opens. */
  pathOf({ id }: ResourceCard): string | undefined {
    return this.copies.get(id);
  }

  async download(entries: readonly ResourceCard[]): Promise<void> {
    const missing = entries.filter((entry) => entry.current && this.isMissing(entry));
    const { signal } = this.begin(entries, missing, 'downloading');
    this.resources.setBulkDownloadStatus('BULK_DOWNLOADING');
    const queue = new PQueue({ concurrency: TRANSFERS });
    await Promise.all(missing.map((entry) => queue.add(() => this.transfer(entry, signal))));
    if (signal.aborted) return;
    const hasFailed = missing.some(({ id }) => this.failed.has(id));
    if (!hasFailed) this.finish();
    this.resources.setBulkDownloadStatus(hasFailed ? 'BULK_DOWNLOAD_FAILED' : 'BULK_IDLE');
  }

  async remove(entries: readonly ResourceCard[]): Promise<void> {
    const present = entries.filter(({ id }) => this.copies.has(id));
    const { signal } = this.begin(entries, present, 'removing');
    for (const entry of present) {
      if (signal.aborted) return;
      await this.removeCopy(entry);
      if (!signal.aborted) this.running.delete(entry.id);
      this.report();
    }
    if (signal.aborted) return;
    this.finish();
    this.resources.setBulkDownloadStatus('BULK_IDLE');
  }

  /** Ends this batch alone: the book itself may still be on its way. */
  cancel(): void {
    this.run.abort();
    this.running.clear();
    this.report();
  }

  private begin(
    entries: readonly ResourceCard[],
    wanted: readonly ResourceCard[],
    state: 'downloading' | 'removing',
  ): AbortController {
    this.run = new AbortController();
    this.batch = entries.map((entry) => ({ ...entry, current: wanted.includes(entry) }));
    for (const { id } of wanted) {
      this.failed.delete(id);
      this.running.set(id, state);
    }
    this.report();
    return this.run;
  }

  private finish(): void {
    this.resources.setSelectedResources([], true);
    this.resources.setRetryCount(0);
  }

  private async transfer(entry: ResourceCard, signal: AbortSignal): Promise<void> {
    if (signal.aborted) return;
    const { status: _status, current: _current, ...record } = entry;
    const outcome = await downloadResource(this.bookId, record, signal);
    if (outcome.record) await this.findCopies([entry]);
    if (signal.aborted) return;
    if (!this.copies.has(entry.id)) this.failed.add(entry.id);
    this.running.delete(entry.id);
    this.report();
  }

  private async removeCopy(entry: ResourceCard): Promise<void> {
    const { status: _status, current: _current, ...record } = entry;
    try {
      await removeLocalCopy(this.bookId, record);
    } catch (error) {
      console.error('A resource was not deleted:', error);
    }
    await this.findCopies([entry]);
  }

  private isMissing(entry: ResourceCard): boolean {
    return isResourceDownloadable(entry) && !this.copies.has(entry.id);
  }

  private async findCopies(entries: readonly ResourceCard[]): Promise<void> {
    const found = await findLocalCopies(
      this.bookId,
      entries.map(({ status: _status, ...record }) => record),
    );
    const paths = new Map([...found].map(([{ id }, path]) => [id, path]));
    for (const { id } of entries) {
      const path = paths.get(id);
      if (path) this.copies.set(id, path);
      else this.copies.delete(id);
    }
  }

  /** Tells the list, the store and the batch what is known now. */
  private report(): void {
    runInAction(() => {
      this.resources.setStates(this.stateOf);
      this.list &&= withStates(this.list, this.stateOf);
      this.batch = this.batch.map((entry) => ({ ...entry, status: this.stateOf(entry.id) }));
    });
  }

  private readonly stateOf = (id: string): ResourceState => {
    const state = this.running.get(id) ?? (this.copies.has(id) && 'downloaded');
    return state || (this.failed.has(id) ? 'failed' : 'notDownloaded');
  };
}

const opened = new Map<string, BookResources>();

/** The same for as long as the application runs, so that a batch is found again after the book was closed. */
export function findBookResources(bookId: string): BookResources {
  const key = `${getSignedIn().userId} ${bookId}`;
  const found = opened.get(key) ?? new BookResources(bookId);
  opened.set(key, found);
  return found;
}

/** By the course that the book belongs to, else by the account. */
function readUserRole(bookId: string): UserRole {
  const entry = downloadManager.findStored(bookId)?.entry;
  const isStudent = entry?.courses?.length
    ? getIsStudent(entry)
    : (getStore('tarvikUsers')?.role ?? 'student') === 'student';
  return isStudent ? 'student' : 'teacher';
}
