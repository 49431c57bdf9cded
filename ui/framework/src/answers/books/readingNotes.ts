import { getObjectInStorage, keepObject } from '../../platform/storage/bookStorage.ts';
import { getStore } from '../../platform/stores/pageStores.ts';
import type { ShelfBook } from './shelfBook.ts';

/** Where the user was last in a book on this device. */
export interface ReadingNote {
  /** In milliseconds since 1970; absent as long as nothing was read. */
  time?: number;
  /**
   * The entry of the book's contents, by its id in the asset record; absent before the first one. A section also names
   * the chapter in which it lies.
   */
  chapter?: { id: string; title: string; parentTitle?: string };
  /** What the printed page is called. */
  page?: string;
  /** A book can belong to several courses: the one from which it was opened last. */
  courseId?: string;
}

type Notes = Record<string, ReadingNote | undefined>;

/** To be called by the reader whenever the user comes to another chapter. */
export function noteReading(bookId: string, { chapter, page }: Pick<ReadingNote, 'chapter' | 'page'>): void {
  changeNote(bookId, { chapter, page, time: Date.now() });
}

/** To be called by whatever opens a book of a course. */
export function noteCourse({ id = '', course_id: courseId }: ShelfBook): void {
  changeNote(id, { courseId });
}

/** The books with what this device knows of their reading; the one that was read last comes first. */
export function withReadingNotes(books: readonly ShelfBook[]): ShelfBook[] {
  const notes = readNotes();
  const wasOpened = (book: ShelfBook) =>
    Boolean(book.last_accessed_time) && notes[book.id ?? '']?.courseId === book.course_id;
  return books
    .map((book) => {
      const note = notes[book.id ?? ''];
      // The service may know of a later visit on another device.
      if (!note?.time || note.time < (book.last_accessed_time ?? 0)) return book;
      return {
        ...book,
        last_accessed_time: note.time,
        last_location_read: note.chapter?.title,
        last_location_read_id: note.chapter?.id,
        last_chapter_read: note.chapter?.parentTitle,
        last_accessed_print_page_number: note.page,
      };
    })
    .toSorted(
      (a, b) =>
        (b.last_accessed_time ?? 0) - (a.last_accessed_time ?? 0) ||
        Number(wasOpened(b)) - Number(wasOpened(a)),
    );
}

function changeNote(bookId: string, changes: ReadingNote): void {
  const notes = readNotes();
  keepObject(storageKey(), { ...notes, [bookId]: { ...notes[bookId], ...changes } });
}

function readNotes(): Notes {
  return getObjectInStorage<Notes>(storageKey()) ?? {};
}

/** Several users of one machine each have notes of their own. */
function storageKey(): string {
  return `readingNotes-${getStore('user')?.id ?? ''}`;
}
