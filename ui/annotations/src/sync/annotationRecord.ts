import type { StoredDocument } from '@velmora/framework/documents';

export interface AnnotationTag {
  tagId: string;
  tagName: string;
  insetSeq: number;
  userId: string;
  shareable: boolean;
  shared: boolean;
}

/** A date-time as the service gives it, or milliseconds since 1970. */
export type NoteTime = number | string;

/** A note as the annotation service keeps it, with members beyond those named here. */
export interface NoteRecord {
  /** The service's id, or "local" and a number for a note that was made here and is not sent yet. */
  noteId?: string;
  bookId?: string;
  userId?: string;
  pageNo?: string | number;
  pageId?: string | number;
  annotationType?: string;
  sourceType?: string;
  color?: string;
  noteType?: string;
  highlight?: { noteText?: string; [member: string]: unknown };
  tags?: AnnotationTag[];
  shared?: boolean;
  status?: string;
  creationTime?: NoteTime;
  updatedTime?: NoteTime;
  serverUpdatedTime?: NoteTime;
  courseId?: string;
  /** Given to a note before it is first sent, so that it is known again when the service's answer is lost. */
  local_id?: string;
  [member: string]: unknown;
}

export interface AnnotationRecord extends StoredDocument {
  /** "NO" while it holds a change that the service has not received. */
  synced?: 'YES' | 'NO';
  markDeleted?: 'true';
  /** The note's id before the service gave it one: an open page may still use it. */
  localNoteId?: string;
  /** Ids of notes that became one with this one, for the same reason. */
  copyIds?: string[];
  /** The service's id of the note, under which its document goes on from here. */
  movedTo?: string;
  /** The new note was sent just as it is: whatever the service tells of it is newer. */
  isSent?: true;
  /** The `updatedTime`s of versions that newer ones replaced here: a late request may bring one back to the service. */
  replacedTimes?: number[];
  /** The service may have learnt of the deletion: it can't be taken back there any more. */
  isDeletionSent?: true;
  highlight: NoteRecord;
}

export type SavedAnnotation = AnnotationRecord & { _rev: string };

/** How our references look: those of other programs may be numbers, which begin anew on each machine. */
const REFERENCE = /^([\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}|restored .+)$/;

const ID_PREFIX = 'annotationstore';

/** Ids of stored notes, from the first to the last. */
export const ANNOTATION_IDS = { startkey: ID_PREFIX, endkey: `${ID_PREFIX}\uFFF0` };

export function annotationId(noteId: string | undefined): string {
  return `${ID_PREFIX}${noteId}`;
}

export function noteIdOf(documentId: string): string {
  return documentId.slice(ID_PREFIX.length);
}

export function isLocalId(noteId: string): boolean {
  return noteId.includes('local');
}

/** What no other note has, except for copies of this one; undefined for a note that was not made by this program. */
export function referenceOf({ local_id = '' }: NoteRecord): string | undefined {
  return REFERENCE.test(local_id) ? local_id : undefined;
}

/** For the note that comes in place of a deleted one: taken back on two machines, it is the same note. */
export function toRestoredReference(noteId: string): string | undefined {
  return isLocalId(noteId) ? undefined : `restored ${noteId}`;
}

/** Whether the service has deleted the note. */
export function isTarvikDeleted(note: NoteRecord): boolean {
  return typeof note.status === 'string' && note.status.toLowerCase() === 'deleted';
}

/** Milliseconds since 1970; undefined without a readable time. */
export function toMilliseconds(time: NoteTime | undefined | null): number | undefined {
  if (time === undefined || time === null || time === '') return undefined;
  const number = Number(time);
  const milliseconds = Number.isNaN(number) ? Date.parse(String(time)) : number;
  return Number.isNaN(milliseconds) ? undefined : milliseconds;
}
