import { readDocument, type StoredDocument } from '@velmora/framework/documents';
import { getLogger } from '@velmora/framework/logging';

import {
  annotationId,
  type AnnotationRecord,
  isTarvikDeleted,
  type NoteRecord,
  referenceOf,
  type SavedAnnotation,
} from './annotationRecord.ts';
import { toRemoved } from './deletion.ts';
import { withRevision } from './documents.ts';
import { isSameContent, mergeServiceNote } from './mergeRules.ts';
import { toChanges } from './noteChanges.ts';
import { findUnanswered, joinCopies } from './noteCopies.ts';
import type { NoteFacts } from './noteIndex.ts';
import { moveNote } from './noteMove.ts';
import type { UserNotes } from './userNotes.ts';

type Merge = (
  stored: SavedAnnotation | undefined,
  note: NoteRecord,
) => Omit<AnnotationRecord, '_id'> | 'removed' | undefined;

interface Step {
  note: NoteRecord;
  stored?: SavedAnnotation;
  write: StoredDocument & { highlight?: NoteRecord };
}

const BATCH = 200;

const log = getLogger('AnnotationSync');

/** Takes the service's notes into the store. False when one could not be stored and has to come again. */
export async function mergeServiceNotes(notes: UserNotes, list: NoteRecord[]): Promise<boolean> {
  try {
    // What an application that was closed has left half done.
    const { notes: known, unsent } = await notes.index.read();
    for (const id of unsent) {
      const { noteId, movedTo } = known.get(id) ?? {};
      if (noteId && movedTo) await moveNote(notes, noteId, movedTo);
    }
    const news = await leaveOutKnown(notes, list);
    await findUnanswered(notes, news);
    const deletions = news.filter(isTarvikDeleted);
    const others = news.filter((note) => !isTarvikDeleted(note));
    await mergeNotes(notes, others, mergeServiceNote);
    // Before the deletions: an edit of a copy that is deleted belongs to the note that stays.
    await joinCopies(notes);
    await mergeNotes(notes, deletions, mergeServiceNote);
    return true;
  } catch (error) {
    log.error('failed to process', error);
    return false;
  }
}

/** Takes over what a course shares with the user. */
export async function mergeSharedNotes(
  notes: UserNotes,
  courseId: string,
  list: NoteRecord[],
): Promise<void> {
  const shared = await leaveOutKnown(
    notes,
    list.filter((note) => !notes.isOwn(note)),
  );
  const merge: Merge = (stored, note) => {
    if (!isTarvikDeleted(note)) return { synced: 'YES', highlight: note };
    // Another course of the user may share it now.
    return stored?.highlight.courseId === courseId ? 'removed' : undefined;
  };
  await mergeNotes(notes, shared, merge);
}

/** Removes the course's notes that are not on the list. */
export async function keepShared(notes: UserNotes, courseId: string, list: NoteRecord[]): Promise<void> {
  const ids = new Set(
    list.filter((note) => !isTarvikDeleted(note)).map(({ noteId }) => annotationId(noteId)),
  );
  const isLeft = (facts: NoteFacts) => facts.courseId === courseId && !ids.has(facts.id);
  await removeShared(notes, await findShared(notes, isLeft));
}

/** Notes of others. */
export function findShared(notes: UserNotes, isWanted: (facts: NoteFacts) => boolean): Promise<NoteFacts[]> {
  return notes.index.find((facts) => isWanted(facts) && !notes.isOwn(facts));
}

export async function removeShared(notes: UserNotes, leaving: NoteFacts[]): Promise<void> {
  const gone = leaving.map(({ noteId }) => ({ noteId }));
  await mergeNotes(notes, gone, (stored) => stored && 'removed');
}

async function leaveOutKnown(notes: UserNotes, list: NoteRecord[]): Promise<NoteRecord[]> {
  const { notes: known } = await notes.index.read();
  return list.filter(({ noteId, serverUpdatedTime }) => {
    const time = known.get(annotationId(noteId))?.serverUpdatedTime;
    return time === undefined || time !== serverUpdatedTime;
  });
}

async function mergeNotes(notes: UserNotes, list: NoteRecord[], merge: Merge): Promise<void> {
  const { notes: known } = await notes.index.read();
  for (let start = 0; start < list.length; start += BATCH) {
    let open = list.slice(start, start + BATCH);
    for (let attempt = 0; open.length > 0; attempt += 1) {
      // A wrong guess shows as a conflict, except for a deletion, which writes nothing.
      const isStored = (note: NoteRecord) =>
        attempt > 0 || known.has(annotationId(note.noteId)) || isTarvikDeleted(note);
      const steps = await Promise.all(open.map((note) => plan(notes, note, isStored(note), merge)));
      open = await write(notes, steps.flat());
    }
  }
}

async function plan(notes: UserNotes, note: NoteRecord, isStored: boolean, merge: Merge): Promise<Step[]> {
  const _id = annotationId(note.noteId);
  const stored = isStored ? await readDocument<AnnotationRecord>(notes.database, _id) : undefined;
  const merged = merge(stored, note);
  if (!merged) return [];
  if (merged !== 'removed') return [{ note, stored, write: withRevision({ ...merged, _id }, stored?._rev) }];
  // The user may have deleted it elsewhere.
  const isDeleted = Boolean(stored?.markDeleted || referenceOf(note));
  return stored ? [{ note, stored, write: toRemoved(stored, isDeleted) }] : [];
}

/** Answers the notes that are to be merged again, with what another write has left meanwhile. */
async function write(notes: UserNotes, steps: Step[]): Promise<NoteRecord[]> {
  if (steps.length === 0) return [];
  const answers = await notes.database.bulkDocs(steps.map((step) => step.write));
  const open: NoteRecord[] = [];
  const refused: NoteRecord[] = [];
  const told: AnnotationRecord[] = [];
  for (const [index, step] of steps.entries()) {
    const answer = answers[index];
    if (!answer || !('error' in answer)) told.push(...describe(step));
    else if (answer.name === 'conflict') open.push(step.note);
    else refused.push(step.note);
  }
  notes.announce({ isFromSync: true, ...toChanges(...told) });
  if (refused.length > 0) throw new Error('The database refused notes of the service.');
  return open;
}

/** The document that is now there, or was; none when nobody sees a difference. */
function describe({ stored, write: written }: Step): AnnotationRecord[] {
  if ('_deleted' in written) return stored && !stored.markDeleted ? [{ ...stored, markDeleted: 'true' }] : [];
  const record = written as AnnotationRecord;
  return stored && isSameContent(stored.highlight, record.highlight) ? [] : [record];
}
