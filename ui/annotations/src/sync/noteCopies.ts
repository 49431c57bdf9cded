import { readDocument } from '@velmora/framework/documents';

import { type AnnotationRecord, isLocalId, type NoteRecord, referenceOf } from './annotationRecord.ts';
import { toDeleted } from './deletion.ts';
import { changeDocument } from './documents.ts';
import { toChanges } from './noteChanges.ts';
import type { NoteFacts } from './noteIndex.ts';
import { combineNotes, moveNote } from './noteMove.ts';
import type { UserNotes } from './userNotes.ts';

/** Puts notes that were sent from here, without an answer, under the ids by which the service tells of them. */
export async function findUnanswered(notes: UserNotes, list: NoteRecord[]): Promise<void> {
  if (list.length === 0) return;
  const { notes: known, unsent } = await notes.index.read();
  const sent = new Map<string | undefined, string>();
  for (const id of unsent) {
    const { noteId, reference } = known.get(id) ?? {};
    if (noteId && reference && isLocalId(noteId)) sent.set(reference, noteId);
  }
  for (const note of list) {
    const reference = referenceOf(note);
    const localNoteId = sent.get(reference);
    if (!localNoteId || !note.noteId) continue;
    sent.delete(reference);
    await moveNote(notes, localNoteId, note.noteId);
  }
}

/**
 * Makes one note of all that carry the same reference. Each was made by a request to create the same note: the
 * answer got lost, or the service carried the request out after it had been given up and sent again.
 */
export async function joinCopies(notes: UserNotes): Promise<void> {
  const { notes: known, doubled, deletedReferences } = await notes.index.read();
  if (doubled.size === 0) return;
  const groups = new Map<string, NoteFacts[]>();
  for (const reference of doubled) groups.set(reference, []);
  for (const facts of known.values()) if (notes.isOwn(facts)) groups.get(facts.reference ?? '')?.push(facts);

  for (const [reference, group] of groups) {
    const deletedId = deletedReferences.get(reference);
    if (group.length === 0 || (group.length === 1 && deletedId === undefined)) {
      doubled.delete(reference);
      continue;
    }
    // Every device chooses the same one.
    const [kept, ...copies] = group.filter(({ noteId }) => !isLocalId(noteId)).sort(compareIds);
    if (!kept) continue;
    for (const { noteId } of group.filter((facts) => isLocalId(facts.noteId))) {
      await moveNote(notes, noteId, kept.noteId);
    }
    for (const copy of copies) await joinCopy(notes, kept.id, copy);
    // The same id says that somebody took the deletion back at the service.
    if (deletedId && deletedId !== kept.id) await markDeleted(notes, kept);
  }
}

async function joinCopy(notes: UserNotes, keptId: string, facts: NoteFacts): Promise<void> {
  const { database } = notes;
  const copy = await readDocument<AnnotationRecord>(database, facts.id);
  if (!copy) return;
  let joined: AnnotationRecord | undefined;
  await changeDocument<AnnotationRecord>(database, keptId, (stored) => {
    const { localNoteId = copy.localNoteId, copyIds = [] } = stored ?? {};
    const ids = [...copyIds, facts.noteId, ...facts.otherIds];
    joined = stored && { ...combineNotes(stored, copy), localNoteId, copyIds: [...new Set(ids)] };
    return joined;
  });
  if (joined) notes.announce({ isFromSync: true, ...toChanges(joined) });
  // Without its reference, the deletion of the copy is none of the note itself.
  await changeDocument<AnnotationRecord>(database, facts.id, (stored) => {
    if (!stored) return undefined;
    // Left out, the service might keep it.
    const highlight = { ...stored.highlight, local_id: '' };
    return stored.highlight.local_id ? toDeleted({ ...stored, highlight }) : undefined;
  });
  notes.announce({ isFromSync: true, removed: [facts.noteId] });
}

async function markDeleted(notes: UserNotes, facts: NoteFacts): Promise<void> {
  if (facts.isDeleted) return;
  await changeDocument<AnnotationRecord>(notes.database, facts.id, (stored) => stored && toDeleted(stored));
  notes.announce({ isFromSync: true, removed: [facts.noteId, ...facts.otherIds] });
}

/** Short ids first: the service may count them up. */
function compareIds(one: NoteFacts, other: NoteFacts): number {
  return one.noteId.length - other.noteId.length || (one.noteId < other.noteId ? -1 : 1);
}
