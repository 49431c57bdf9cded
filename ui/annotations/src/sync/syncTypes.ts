import { getLogger } from '@velmora/framework/logging';

const log = getLogger('AnnotationSync');

/** The types of notes that one run brings into agreement, in their order. */
export function getSyncTypes(isZintra: boolean, courseIds: string[]): string[] {
  if (courseIds.length === 0) log.info('##Sync No bookList.');
  return [
    'Highlight',
    'Bookmark',
    'CustomNote',
    isZintra ? 'flashcard' : 'Drawing',
    ...courseIds.map((courseId) => `SharedNote_${courseId}`),
  ];
}
