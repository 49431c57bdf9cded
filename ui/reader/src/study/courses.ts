import { getIsStudent } from '@velmora/framework/books';
import { getStore } from '@velmora/framework/stores';
import { downloadManager } from '@velmora/pipeline/downloads';
import { useMemo } from 'react';

import { useBookSession } from '../book/bookSession.ts';

export interface BookCourse {
  id: string;
  name: string;
  /** The user can share notes with it. */
  isTaught: boolean;
}

/** The user's courses that read a book. The shelf has an entry for each; one is stored with the book. */
export function findCourses(bookId: string): BookCourse[] {
  const listed = getStore('bookshelves')?.getAllBooks() ?? [];
  const stored = downloadManager.findStored(bookId)?.entry;
  const entries = [...listed.filter(({ id }) => id === bookId), ...(stored ? [stored] : [])];
  const courses = entries.flatMap((entry) => {
    const { course_id: id, courseName: name } = entry;
    return id && name ? [{ id, name: name as string, isTaught: !getIsStudent(entry) }] : [];
  });
  return [...new Map(courses.map((course) => [course.id, course])).values()];
}

/** With which the user can share notes of the open book. */
export function useTaughtCourses(): BookCourse[] {
  const { bookId } = useBookSession().book.details;
  return useMemo(() => findCourses(bookId).filter(({ isTaught }) => isTaught), [bookId]);
}
