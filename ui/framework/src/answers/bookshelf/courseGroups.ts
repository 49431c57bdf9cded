import { decodeEscapes } from '../../platform/connection/paths.ts';
import { getStore } from '../../platform/stores/pageStores.ts';
import type { ShelfBook } from '../books/shelfBook.ts';
import { getConditionalActiveBooks } from './shelfOrder.ts';

/** One book of a course group; its first one is the group's face. */
export interface CourseGroupEntry {
  productId?: string | null;
  bookId?: string | null;
  courseId?: string | null;
  title?: string;
  coverImageUrl?: string;
}

export interface CourseGroup {
  id: string;
  title?: string;
  image?: string;
  collection: CourseGroupEntry[];
}

export interface ListedCourse {
  name?: string | null;
  createdDate?: number | string | null;
}

interface EntryIds {
  bookId?: string | null;
  courseId?: string | null;
  productId?: string | null;
}

/** The course that a route names, and the book in it. */
export function getORVIXRouteBookData(route?: string | null): {
  courseId: string | null;
  bookId: string | null;
} {
  const [path = '', query = ''] = (route ?? '').split('?');
  const segments = path.split('/');
  const parameters = new URLSearchParams(query);
  const find = (segment: string, parameter: string) => {
    const position = segments.indexOf(segment);
    const value = position < 0 ? undefined : segments[position + 1];
    return value ? decodeEscapes(value) : parameters.get(parameter) || null;
  };
  return { courseId: find('courses', 'courseId'), bookId: find('books', 'bookId') };
}

/** Newest first, their dates in milliseconds; courses without a date come last. */
export function getRecentlyAddedCourses(
  courses: readonly ListedCourse[],
): { name: string | null; createdDate: number | null }[] {
  return courses
    .map(({ name, createdDate }) => ({
      name: name ?? null,
      createdDate: createdDate ? new Date(createdDate).getTime() || null : null,
    }))
    .toSorted((a, b) => (b.createdDate ?? 0) - (a.createdDate ?? 0));
}

export function setCourseImageTitle(group: CourseGroup, book: CourseGroupEntry): void {
  group.image = book.coverImageUrl;
  group.title = book.title;
}

/** Makes the entry with exactly these ids the group's face. */
export function moveBookToFirstPosition(group: CourseGroup, ids: EntryIds = {}): void {
  const { collection } = group;
  const position = collection.findIndex(
    (entry) =>
      entry.productId === (ids.productId || null) &&
      entry.bookId === (ids.bookId || null) &&
      entry.courseId === (ids.courseId || null),
  );
  const [entry] = position > 0 ? collection.splice(position, 1) : [];
  if (!entry) return;
  setCourseImageTitle(group, entry);
  collection.unshift(entry);
}

/** The group of what the user opened or got last; brings its book to the front. */
export function getLastAccessedBookIdx(
  groups: CourseGroup[] = [],
  courses: readonly ListedCourse[] = [],
): number {
  const latest = findLatest(getStore('bookshelf')?.books ?? [], courses);
  const book = latest?.book;
  const ids = {
    bookId: book?.book_id || null,
    courseId: book?.course_id || null,
    productId: book?.product_id || null,
  };
  return groups.findIndex((group) => {
    moveBookToFirstPosition(group, ids);
    if (latest && !book) return latest.courseName === group.id;
    const face = group.collection[0];
    return (
      face !== undefined &&
      (face.bookId ?? null) === ids.bookId &&
      (face.courseId ?? null) === ids.courseId &&
      (face.productId ?? null) === ids.productId
    );
  });
}

/** The group that a course platform's route names. */
export function getORVIXbookIdxIfAvailable(
  groups: CourseGroup[],
  route: string | null | undefined,
  enabled = false,
): number {
  if (!enabled) return -1;
  const { courseId, bookId } = getORVIXRouteBookData(route);
  return groups.findIndex((group) => {
    moveBookToFirstPosition(group, { courseId, bookId });
    const face = group.collection[0];
    if (!face || (!courseId && !bookId)) return false;
    return (!courseId || face.courseId === courseId) && (!bookId || face.bookId === bookId);
  });
}

interface Candidate {
  time: number;
  book?: ShelfBook;
  courseName?: string | null;
}

function findLatest(books: readonly ShelfBook[], courses: readonly ListedCourse[]): Candidate | undefined {
  const { firstBook: opened } = getConditionalActiveBooks(books, true);
  const { firstBook: added } = getConditionalActiveBooks(books, false);
  const [course] = getRecentlyAddedCourses(courses);
  const candidates: Candidate[] = [];
  if (opened?.last_accessed_time) candidates.push({ time: opened.last_accessed_time, book: opened });
  const startDate = added?.product_entitlements?.start_date;
  if (added && startDate) candidates.push({ time: new Date(startDate).getTime(), book: added });
  if (course?.createdDate) candidates.push({ time: course.createdDate, courseName: course.name });
  return candidates.toSorted((a, b) => b.time - a.time)[0];
}
