import { getActiveBooks } from '@velmora/framework/books';
import type { CourseEntry } from '@velmora/pipeline/downloads';

import { shelf } from '../../shelf/shelf.ts';
import { hasClass } from '../ClassRoom.ts';

/** What the course does with its other books. */
export function listOtherBooks({ course_id: courseId, bookId }: CourseEntry): CourseEntry[] {
  return getActiveBooks(shelf.entries).filter(
    (entry) => entry.course_id === courseId && entry.bookId !== bookId && hasClass(entry),
  );
}
