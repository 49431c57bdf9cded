import { getUserNotes, type NoteRecord } from '@velmora/annotations/sync';

import { deletedNotes } from '../notes/deletedNotes.ts';

let work: Promise<unknown> = Promise.resolve();

/**
 * Stores a note as it was written: a new one, or one that is there already. Each waits for the one before, so that
 * "Done" pressed twice, or a book that is closed meanwhile, makes no second note.
 */
export function storeNote(note: NoteRecord): Promise<NoteRecord> {
  const stored = work.then(async () => {
    const notes = getUserNotes();
    const noteId = note.noteId ?? (await findBegun(note));
    // They have a menu of their own, and may have changed there since the note was written.
    const { tags: _tags, ...written } = note;
    const edit = async () => (noteId ? notes.edit(noteId, written) : undefined);
    const edited = await edit();
    if (edited) return edited;
    // One that was deleted meanwhile comes back: somebody has just written in it.
    if (noteId) await notes.restore([{ ...note, noteId }]);
    return (await edit()) ?? notes.add({ ...note, noteId: undefined });
  });
  work = stored.catch(() => undefined);
  return stored;
}

type NotesHearer = (noteIds: readonly string[]) => void;

const editors = new Set<NotesHearer>();

/** Tells an editor which notes are about to be deleted, until the returned operation is called. */
export function beforeDeletion(hear: NotesHearer): () => void {
  editors.add(hear);
  return () => void editors.delete(hear);
}

/** Waits for what was written before. */
export function deleteNotes(noteIds: string[]): Promise<void> {
  for (const hear of editors) hear(noteIds);
  const deleted = work.then(() => deletedNotes.delete(noteIds));
  work = deleted;
  return deleted;
}

/** Who writes may not know yet that the note is stored: the time when it was begun tells. */
async function findBegun({ bookId, pageId, annotationType, creationTime }: NoteRecord) {
  if (creationTime === undefined) return undefined;
  const notes = getUserNotes();
  const others = await notes.list({ bookId, pageId, annotationType });
  return others.find((other) => other.creationTime === creationTime && notes.isOwn(other))?.noteId;
}
