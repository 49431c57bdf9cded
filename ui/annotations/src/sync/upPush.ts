import { readDocument } from '@velmora/framework/documents';
import { getLogger } from '@velmora/framework/logging';

import type { AnnotationClient } from './annotationClient.ts';
import {
  annotationId,
  type AnnotationRecord,
  isLocalId,
  type NoteRecord,
  type SavedAnnotation,
} from './annotationRecord.ts';
import { toRemoved } from './deletion.ts';
import { changeDocument, tryPut } from './documents.ts';
import type { NoteFacts } from './noteIndex.ts';
import { moveNote } from './noteMove.ts';
import type { UserNotes } from './userNotes.ts';

export interface Sending {
  notes: UserNotes;
  client: AnnotationClient;
  /**
   * Whether the store has everything that the service has. Only then does an edit replace no newer one unseen,
   * and only then is a note that was sent before, without an answer, known to be missing there.
   */
  isUpToDate: boolean;
  /** Whether an edit that is sent now might replace one that was made since. */
  isLate?: () => boolean;
}

const log = getLogger('AnnotationSync');

/**
 * Sends what the user changed here, one note after another; what fails stays unsent for the next time. True
 * when the service is to be read again: it took a new note or an edit, or time ran out.
 */
export async function sendLocalChanges(sending: Sending, annotationType?: string): Promise<boolean> {
  const { notes } = sending;
  const { notes: known, unsent } = await notes.index.read();
  const isSending = (facts: NoteFacts | undefined) =>
    facts && notes.isOwn(facts) && (!annotationType || facts.annotationType === annotationType);
  const ids = [...unsent].filter((id) => isSending(known.get(id))).sort();
  let isChanged = false;
  for (const id of ids) {
    try {
      const document = await readDocument<AnnotationRecord>(notes.database, id);
      if (document?.synced === 'NO' && (await send(sending, document))) isChanged = true;
    } catch (error) {
      log.error('failed to process', error);
    }
  }
  return isChanged;
}

async function send(sending: Sending, document: SavedAnnotation): Promise<boolean> {
  const { isUpToDate, isLate = () => false, notes } = sending;
  const { noteId, local_id } = document.highlight;
  if (!noteId) return false;
  if (!isLocalId(noteId)) {
    if (document.markDeleted) return sendDeletion(sending, document);
    if (!isUpToDate) return false;
    return isLate() || sendEdit(sending, document);
  }
  const sentId = document.movedTo ?? (await notes.index.resolve(noteId))?.noteId ?? noteId;
  if (!isLocalId(sentId)) {
    await moveNote(notes, noteId, sentId);
    return true;
  }
  if (local_id && !isUpToDate) return false;
  if (!document.markDeleted) return create(sending, noteId);
  await tryPut(notes.database, toRemoved(document));
  return false;
}

async function create({ notes, client }: Sending, localNoteId: string): Promise<boolean> {
  let sent: NoteRecord | undefined;
  // Stored before the note is sent: whatever happens to the answer, the note is known again by it.
  const answer = await changeDocument<AnnotationRecord>(
    notes.database,
    annotationId(localNoteId),
    (stored) => {
      if (!stored || stored.markDeleted || stored.movedTo) return undefined;
      sent = { ...stored.highlight, local_id: stored.highlight.local_id ?? notes.around.newReference() };
      return { ...stored, isSent: true, highlight: sent };
    },
  );
  if (!answer || !sent) return false;
  const saved = await client.update(structuredClone(sent));
  if (typeof saved !== 'object' || saved instanceof Error || !saved?.noteId) return false;
  await moveNote(notes, localNoteId, saved.noteId);
  return true;
}

async function sendEdit({ notes, client }: Sending, document: SavedAnnotation): Promise<boolean> {
  const failure = await client.update(structuredClone(document.highlight));
  if (failure) {
    log.error('A note stays unsent:', failure);
    return false;
  }
  // Until the service tells it again, nobody knows the time that it gave to this version.
  const { serverUpdatedTime: _replaced, ...highlight } = document.highlight;
  // An edit made meanwhile is a new revision and stays unsent.
  await tryPut(notes.database, { ...document, synced: 'YES', highlight } as SavedAnnotation);
  return true;
}

/** The note stays marked until the service lists it as deleted. */
async function sendDeletion({ notes, client }: Sending, { _id }: SavedAnnotation): Promise<false> {
  let deleted: NoteRecord | undefined;
  await changeDocument<AnnotationRecord>(notes.database, _id, (stored) => {
    deleted = stored?.markDeleted && { ...stored.highlight, status: 'Deleted' };
    return deleted && stored && !stored.isDeletionSent ? { ...stored, isDeletionSent: true } : undefined;
  });
  const failure = deleted && (await client.update(deleted));
  if (failure) log.error('A deletion stays unsent:', failure);
  return false;
}
