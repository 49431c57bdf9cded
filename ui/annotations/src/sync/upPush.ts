import { getLogger } from '@velmora/framework/logging';

import {
  annotationId,
  type AnnotationRecord,
  isLocalId,
  type NoteRecord,
  type SavedAnnotation,
} from './annotationRecord.ts';
import type { AnnotationStore } from './annotationStore.ts';
import { ask } from './callback.ts';
import { changeDocument, readDocument, tryPut, tryRemove } from './documents.ts';
import { moveToServiceId } from './serviceId.ts';

export interface NoteSender {
  createTARVIKHighLight(document: AnnotationRecord, callback: (answer: unknown) => void): Promise<void>;
  saveTARVIKHighLight(document: AnnotationRecord, callback: (error: unknown) => void): Promise<void>;
}

export interface LocalChanges {
  annotationType?: string;
  /**
   * Whether the store has everything that the service has. Only then is a note that was sent before, without
   * an answer, known to be missing there.
   */
  isUpToDate: boolean;
}

const log = getLogger('AnnotationSync');

/** Sends what the user changed here, one note after another; what fails stays unsent for the next time. */
export async function sendLocalChanges(
  store: AnnotationStore,
  sender: NoteSender,
  { annotationType, isUpToDate }: LocalChanges,
): Promise<void> {
  const unsent = await store.index.find(
    (facts) =>
      facts.isUnsent && store.isOwn(facts) && (!annotationType || facts.annotationType === annotationType),
  );
  const sentNotes = await store.index.find(
    ({ noteId, reference }) => Boolean(reference) && !isLocalId(noteId),
  );
  const sentIds = new Map(sentNotes.map(({ reference, noteId }) => [reference, noteId]));

  const send = async (document: SavedAnnotation) => {
    const { noteId, local_id } = document.highlight;
    if (!noteId) return;
    const sentId = local_id && sentIds.get(local_id);
    if (!isLocalId(noteId)) await sendChange(store, sender, document);
    else if (sentId) await moveToServiceId(store.database, noteId, sentId);
    else if (local_id && !isUpToDate) return;
    else if (document.markDeleted) await tryRemove(store.database, document);
    else await create(store, sender, noteId);
  };
  for (const { id } of unsent) {
    try {
      const document = await readDocument<AnnotationRecord>(store.database, id);
      if (document?.synced === 'NO') await send(document);
    } catch (error) {
      log.error('failed to process', error);
    }
  }
}

async function create(store: AnnotationStore, sender: NoteSender, localNoteId: string): Promise<void> {
  let sent: AnnotationRecord | undefined;
  // Stored before the note is sent: whatever happens to the answer, the note is known again by it.
  const answer = await changeDocument<AnnotationRecord>(
    store.database,
    annotationId(localNoteId),
    (stored) => {
      const local_id = stored?.highlight.local_id ?? store.newReference();
      sent = stored && { ...stored, highlight: { ...stored.highlight, local_id } };
      return sent;
    },
  );
  if (!answer || !sent || sent.markDeleted) return;
  const copy = structuredClone(sent);
  const [saved] = await ask((done) => sender.createTARVIKHighLight(copy, done));
  if (isSaved(saved)) await moveToServiceId(store.database, localNoteId, saved.noteId, answer.rev);
}

async function sendChange(
  store: AnnotationStore,
  sender: NoteSender,
  document: SavedAnnotation,
): Promise<void> {
  const copy = structuredClone(document);
  if (document.markDeleted) copy.highlight.status = 'Deleted';
  const [error] = await ask((done) => sender.saveTARVIKHighLight(copy, done));
  if (error) log.error('A note stays unsent:', error);
  // A deletion stays until the service lists it; an edit made meanwhile is a new revision and stays unsent.
  else if (!document.markDeleted)
    await tryPut(store.database, { ...document, synced: 'YES' } as SavedAnnotation);
}

function isSaved(answer: unknown): answer is NoteRecord & { noteId: string } {
  return typeof answer === 'object' && answer !== null && !(answer instanceof Error) && 'noteId' in answer;
}
