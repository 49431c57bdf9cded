import { getUserNotes, type NoteRecord } from '@velmora/annotations/sync';

/** Stores a note as it was written: a new one, or one that has an id already. */
export async function storeNote(note: NoteRecord): Promise<NoteRecord> {
  const notes = getUserNotes();
  const edited = note.noteId && (await notes.edit(note.noteId, note));
  // One that was deleted meanwhile comes back: somebody has just written in it.
  return edited || notes.add({ ...note, noteId: undefined });
}
