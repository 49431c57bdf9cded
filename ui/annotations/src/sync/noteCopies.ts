import {
  annotationId,
  type AnnotationRecord,
  isLocalId,
  type SavedAnnotation,
  toMilliseconds,
} from './annotationRecord.ts';
import { changeDocument, readDocument, tryRemove } from './documents.ts';
import type { NoteFacts } from './noteIndex.ts';
import { type NoteChanges, toDeleted, type UserNotes } from './userNotes.ts';

/**
 * Makes one note of all that carry the same reference. Each was made by a request to create the same note: the
 * answer got lost, or the service carried the request out after it had been given up and sent again.
 */
export async function joinCopies(notes: UserNotes, changes: NoteChanges): Promise<void> {
  const { notes: known, deletedReferences } = await notes.index.read();
  const groups = new Map<string, NoteFacts[]>();
  for (const facts of known.values()) {
    if (!facts.reference || !notes.isOwn(facts)) continue;
    groups.set(facts.reference, [...(groups.get(facts.reference) ?? []), facts]);
  }
  for (const [reference, group] of groups) {
    const deletedId = deletedReferences.get(reference);
    if (group.length === 1 && deletedId === undefined) continue;
    // Every device chooses the same one.
    const [kept, ...copies] = group.filter(({ noteId }) => !isLocalId(noteId)).sort(compareIds);
    if (!kept) continue;
    for (const { noteId } of group.filter((facts) => isLocalId(facts.noteId))) {
      await moveToServiceId(notes, { localNoteId: noteId, noteId: kept.noteId }, changes);
    }
    for (const copy of copies) await joinCopy(notes, kept.id, copy, changes);
    // The same id says that somebody took the deletion back at the service.
    if (deletedId && deletedId !== kept.id) await markDeleted(notes, kept, changes);
  }
}

/**
 * Puts a note that was made here under the id that the service gave it, with every edit made meanwhile.
 * It counts as sent when it still is the revision `sentRevision`.
 */
export async function moveToServiceId(
  { database }: UserNotes,
  { localNoteId, noteId, sentRevision }: { localNoteId: string; noteId: string; sentRevision?: string },
  changes: NoteChanges,
): Promise<void> {
  let written: string | undefined;
  for (;;) {
    const local = await readDocument<AnnotationRecord>(database, annotationId(localNoteId));
    if (!local) break;
    const synced = local._rev === sentRevision ? 'YES' : 'NO';
    const moved = { ...local, synced, localNoteId, highlight: { ...local.highlight, noteId } } as const;
    const answer = await changeDocument<AnnotationRecord>(database, annotationId(noteId), (stored) =>
      // Nobody but this move has written what is there, or else the user's work on both counts.
      stored && stored._rev !== written ? { ...combine(stored, local), localNoteId } : moved,
    );
    written = answer?.rev;
    if (await tryRemove(database, local)) break;
  }
  changes.renamed.push({ from: localNoteId, to: noteId });
}

async function joinCopy(
  { database }: UserNotes,
  keptId: string,
  facts: NoteFacts,
  changes: NoteChanges,
): Promise<void> {
  const copy = await readDocument<AnnotationRecord>(database, facts.id);
  if (!copy) return;
  let joined: AnnotationRecord | undefined;
  await changeDocument<AnnotationRecord>(database, keptId, (stored) => {
    const { localNoteId = copy.localNoteId, copyIds = [] } = stored ?? {};
    const ids = [...copyIds, facts.noteId, ...facts.otherIds];
    joined = stored && { ...combine(stored, copy), localNoteId, copyIds: [...new Set(ids)] };
    return joined;
  });
  // Without its reference, the deletion of the copy is none of the note itself.
  await changeDocument<AnnotationRecord>(database, facts.id, (stored) => {
    if (!stored) return undefined;
    const { local_id, ...highlight } = stored.highlight;
    return local_id === undefined ? undefined : toDeleted({ ...stored, highlight });
  });
  changes.removed.push(facts.noteId);
  if (joined && !joined.markDeleted) changes.changed.push(joined.highlight);
}

async function markDeleted({ database }: UserNotes, facts: NoteFacts, changes: NoteChanges): Promise<void> {
  if (facts.isDeleted) return;
  await changeDocument<AnnotationRecord>(database, facts.id, (stored) => stored && toDeleted(stored));
  changes.removed.push(facts.noteId, ...facts.otherIds);
}

/** The later edit of the two, and a deletion of either, under the id of the first. */
function combine(stored: SavedAnnotation, other: AnnotationRecord): AnnotationRecord {
  const timeOf = ({ highlight }: AnnotationRecord) => toMilliseconds(highlight.updatedTime) ?? 0;
  const { noteId, serverUpdatedTime } = stored.highlight;
  const combined: AnnotationRecord =
    timeOf(other) > timeOf(stored)
      ? { ...stored, synced: 'NO', highlight: { ...other.highlight, noteId, serverUpdatedTime } }
      : stored;
  return other.markDeleted && !stored.markDeleted ? toDeleted(combined) : combined;
}

/** Short ids first: the service may count them up. */
function compareIds(one: NoteFacts, other: NoteFacts): number {
  return one.noteId.length - other.noteId.length || (one.noteId < other.noteId ? -1 : 1);
}
