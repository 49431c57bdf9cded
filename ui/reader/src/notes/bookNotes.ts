import { getUserNotes, type NoteChanges, type NoteRecord, onNotesChanged } from '@velmora/annotations/sync';
import { makeAutoObservable, observableRef, runInAction } from 'mobx';

/** In milliseconds: a sync tells of each note that it sends, and the lists need not follow every one. */
const SYNC_PACE = 200;

/** All of the user's notes in the open book, and those that others share, kept as they are stored. */
class BookNotes {
  /** By the ids that they have now. */
  notes: ReadonlyMap<string, NoteRecord> = new Map();
  /** Undefined until the notes are there. */
  bookId: string | undefined = undefined;

  /** The ids that notes got when they were first synced, by those that open parts of the screen may still hold. */
  private readonly renamed = new Map<string, string>();
  /** The ids that these notes were listed by before. */
  private readonly keys = new Map<string, string>();

  constructor() {
    makeAutoObservable<this, 'renamed' | 'keys'>(
      this,
      { notes: observableRef, renamed: false, keys: false },
      { autoBind: true },
    );
  }

  /** But for drawings, which only other programs make and show. */
  get all(): NoteRecord[] {
    return [...this.notes.values()].filter(({ annotationType }) => annotationType !== 'Drawing');
  }

  get bookmarks(): NoteRecord[] {
    return this.all.filter(({ annotationType }) => annotationType === 'Bookmark');
  }

  get flashcards(): NoteRecord[] {
    return this.all.filter(({ annotationType }) => annotationType === 'flashcard');
  }

  currentId(noteId: string): string {
    return this.renamed.get(noteId) ?? noteId;
  }

  /** Stays the same while the book is open: an entry that the user is busy with must outlast the note's first sync. */
  keyOf({ noteId = '' }: NoteRecord): string {
    return this.keys.get(noteId) ?? noteId;
  }

  find(noteId: string): NoteRecord | undefined {
    return this.notes.get(this.currentId(noteId));
  }

  /** Returns the operation that closes the book. */
  open(bookId: string): () => void {
    // What changes while the notes are read is among them, or comes after them.
    let waiting: NoteChanges[] = [];
    let isClosed = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const takeAll = () => {
      clearTimeout(timer);
      timer = undefined;
      if (this.bookId !== bookId) return;
      this.take(waiting);
      waiting = [];
    };
    const remove = onNotesChanged((changes) => {
      waiting.push(changes);
      if (changes.isFromSync) timer ??= setTimeout(takeAll, SYNC_PACE);
      else takeAll();
    });
    const read = async () => getUserNotes().list({ bookId });
    read()
      .then((notes) => {
        if (isClosed) return;
        runInAction(() => {
          this.notes = new Map(notes.map((note) => [note.noteId!, note]));
          this.bookId = bookId;
        });
        takeAll();
      })
      .catch((error: unknown) => console.error('The notes of the book are missing:', error));
    return () => {
      isClosed = true;
      clearTimeout(timer);
      remove();
      // The notes of the next user are numbered from the start again.
      this.renamed.clear();
      this.keys.clear();
      runInAction(() => {
        this.notes = new Map();
        this.bookId = undefined;
      });
    };
  }

  private take(all: NoteChanges[]): void {
    if (all.length === 0) return;
    const notes = new Map(this.notes);
    for (const { changed, removed, renamed } of all) {
      for (const { from, to } of renamed) {
        this.renamed.set(from, to);
        const note = notes.get(from);
        notes.delete(from);
        if (!note || notes.has(to)) continue;
        this.keys.set(to, this.keyOf(note));
        notes.set(to, { ...note, noteId: to });
      }
      for (const noteId of removed) notes.delete(noteId);
      for (const note of changed) if (note.bookId === this.bookId) notes.set(note.noteId!, note);
    }
    this.notes = notes;
  }
}

export const bookNotes = new BookNotes();
