import { eventBus } from '@velmora/framework/bus';
import { isZintra } from '@velmora/framework/environment';
import { withoutSecrets } from '@velmora/framework/logging';
import { AUTH_AUTHENTICATED } from '@velmora/framework/session';
import { getObjectInStorage, keepObject } from '@velmora/framework/storage';
import { storeRegistry } from '@velmora/framework/stores';
import {
  bookListModifier,
  contructCourseBook,
  type CourseEntry,
  downloadManager,
  type EntitlementItem,
} from '@velmora/pipeline/downloads';
import { makeAutoObservable, observableRef, runInAction } from 'mobx';

import { fetchBookshelf } from './bookshelfService.ts';
import { arrangeByCourse } from './courseShelves.ts';
import { loadCover } from './covers.ts';

/** As many books as a large window shows at once. */
const SEEN_FIRST = 12;

/** The user's books. The last known list stands until the service has told a newer one. */
class Shelf {
  /** One entry for each course of a book; absent as long as no list is known. */
  entries: readonly CourseEntry[] | undefined = undefined;
  isLoading = false;
  /** Whether it is known which books are on this machine. */
  isReady = false;
  /** Stands until an attempt succeeds. */
  hasFailed = false;
  private userId = '';
  private lastRequest = 0;
  /** No older answer takes the place of a newer one. */
  private lastAnswer = 0;

  constructor() {
    makeAutoObservable<this, 'userId' | 'lastRequest' | 'lastAnswer'>(this, {
      entries: observableRef,
      userId: false,
      lastRequest: false,
      lastAnswer: false,
    });
    eventBus.on(AUTH_AUTHENTICATED, () => {
      if (this.hasFailed && !this.isLoading) void this.refresh();
    });
  }

  /** Shows the user's books, once it is known which of them are on this machine. */
  async open(userId: string): Promise<void> {
    if (userId === this.userId) return;
    this.userId = userId;
    this.entries = undefined;
    this.isReady = false;
    this.hasFailed = false;
    storeRegistry.getStore('bookshelves')?.forgetVantrelsAccess();
    const kept = getObjectInStorage<EntitlementItem[]>(storageKey(userId));
    if (kept) this.show(kept);
    void this.refresh();
    try {
      await downloadManager.open(userId);
    } catch (error) {
      console.error('The books on this device were not found:', error);
    }
    if (userId === this.userId) runInAction(() => (this.isReady = true));
  }

  /** To be called when the user signs out. */
  close(): void {
    for (const { id } of this.entries ?? []) downloadManager.cancel(id);
    this.userId = '';
    this.lastRequest += 1;
    this.isLoading = false;
    this.hasFailed = false;
    this.show([]);
    this.entries = undefined;
  }

  async refresh(): Promise<void> {
    this.lastRequest += 1;
    const request = this.lastRequest;
    const { userId } = this;
    this.isLoading = true;
    try {
      const items = await fetchBookshelf();
      if (userId !== this.userId || request < this.lastAnswer) return;
      this.lastAnswer = request;
      this.show(items);
      runInAction(() => (this.hasFailed = false));
      keepObject(storageKey(this.userId), items);
    } catch (error) {
      console.warn('The bookshelf was not loaded:', withoutSecrets(error));
      if (request === this.lastRequest) runInAction(() => (this.hasFailed = true));
    } finally {
      if (request === this.lastRequest) runInAction(() => (this.isLoading = false));
    }
  }

  private show(items: readonly EntitlementItem[]): void {
    const entries = contructCourseBook(bookListModifier(items));
    this.entries = entries;
    storeRegistry.getStore('bookshelves')?.setBooks(entries);
    storeRegistry.getStore('bookshelf')?.setBooks(entries);
    // Their pictures come while the screen is built.
    const first = arrangeByCourse(entries).shelves.flatMap(({ books }) => books);
    for (const { cover_image_url: cover } of first.slice(0, SEEN_FIRST)) if (cover) void loadCover(cover);
  }
}

/** The page's one shelf. */
export const shelf = new Shelf();

/** Each product lists books of its own. */
function storageKey(userId: string): string {
  return `${isZintra() ? 'zintraBookshelf' : 'kestroBookshelf'}-${userId}`;
}
