import { getUserNotes, type NoteChanges, type NoteRecord, onNotesChanged } from '@velmora/annotations/sync';
import { makeAutoObservable, observableRef, runInAction } from 'mobx';

/** All of the user's notes in the open book, and those that are shared with him, kept as they are stored. */
class BookNotes {
  /** By the ids that they have now. */
  notes: ReadonlyMap<string, NoteRecord> = new Map();
  /** Undefined until the notes are there. */
  bookId: string | undefined = undefined;

  constructor() {
    makeAutoObservable(this, { notes: observableRef }, { autoBind: true });
  }

  get all(): NoteRecord[] {
    return [...this.notes.values()];
  }

  get bookmarks(): NoteRecord[] {
    return this.all.filter(({ annotationType }) => annotationType === 'Bookmark');
  }

  get flashcards(): NoteRecord[] {
    return this.all.filter(({ annotationType }) => annotationType === 'flashcard');
  }

  /** Returns the operation that closes the book. */
  open(bookId: string): () => void {
    // What changes while the notes are read is among them, or comes after them.
    const missed: NoteChanges[] = [];
    let isClosed = false;
    const remove = onNotesChanged((changes) => {
      if (this.bookId === bookId) this.take(changes);
      else missed.push(changes);
    });
    const read = async () => getUserNotes().list({ bookId });
    read()
      .then((notes) => {
        if (isClosed) return;
        runInAction(() => {
          this.notes = new Map(notes.map((note) => [note.noteId!, note]));
          this.bookId = bookId;
        });
        for (const changes of missed) this.take(changes);
      })
      .catch((error: unknown) => console.error('The notes of the book are missing:', error));
    return () => {
      isClosed = true;
      remove();
      runInAction(() => {
        this.notes = new Map();
        this.bookId = undefined;
      });
    };
  }

  private take({ changed, removed, renamed }: NoteChanges): void {
    const notes = new Map(this.notes);
    for (const { from, to } of renamed) {
      const note = notes.get(from);
      notes.delete(from);
      if (note && !notes.has(to)) notes.set(to, { ...note, noteId: to });
    }
    for (const noteId of removed) notes.delete(noteId);
    for (const note of changed) if (note.bookId === this.bookId) notes.set(note.noteId!, note);
    this.notes = notes;
  }
}

export const bookNotes = new BookNotes();
