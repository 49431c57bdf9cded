import { type Instance, types } from 'mobx-state-tree';

import type { ShelfBook } from '../books/shelfBook.ts';

/** Every book of the user, one entry for each course. */
export const Bookshelves = types
  .model('Bookshelves', {
    bookList: types.optional(types.array(types.frozen<ShelfBook>()), []),
    isFetched: types.optional(types.boolean, false),
  })
  .views((self) => ({
    /** Copies, since callers put the books' courses into order. */
    get books(): ShelfBook[] {
      return structuredClone([...self.bookList]);
    },
  }))
  .views((self) => ({
    getAllBooks: (): ShelfBook[] => self.books,
  }))
  .actions((self) => ({
    setBooks(books: readonly ShelfBook[]): void {
      self.bookList.replace([...books]);
      self.isFetched = true;
    },
  }));

export type BookshelvesStore = Instance<typeof Bookshelves>;

/** The books of the shelf that is on the screen. */
export const Bookshelf = types
  .model('Bookshelf', { books: types.optional(types.array(types.frozen<ShelfBook>()), []) })
  .actions((self) => ({
    setBooks(books: readonly ShelfBook[]): void {
      self.books.replace([...books]);
    },
  }));

export type BookshelfStore = Instance<typeof Bookshelf>;
