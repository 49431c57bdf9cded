export {
  type AnnotationRecord,
  type AnnotationTag,
  type NoteRecord,
  toMilliseconds,
} from './annotationRecord.ts';
export type { AnnotationRepository } from './annotationRepository.ts';
export {
  annotationRepository,
  getUserNotes,
  onNotesChanged,
  refreshNotes,
  sendNotes,
  syncAnnotations,
  syncInTime,
  SyncManager,
} from './syncManager.ts';
export type { NoteChanges } from './noteChanges.ts';
export type { UserNotes } from './userNotes.ts';
