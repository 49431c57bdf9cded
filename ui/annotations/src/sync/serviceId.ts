import type { DocumentDatabase } from '@velmora/framework/documents';

import { annotationId, type AnnotationRecord, toMilliseconds } from './annotationRecord.ts';
import { changeDocument, readDocument, tryRemove } from './documents.ts';

/**
 * Puts a note that was made here under the id that the service gave it, with every edit made meanwhile.
 * It counts as sent when it still is the revision `sentRevision`.
 */
export async function moveToServiceId(
  database: DocumentDatabase,
  localNoteId: string,
  noteId: string,
  sentRevision?: string,
): Promise<void> {
  let written: string | undefined;
  for (;;) {
    const local = await readDocument<AnnotationRecord>(database, annotationId(localNoteId));
    if (!local) return;
    const synced = local._rev === sentRevision ? 'YES' : 'NO';
    const moved = { ...local, synced, localNoteId, highlight: { ...local.highlight, noteId } } as const;
    let isKept = false;
    const answer = await changeDocument<AnnotationRecord>(database, annotationId(noteId), (twin) => {
      isKept = twin !== undefined && twin._rev !== written && isToKeep(twin, local);
      // An open page may still ask for the twin by the local id.
      return isKept ? { ...twin!, localNoteId } : moved;
    });
    written = isKept ? undefined : answer?.rev;
    if (await tryRemove(database, local)) return;
  }
}

/**
 * Two copies are left when an earlier move was cut short. The one that was not deleted stays, as its twin
 * may have been deleted for being one too many; of two such copies the later.
 */
function isToKeep(twin: AnnotationRecord, local: AnnotationRecord): boolean {
  if (twin.markDeleted || local.markDeleted) return !twin.markDeleted;
  const timeOf = ({ highlight }: AnnotationRecord) => toMilliseconds(highlight.updatedTime) ?? 0;
  return timeOf(twin) >= timeOf(local);
}
