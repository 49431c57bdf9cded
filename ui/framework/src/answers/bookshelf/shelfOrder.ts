import { isActiveBook } from '../books/bookQuestions.ts';
import type { ShelfBook } from '../books/shelfBook.ts';

/** Books without an entitlement count in neither number. */
export function getBooksLength(books?: readonly ShelfBook[] | null) {
  const entitled = books?.filter((book) => book.product_entitlements) ?? [];
  const activeBooksLength = entitled.filter(isActiveBook).length;
  return { activeBooksLength, inactiveBooksLength: entitled.length - activeBooksLength };
}

/** Newest first, the active books before the others; sorts the shelf's own list by date as well. */
export function sortBooksOnStartDateAndStatus(shelf: { bookList?: ShelfBook[] }): {
  bannerBook: ShelfBook;
  bookList: ShelfBook[];
} {
  const { bookList } = shelf;
  if (!bookList?.length) return { bannerBook: {}, bookList: [] };
  bookList.sort((a, b) => getStartTime(a) - getStartTime(b)).reverse();
  const sorted = [...bookList.filter(isActiveBook), ...bookList.filter((book) => !isActiveBook(book))];
  return { bannerBook: sorted[0] ?? {}, bookList: sorted };
}

/** The books that were opened before, in their order; or the unopened ones, newest first. */
export function getConditionalActiveBooks(books: readonly ShelfBook[], accessed: boolean) {
  const kept = books.filter(
    (book) => isActiveBook(book) && !book.isArchived && Boolean(book.last_accessed_time) === accessed,
  );
  if (!accessed) kept.sort((a, b) => getStartTime(b) - getStartTime(a));
  return { firstBook: kept[0] ?? null, books: kept };
}

/** Milliseconds; a book without a start date counts as the oldest. */
function getStartTime(book: ShelfBook): number {
  return new Date(book.product_entitlements?.start_date ?? 0).getTime() || 0;
}
