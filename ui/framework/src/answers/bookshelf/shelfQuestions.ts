import { CONSTANTS } from '../../platform/constants/constants.ts';
import { getStore } from '../../platform/stores/pageStores.ts';
import { getIsStudent, isActiveBook } from '../books/bookQuestions.ts';
import { isIntegratedBMC } from '../books/businessModels.ts';
import type { ShelfBook } from '../books/shelfBook.ts';

export function hasActiveBooks(books?: readonly ShelfBook[] | null): boolean {
  return books?.some(isActiveBook) ?? false;
}

export function getArchivedOrUnArchivedBooks<Book extends ShelfBook>(books: readonly Book[] = []) {
  return {
    archivedBooks: books.filter(({ isArchived }) => isArchived),
    unArchivedBooks: books.filter(({ isArchived }) => !isArchived),
  };
}

/** Whether the book is read in a course of the course platform. */
export function isOrvixSubscription(courseId?: string | null, businessModel?: string): boolean {
  return Boolean(courseId) && isIntegratedBMC(businessModel);
}

/** One key for a book in a course: a book can belong to several. */
export function getUniqueId(bookId?: string | null, courseId?: string | null): string {
  return `${bookId ?? ''}_${courseId ?? ''}`;
}

/** A book without a course has no preferences to wait for. */
export function isCourseBookPreferenceFetched(book: {
  course_id?: string | null;
  isUserBookPreferenceFetched: boolean;
}): boolean {
  return !book.course_id || book.isUserBookPreferenceFetched;
}

export function getRoleFromBookshelf(book?: ShelfBook | null): string {
  return getIsStudent(book) ? CONSTANTS.USER_ROLE.STUDENT : CONSTANTS.USER_ROLE.INSTRUCTOR;
}

/** Whether the service draws the pages of a page-image book. */
export function isServerSideEnabled(book?: ShelfBook | null): boolean {
  return book?.['isServerSideEnabled'] === true;
}

/** The section that was read last in the book that the home screen shows. */
export function getSubchapterName(): string {
  return getStore('herobanner')?.getHeroBook()?.last_location_read ?? '';
}
