export { AnnotationRequestError, type NoteFilter, type ServiceAnswer } from './annotationClient.ts';
export type { AnnotationRecord, AnnotationTag, NoteRecord, NoteTime } from './annotationRecord.ts';
export type { AnnotationRepository, DeletionRequest } from './annotationRepository.ts';
export type { BookQuery, ColorAndTagQuery, NoteQuery, PageQuery } from './noteQueries.ts';
export type { TagChange, TagName } from './noteTags.ts';
export {
  annotationRepository,
  getUserNotes,
  onNotesChanged,
  syncAnnotations,
  type SyncCallback,
  SyncManager,
} from './syncManager.ts';
export type { NoteChanges } from './noteChanges.ts';
export type { UserNotes } from './userNotes.ts';
