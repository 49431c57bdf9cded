import { CONSTANTS } from '../../platform/constants/constants.ts';
import { localStringCompare } from '../../platform/values/texts.ts';
import type { ShelfBook } from './shelfBook.ts';

let isStored = (_id: string): boolean => false;

/** Called by the page that downloads books, which knows what is on disk. */
export function installDownloadLookup(lookup: (id: string) => boolean): void {
  isStored = lookup;
}

export function isBookDownloaded(book?: ShelfBook | null): boolean {
  return book?.id !== undefined && isStored(book.id);
}

/** A book without an entitlement record is not limited by one. */
export function isActiveBook(book: ShelfBook): boolean {
  return !book.product_entitlements?.expired && !book.course_expired;
}

export function getActiveBooks<Book extends ShelfBook>(books?: readonly Book[] | null): Book[] {
  return books?.filter(isActiveBook) ?? [];
}

/** Whoever has no other role in the book's course is a student of it. */
export function getIsStudent(book?: ShelfBook | null): boolean {
  const role = getCourseRole(book);
  return !role || localStringCompare(role, CONSTANTS.USER_ROLE.STUDENT);
}

export function isTACourse(book?: ShelfBook | null): boolean {
  return localStringCompare(getCourseRole(book), CONSTANTS.USER_ROLE.TEACHING_ASSISTANT);
}

export function isDigitalSampleBook(book?: ShelfBook | null): boolean {
  return book?.product_entitlements?.business_model_code === CONSTANTS.DIGITAL_SAMPLE_BUSINESS_MODEL_CODE;
}

export function checkAvailabilityOfBMC(code: string, books?: readonly ShelfBook[] | null): boolean {
  return books?.some((book) => book.product_entitlements?.business_model_code === code) ?? false;
}

export function isSubscriptionIdFoundInBooks(id: unknown, books?: readonly ShelfBook[] | null): boolean {
  return Boolean(id) && (books?.some((book) => book.gpsSubscriptionOfBook?.subscriptionId === id) ?? false);
}

/** An entry for one course tells its role; other books that of the entitlement, else of the first course. */
function getCourseRole(book?: ShelfBook | null): string | undefined {
  return book?.courseUserRole || book?.product_entitlements?.user_role || book?.courses?.[0]?.user_role;
}
