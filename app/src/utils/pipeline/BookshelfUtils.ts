/*
 * Turns the bookshelf service's items into entries the shelf can show, in two steps. The first
 * settles identifiers, cover, author and model, with different rules for Kestro and Zintra. The
 * second reads those entries, adds channel members and display flags, and repeats a book for each
 * of its courses. The second step falls back on book_id for a course without a number, so it
 * relies on the text identifiers that the first one sets.
 */
import type { BookshelfEntry, Course } from '@velmora/contract';
import { isArchivedBook, isAudioBook } from '@velmora/framework/books';
import { CONSTANTS } from '@velmora/framework/constants';
import { isZintra } from '@velmora/framework/environment';
import { getLocalIsoTime } from '@velmora/framework/values';

/** A book as the bookshelf service lists it. */
export type EntitlementItem = Partial<BookshelfEntry> & { product_id: string | number };

/** A shelf entry with its display flags, and with the course's members when it stands for one course. */
export interface CourseEntry extends BookshelfEntry {
  /**
   * Needs both a running entitlement and a book marked as having audio; the next two flags need
   * only the entitlement.
   */
  showAudio: boolean;
  showBookmark: boolean;
  showFlashcard: boolean;
  isArchived: boolean;
  /**
   * Always the opposite of showUnArchive, so just one of the two actions is offered.
   */
  showArchive: boolean;
  showUnArchive: boolean;
  /**
   * Absent for a book without courses, and true on each entry of a book that has two or more.
   */
  hasMultipleCourse?: boolean;
  courseName?: string;
  courseUserRole?: string;
}

/** Shapes the service's items into shelf entries. */
export function bookListModifier(items: readonly EntitlementItem[]): BookshelfEntry[] {
  return items.map((item) => {
    const isZintraProduct = isZintra();
    // A missing book_type counts as not EPUB, which makes a Kestro item SPDF.
    const isEpub = item.book_type?.toLowerCase() === 'epub';
    const kestroModel = isEpub ? CONSTANTS.CONTENT_TYPE_EPUB : CONSTANTS.CONTENT_TYPE_SPDF;
    // An empty bookId also falls back. Both are read from the item because book_id is overwritten
    // in the result: product 7 with book_id 42 gives bookId 42 and book_id 7.
    const bookId = item.bookId || item.book_id;
    return {
      ...item,
      // Folders, addresses and stores know a book by the text of its number.
      id: String(item.product_id),
      book_id: String(item.product_id),
      ...(bookId ? { bookId } : {}),
      ...(item.book_title === undefined ? {} : { title: item.book_title }),
      cover_image_url: isZintraProduct
        ? (item.cover_image_url ?? '')
        : toCoverAddress(item.cover_image_url, isEpub),
      study_guide_available: false,
      audio_book_supported: isZintraProduct ? item.audio_book_supported : CONSTANTS.NO_AUDIO_BOOK,
      author: /^n\/?a$/i.test(item.author ?? '') ? '' : (item.author ?? ''),
      product_model: isZintraProduct ? item.product_model : kestroModel,
    };
  });
}

/** One entry for each course of a book, by the courses' names; one for a book without courses. Spelt so by callers. */
export function contructCourseBook(books: readonly BookshelfEntry[]): CourseEntry[] {
  return books.flatMap((book) => {
    const entry = { ...book, ...readChannel(book), ...readDisplayFlags(book) };
    const courses = book.courses ?? [];
    // A book without courses still gives one entry, or it would vanish from the shelf.
    if (courses.length === 0) return [entry];
    // Sorts in place, so the book's own courses array takes this order too.
    courses.sort(compareNames);
    // The course's members come after the entry's and win over them, course_id among them. Each
    // entry keeps only its own course in the list.
    return courses.map((course) => ({
      ...entry,
      ...readCourse(course, book),
      hasMultipleCourse: courses.length > 1,
      courses: [course],
    }));
  });
}

/** Kestro covers come from the content-delivery host that the stored mapping names for the content host. */
function toCoverAddress(address: string | undefined, isEpub: boolean): string {
  if (!address) return '';
  const mapping = localStorage.getItem(isEpub ? 'KESTRO_EPUB' : 'KESTRO_PDF');
  const [source, target] = mapping?.split('##') ?? [];
  // The target is given by a function so that a dollar sign in it is inserted as it stands, not
  // read as a replacement pattern.
  return source && target ? address.replace(`https://${source}`, () => target) : address;
}

function readDisplayFlags(book: BookshelfEntry) {
  const isArchived = isArchivedBook(book.collections as string[] | undefined);
  const isActive = isRunning(book);
  return {
    showAudio: isActive && isAudioBook(book.audio_book_supported),
    showBookmark: isActive,
    showFlashcard: isActive,
    isArchived,
    showArchive: !isArchived,
    showUnArchive: isArchived,
  };
}

function isRunning({ product_entitlements: entitlements }: BookshelfEntry): boolean {
  // A book without an entitlement record, or with one not marked expired, is running. Otherwise
  // the end is compared as text, so it must be written in ISO order; a missing end becomes '' and
  // is never later than now.
  return !entitlements?.expired || (entitlements.end_date ?? '') > getLocalIsoTime();
}

/**
 * Empty and missing values alike become null, so readers have one case to test for.
 */
function readChannel(book: BookshelfEntry) {
  return {
    channel_id: book.channel_id || null,
    channel_name: book.channel_name || null,
    channel_mapping_type: book.channel_mapping_type || null,
    isNestTest: book.isNestTest || false,
  };
}

/**
 * A count of 0 becomes null as well. isDalvoEnabled is taken from the book, the other flags from
 * the course.
 */
function readCourse(course: Course, book: BookshelfEntry) {
  return {
    courseName: course.course_name,
    course_id: course.course_id || book.book_id,
    course_start_date: course.course_start_date || null,
    course_end_date: course.course_end_date || null,
    course_created_date: course.course_created_date || null,
    courseUserRole: course.user_role || CONSTANTS.USER_ROLE_STUDENT,
    registrationCounts: course.registrationCounts || null,
    courseCode: course.courseCode || null,
    sectionTitle: course.sectionTitle || null,
    courseTitle: course.courseTitle || null,
    sectionCopyCode: course.sectionCopyCode || null,
    organizationId: course.organizationId || null,
    isCopyableByInstructors: course.isCopyableByInstructors || false,
    isLms: course.isLms || false,
    isDalvo: course.isDalvo || false,
    isDalvoEnabled: book.isDalvoEnabled || false,
  };
}

function compareNames(one: Course, other: Course): number {
  // A missing name has no localeCompare to call, so such a pair counts as equal.
  if (!one.course_name || !other.course_name) return 0;
  return one.course_name.localeCompare(other.course_name);
}
