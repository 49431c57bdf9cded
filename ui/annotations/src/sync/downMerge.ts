import type { StoredDocument } from '@velmora/framework/documents';
import { getLogger } from '@velmora/framework/logging';

import {
  annotationId,
  type AnnotationRecord,
  isLocalId,
  isTarvikDeleted,
  type NoteRecord,
} from './annotationRecord.ts';
import type { AnnotationStore } from './annotationStore.ts';
import { readDocument, withRevision } from './documents.ts';
import { mergeServiceNote } from './mergeRules.ts';
import type { NoteFacts } from './noteIndex.ts';
import { moveToServiceId } from './serviceId.ts';

type Write = StoredDocument & { _deleted?: true };

const BATCH = 200;

const log = getLogger('AnnotationSync');

/** Takes the service's notes into the store. False when one could not be stored and has to come again. */
export async function mergeServiceNotes(store: AnnotationStore, notes: NoteRecord[]): Promise<boolean> {
  const known = await store.index.read();
  let isComplete = await recogniseOwnNotes(store, notes, known);
  for (let start = 0; start < notes.length; start += BATCH) {
    const isStored = await mergeBatch(store, notes.slice(start, start + BATCH), known);
    isComplete = isComplete && isStored;
  }
  return isComplete;
}

/** Notes made here whose creation the service carried out, though its answer never arrived. */
async function recogniseOwnNotes(
  store: AnnotationStore,
  notes: NoteRecord[],
  known: ReadonlyMap<string, NoteFacts>,
): Promise<boolean> {
  const localNotes = [...known.values()].filter(({ noteId, reference }) => reference && isLocalId(noteId));
  const localIds = new Map(localNotes.map(({ reference, noteId }) => [reference, noteId]));
  try {
    for (const { noteId, local_id } of notes) {
      const localNoteId = local_id && localIds.get(local_id);
      if (localNoteId && noteId) await moveToServiceId(store.database, localNoteId, noteId);
    }
    return true;
  } catch (error) {
    log.error('failed to process', error);
    return false;
  }
}

async function mergeBatch(
  store: AnnotationStore,
  notes: NoteRecord[],
  known: ReadonlyMap<string, NoteFacts>,
): Promise<boolean> {
  let isComplete = true;
  let open = notes;
  for (let attempt = 0; open.length > 0; attempt += 1) {
    try {
      const merge = async (note: NoteRecord) => {
        const id = annotationId(note.noteId);
        // A wrong guess shows as a conflict, except for a deletion, which writes nothing.
        const isStored = attempt > 0 || known.has(id) || isTarvikDeleted(note);
        const stored = isStored ? await readDocument<AnnotationRecord>(store.database, id) : undefined;
        return { note, write: toWrite(id, stored, mergeServiceNote(stored, note)) };
      };
      const merges = (await Promise.all(open.map(merge))).filter(hasWrite);
      const answers = await store.database.bulkDocs(merges.map(({ write }) => write));
      const failures = merges.flatMap(({ note }, index) => {
        const answer = answers[index];
        return answer && 'error' in answer ? [{ note, name: answer.name }] : [];
      });
      // Another write came between: the note is merged again, with what that write left.
      open = failures.filter(({ name }) => name === 'conflict').map(({ note }) => note);
      if (open.length < failures.length) throw new Error('The database refused notes of the service.');
    } catch (error) {
      log.error('failed to process', error);
      isComplete = false;
      open = [];
    }
  }
  return isComplete;
}

function toWrite(
  id: string,
  stored: (AnnotationRecord & { _rev: string }) | undefined,
  merged: ReturnType<typeof mergeServiceNote>,
): Write | undefined {
  if (!merged) return undefined;
  if (merged === 'removed') return stored && { _id: id, _rev: stored._rev, _deleted: true };
  return withRevision({ ...merged, _id: id }, stored?._rev);
}

function hasWrite(merge: { note: NoteRecord; write?: Write }): merge is { note: NoteRecord; write: Write } {
  return merge.write !== undefined;
}
