import type { CourseEntry } from '@velmora/pipeline/downloads';

/** When the course runs in which the book is used. */
export function courseDatesOf(book: CourseEntry): { courseStartDate?: string; courseEndDate?: string } {
  const asText = (value: unknown) => (typeof value === 'string' ? value : undefined);
  return { courseStartDate: asText(book.course_start_date), courseEndDate: asText(book.course_end_date) };
}
