import type { Course } from '@velmora/contract';
import { getIsStudent } from '@velmora/framework/books';
import { downloadManager } from '@velmora/pipeline/downloads';

/** The courses with which the user can share notes of a book: those that he teaches. */
export function findTaughtCourses(bookId: string): (Course & { course_id: string })[] {
  const entry = downloadManager.findStored(bookId)?.entry;
  return (entry?.courses ?? []).filter(
    (course): course is Course & { course_id: string } =>
      course.course_id !== undefined && !getIsStudent({ courses: [course] }),
  );
}
