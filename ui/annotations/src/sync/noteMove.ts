import type { DocumentDatabase } from '@velmora/framework/documents';

import {
  annotationId,
  type AnnotationRecord,
  type SavedAnnotation,
  toMilliseconds,
} from './annotationRecord.ts';
import { toDeleted } from './deletion.ts';
import { changeDocument, readDocument, tryRemove } from './documents.ts';

/**
 * Puts a note that was made here under the id that the service gave it, with every edit made since it was sent.
 * From the first step on nobody edits the old document: whoever finds it there finishes the move.
 */
export async function moveNote(
  database: DocumentDatabase,
  localNoteId: string,
  noteId: string,
): Promise<void> {
  const id = annotationId(localNoteId);
  await changeDocument<AnnotationRecord>(database, id, (stored) =>
    stored && !stored.movedTo ? { ...stored, movedTo: noteId } : undefined,
  );
  const local = await readDocument<AnnotationRecord>(database, id);
  if (local?.movedTo) await finishMove(database, local, local.movedTo);
}

export async function finishMove(
  database: DocumentDatabase,
  local: SavedAnnotation,
  noteId: string,
): Promise<void> {
  const localNoteId = local.highlight.noteId;
  await changeDocument<AnnotationRecord>(database, annotationId(noteId), (stored) => {
    if (stored?.localNoteId === localNoteId) return undefined;
    if (stored) {
      const combined = combineNotes(stored, local);
      const { local_id } = local.highlight;
      return { ...combined, localNoteId, highlight: { local_id, ...combined.highlight } };
    }
    const synced = local.isSent ? 'YES' : 'NO';
    return { ...local, synced, movedTo: undefined, localNoteId, highlight: { ...local.highlight, noteId } };
  });
  await tryRemove(database, local);
}

/**
 * One note of two that were the same: the later edit, and a deletion of either. A note that was sent just as it
 * is holds no edit.
 */
export function combineNotes(stored: SavedAnnotation, other: AnnotationRecord): AnnotationRecord {
  const timeOf = ({ highlight }: AnnotationRecord) => toMilliseconds(highlight.updatedTime) ?? 0;
  const { noteId, serverUpdatedTime } = stored.highlight;
  const isLater = !other.isSent && isEdited(other) && (!isEdited(stored) || timeOf(other) > timeOf(stored));
  const highlight = { ...other.highlight, noteId, serverUpdatedTime };
  const combined: AnnotationRecord = isLater
    ? { ...stored, synced: 'NO', isSent: undefined, highlight }
    : stored;
  return other.markDeleted && !stored.markDeleted ? toDeleted(combined) : combined;
}

/** Any edit is later than what the note began with, however slow the clock of its program. */
function isEdited({ highlight: { creationTime, updatedTime } }: AnnotationRecord): boolean {
  return toMilliseconds(updatedTime) !== toMilliseconds(creationTime);
}
