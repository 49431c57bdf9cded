import { sortBooksOnStartDateAndStatus } from '@velmora/framework/books';
import type { CourseEntry } from '@velmora/pipeline/downloads';

/** The books of one course; those that belong to no course stand together on a shelf without a name. */
export interface CourseShelf {
  id: string;
  name?: string;
  section?: string;
  books: CourseEntry[];
}

/** The newest course comes first, and in it the newest book; what can't be read any more comes last. */
export function arrangeByCourse(entries: readonly CourseEntry[]): {
  shelves: CourseShelf[];
  archived: CourseEntry[];
} {
  const sorted = sortBooksOnStartDateAndStatus({ bookList: [...entries] }).bookList;
  const shelves = new Map<string, CourseShelf>();
  const own: CourseShelf = { id: '', books: [] };
  const archived = new Map<string, CourseEntry>();
  for (const book of sorted as CourseEntry[]) {
    const { courseName, course_id: id = '', sectionTitle } = book;
    if (book.isArchived) archived.set(book.id, book);
    else if (!courseName) own.books.push(book);
    else if (shelves.has(id)) shelves.get(id)?.books.push(book);
    else {
      const section = typeof sectionTitle === 'string' ? sectionTitle : undefined;
      shelves.set(id, { id, name: courseName, section, books: [book] });
    }
  }
  return {
    shelves: [...shelves.values(), ...(own.books.length > 0 ? [own] : [])],
    archived: [...archived.values()],
  };
}
