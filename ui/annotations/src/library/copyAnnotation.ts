import type { LibraryAnnotation } from './libraryAnnotation.ts';

/** What page and host both write in an annotation. */
export const SHARED_MEMBERS = [
  'selectedText',
  'color',
  'text',
  'shareable',
  'highlight',
  'chapter',
  'pageNo',
  'offlineId',
  'createdTime',
  'updatedTime',
  'flashcard',
  'annotationType',
  'courseId',
] as const satisfies (keyof LibraryAnnotation)[];

/** What the host gets of an annotation, in this order; everything else stays in the page. */
const TRANSFERRED = ['id', ...SHARED_MEMBERS] as const;

export type TransferredAnnotation = Pick<LibraryAnnotation, (typeof TRANSFERRED)[number]>;

export function copyAnnotation(annotation: LibraryAnnotation): TransferredAnnotation {
  return Object.fromEntries(
    TRANSFERRED.map((member) => [member, annotation[member]]),
  ) as unknown as TransferredAnnotation;
}
