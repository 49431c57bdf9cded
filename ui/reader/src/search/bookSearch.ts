import type { PageItem } from '@velmora/pipeline/book-details';
import { makeAutoObservable, observableRef, runInAction } from 'mobx';

import type { OpenBook } from '../book/openBook.ts';
import { type PageText, readPageText } from '../words/pageText.ts';
import type { Excerpt } from '../words/textSpans.ts';

export interface SearchHit extends Excerpt {
  page: PageItem;
  /** Its position among the hits of the page. */
  order: number;
}

/** Beyond this nobody reads them, and a more exact word helps. */
export const MOST_HITS = 1000;

/** Pages whose files are asked for at once. */
const READ_AHEAD = 16;
/** How long the hits are gathered before they are shown, in milliseconds. */
const GATHER_TIME = 30;

/** The words that are looked for in the open book. The panel, the marks in the pages and the keys share them. */
class BookSearch {
  words = '';
  hits: readonly SearchHit[] = [];
  isRunning = false;
  chosen: SearchHit | undefined = undefined;
  /** Whether the pages show where the words are. */
  isMarking = false;

  private book: OpenBook | undefined;
  private texts = new Map<PageItem, Promise<PageText | undefined>>();
  private run = 0;

  constructor() {
    makeAutoObservable<BookSearch, 'book' | 'texts' | 'run'>(this, {
      hits: observableRef,
      chosen: observableRef,
      book: false,
      texts: false,
      run: false,
    });
  }

  /** Gets ready for a book, whose pages are read ahead of the first word. */
  open(book: OpenBook): void {
    if (this.book === book) return;
    this.close();
    this.book = book;
    void this.readAll(book);
  }

  close(): void {
    this.book = undefined;
    this.texts = new Map();
    this.clear();
  }

  clear(): void {
    this.run += 1;
    this.words = '';
    this.hits = [];
    this.chosen = undefined;
    this.isRunning = false;
    this.isMarking = false;
  }

  async look(words: string): Promise<void> {
    const { book } = this;
    if (!book || words === this.words) return;
    this.clear();
    this.words = words;
    this.isMarking = true;
    if (!words.trim()) return;
    this.isRunning = true;
    const { run } = this;
    let found: SearchHit[] = [];
    let lastShown = performance.now();
    const show = () =>
      runInAction(() => {
        if (run !== this.run) return;
        this.hits = [...this.hits, ...found].slice(0, MOST_HITS);
        found = [];
        lastShown = performance.now();
      });
    const files = new Set<string>();
    for (const page of book.details.pagePlaylist) {
      // Some books show a page again further on.
      if (files.has(page.uri)) continue;
      files.add(page.uri);
      // What is gathered doesn't wait for a page whose text is long in coming.
      const waiting = found.length > 0 ? setTimeout(show, GATHER_TIME) : undefined;
      const text = await this.readText(book, page);
      clearTimeout(waiting);
      if (run !== this.run) return;
      found.push(...(text?.find(words) ?? []).map((excerpt, order) => ({ ...excerpt, page, order })));
      const isEnough = this.hits.length + found.length >= MOST_HITS;
      if (isEnough) break;
      if (performance.now() - lastShown < (this.hits.length > 0 ? GATHER_TIME * 4 : GATHER_TIME)) continue;
      show();
      await new Promise((resolve) => setTimeout(resolve));
      if (run !== this.run) return;
    }
    show();
    runInAction(() => {
      this.isRunning = false;
    });
  }

  mark(isMarking: boolean): void {
    this.isMarking = isMarking;
  }

  choose(hit: SearchHit): void {
    this.chosen = hit;
    this.isMarking = true;
  }

  /**
   * The next hit or the one before; the first time, the one that follows on the place of reading. Undefined as long as
   * one that is yet to be found may be nearer.
   */
  step(isForward: boolean, pageIndex: number): SearchHit | undefined {
    const { hits, chosen, isRunning } = this;
    const place = chosen ? hits.indexOf(chosen) : -1;
    const following = hits.findIndex(({ page }) => page.index >= pageIndex + (isForward ? 0 : 1));
    const next = place < 0 ? following - (isForward ? 0 : 1) : place + (isForward ? 1 : -1);
    return hits[next] ?? (isRunning ? undefined : hits.at(isForward ? 0 : -1));
  }

  private async readAll(book: OpenBook): Promise<void> {
    const pages = book.details.pagePlaylist;
    for (let place = 0; place < pages.length && this.book === book; place += READ_AHEAD) {
      await Promise.all(pages.slice(place, place + READ_AHEAD).map((page) => this.readText(book, page)));
      // The user goes on reading meanwhile.
      await new Promise((resolve) => setTimeout(resolve));
    }
  }

  private readText(book: OpenBook, page: PageItem): Promise<PageText | undefined> {
    const known = this.texts.get(page);
    if (known) return known;
    const text = readPageText(book, page).catch((error: unknown) => {
      console.warn('A page can’t be searched:', error);
      return undefined;
    });
    this.texts.set(page, text);
    return text;
  }
}

export const bookSearch = new BookSearch();
