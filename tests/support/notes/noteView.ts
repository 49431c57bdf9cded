import type { NoteChanges, NoteRecord, UserNotes } from '@velmora/annotations/sync';

/** The notes of a book as a window shows them: read once, and changed by what is told of them. */
export class NoteView {
  /** Undefined until they are read. */
  notes: Map<string, NoteRecord> | undefined;
  private readonly missed: NoteChanges[] = [];

  async open(notes: UserNotes, bookId: string): Promise<void> {
    const read = await notes.list({ bookId });
    this.notes = new Map(read.map((note) => [note.noteId!, note]));
    for (const changes of this.missed) this.take(changes);
  }

  take(changes: NoteChanges): void {
    const { notes } = this;
    if (!notes) {
      this.missed.push(changes);
      return;
    }
    for (const { from, to } of changes.renamed) {
      const note = notes.get(from);
      notes.delete(from);
      if (note && !notes.has(to)) notes.set(to, { ...note, noteId: to });
    }
    for (const noteId of changes.removed) notes.delete(noteId);
    for (const note of changes.changed) notes.set(note.noteId!, note);
  }
}
