import { type Instance, types } from 'mobx-state-tree';

import { withReadingNotes } from '../books/readingNotes.ts';
import type { ShelfBook } from '../books/shelfBook.ts';

/** Every book of the user, one entry for each course. */
export const Bookshelves = types
  .model('Bookshelves', {
    bookList: types.optional(types.array(types.frozen<ShelfBook>()), []),
    isFetched: types.optional(types.boolean, false),
    /** By book and course, whether the user may use the study videos that go with the book. */
    vantrelsAccess: types.map(types.boolean),
  })
  .views((self) => ({
    /** Copies, since callers put the books' courses into order. */
    get books(): ShelfBook[] {
      return structuredClone([...self.bookList]);
    },
  }))
  .views((self) => ({
    /** The book with what is known of its study videos, also when it isn't listed. */
    withVantrelsAccess(book: ShelfBook): ShelfBook {
      const access = self.vantrelsAccess.get(nameEntry(book));
      return access === undefined ? book : { ...book, hasAccessToExactOrLiteMatch: access };
    },
  }))
  .views((self) => ({
    /** The book that was read last comes first. */
    getAllBooks: (): ShelfBook[] => withReadingNotes(self.books).map((book) => self.withVantrelsAccess(book)),
  }))
  .views((self) => ({
    isVantrelsAccessKnown: (book: ShelfBook): boolean => self.vantrelsAccess.has(nameEntry(book)),
  }))
  .actions((self) => ({
    setBooks(books: readonly ShelfBook[]): void {
      self.bookList.replace([...books]);
      self.isFetched = true;
    },
    setVantrelsAccess(book: ShelfBook, hasAccess: boolean): void {
      self.vantrelsAccess.set(nameEntry(book), hasAccess);
    },
    /** For another user, or another plan. */
    forgetVantrelsAccess(): void {
      self.vantrelsAccess.clear();
    },
  }));

export type BookshelvesStore = Instance<typeof Bookshelves>;

function nameEntry({ product_id, course_id = '' }: ShelfBook): string {
  return `${product_id} ${course_id}`;
}

/** The books of the shelf that is on the screen. */
export const Bookshelf = types
  .model('Bookshelf', { books: types.optional(types.array(types.frozen<ShelfBook>()), []) })
  .actions((self) => ({
    setBooks(books: readonly ShelfBook[]): void {
      self.books.replace([...books]);
    },
  }));

export type BookshelfStore = Instance<typeof Bookshelf>;
