import { readDocument } from '@velmora/framework/documents';

import {
  annotationId,
  type AnnotationRecord,
  type SavedAnnotation,
  toMilliseconds,
} from './annotationRecord.ts';
import { toDeleted } from './deletion.ts';
import { changeDocument, tryRemove } from './documents.ts';
import { toChanges } from './noteChanges.ts';
import type { UserNotes } from './userNotes.ts';

/**
 * Puts a note that was made here under the id that the service gave it, with every edit made since it was sent.
 * From the first step on nobody edits the old document: whoever finds it there finishes the move.
 */
export async function moveNote(notes: UserNotes, localNoteId: string, noteId: string): Promise<void> {
  const { database } = notes;
  const id = annotationId(localNoteId);
  await changeDocument<AnnotationRecord>(database, id, (stored) =>
    stored && !stored.movedTo ? { ...stored, movedTo: noteId } : undefined,
  );
  const local = await readDocument<AnnotationRecord>(database, id);
  if (local?.movedTo) await finishMove(notes, local, local.movedTo);
}

export async function finishMove(notes: UserNotes, local: SavedAnnotation, noteId: string): Promise<void> {
  const { database } = notes;
  const localNoteId = local.highlight.noteId ?? '';
  let joined: AnnotationRecord | undefined;
  await changeDocument<AnnotationRecord>(database, annotationId(noteId), (stored) => {
    const hasMoved = stored?.localNoteId === localNoteId;
    joined = stored && !hasMoved ? join(stored, local) : undefined;
    return hasMoved ? undefined : (joined ?? toSent(local, noteId));
  });
  const renamed = [{ from: localNoteId, to: noteId }];
  notes.announce({ isFromSync: true, renamed, ...(joined && toChanges(joined)) });
  await tryRemove(database, local);
}

function join(stored: SavedAnnotation, local: SavedAnnotation): AnnotationRecord {
  const { noteId: localNoteId, local_id } = local.highlight;
  const combined = combineNotes(stored, local);
  return { ...combined, localNoteId, highlight: { local_id, ...combined.highlight } };
}

function toSent(local: SavedAnnotation, noteId: string): AnnotationRecord {
  const { isSent, highlight } = local;
  const sent = { movedTo: undefined, localNoteId: highlight.noteId, highlight: { ...highlight, noteId } };
  return { ...local, ...sent, synced: isSent ? 'YES' : 'NO' };
}

/**
 * One note of two that were the same: the later edit, and a deletion of either. A note that was sent just as it
 * is holds no edit.
 */
export function combineNotes(stored: SavedAnnotation, other: AnnotationRecord): AnnotationRecord {
  const { noteId, serverUpdatedTime } = stored.highlight;
  const isLater = !other.isSent && isNewer(other, stored);
  const highlight = { ...other.highlight, noteId, serverUpdatedTime };
  const combined: AnnotationRecord = isLater
    ? { ...stored, synced: 'NO', isSent: undefined, highlight }
    : stored;
  return other.markDeleted && !stored.markDeleted ? toDeleted(combined) : combined;
}

function isNewer(one: AnnotationRecord, other: AnnotationRecord): boolean {
  const [time, otherTime] = [timeOf(one), timeOf(other)];
  if (one.replacedTimes?.includes(otherTime)) return true;
  if (other.replacedTimes?.includes(time)) return false;
  // Any edit is later than what the note began with, however slow the clock of its program.
  return isEdited(one) && (!isEdited(other) || time > otherTime);
}

function isEdited(document: AnnotationRecord): boolean {
  return timeOf(document) !== toMilliseconds(document.highlight.creationTime);
}

function timeOf({ highlight }: AnnotationRecord): number {
  return toMilliseconds(highlight.updatedTime) ?? 0;
}
