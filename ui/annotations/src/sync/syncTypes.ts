import { Framework } from '@velmora/framework';

export interface CourseBook {
  course_id?: string;
}

const log = Framework.getLogger('AnnotationSync');

/** The types of notes that one run brings into agreement, in their order. */
export function getSyncTypes(isZintra: boolean, activeBooks: CourseBook[]): string[] {
  const courses = isZintra ? activeBooks.flatMap(({ course_id }) => course_id || []) : [];
  if (courses.length === 0) log.info('##Sync No bookList.');
  return [
    'Highlight',
    'Bookmark',
    'CustomNote',
    isZintra ? 'flashcard' : 'Drawing',
    ...courses.map((courseId) => `SharedNote_${courseId}`),
  ];
}
