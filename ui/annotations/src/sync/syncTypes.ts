import { getLogger } from '@velmora/framework/logging';

const SHARED_NOTES = 'SharedNote_';

const log = getLogger('AnnotationSync');

/** The types of notes that one run brings into agreement, in their order. */
export function getSyncTypes(isZintra: boolean, courseIds: string[]): string[] {
  if (courseIds.length === 0) log.info('##Sync No bookList.');
  return [
    'Highlight',
    'Bookmark',
    'CustomNote',
    // Only one product draws on pages; flashcards are made in both.
    ...(isZintra ? [] : ['Drawing']),
    'flashcard',
    ...courseIds.map(toSharedType),
  ];
}

/** The type under which a course's shared notes are synced. */
export function toSharedType(courseId: string): string {
  return SHARED_NOTES + courseId;
}

/** The course whose shared notes are meant; undefined for a type of the user's own. */
export function toCourseId(annotationType: string): string | undefined {
  return annotationType.startsWith(SHARED_NOTES) ? annotationType.slice(SHARED_NOTES.length) : undefined;
}
