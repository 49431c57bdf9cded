import type { NoteRecord } from '@velmora/annotations/sync';

import { isDeleted, type Note, type NoteBook } from '../../../sandbox/src/annotations/noteBook.ts';
import type { NoteHistory } from './noteHistory.ts';
import { pick, type Random } from './turns.ts';

const HOUR = 3_600_000;

interface Surroundings {
  random: Random;
  book: NoteBook;
  history: NoteHistory;
  users: string[];
  now: () => number;
  nextNumber: () => number;
  /** Place and type of a new note. */
  choosePlace: () => NoteRecord;
  /** Whether all machines know the note as it is: otherwise two edits stand against each other. */
  isSettled: (note: Note) => boolean;
}

/** Works on the same notes, sees what it edits, has a clock that is an hour behind, and knows nothing of references. */
export class OtherProgram {
  private readonly around: Surroundings;

  constructor(around: Surroundings) {
    this.around = around;
  }

  act(): void {
    const { random, book, history, isSettled } = this.around;
    const chance = random();
    const notes = book.list().filter((note) => !isDeleted(note) && isSettled(note));
    const latest = notes.toSorted((one, other) => (one.serverUpdatedTime < other.serverUpdatedTime ? 1 : -1));
    const note = latest.length > 0 ? pick(random, latest.slice(0, 3)) : undefined;
    if (chance < 0.2 || !note) this.import();
    else if (chance < 0.3 && !String(note.label).includes('drawing') && !this.hasCopies(note)) {
      history.delete(note as NoteRecord).isDone = true;
      book.delete(note.userId, note.noteId);
    } else this.edit(note);
  }

  edit(note: Note): void {
    const { random, book, history, now, nextNumber } = this.around;
    const edited = {
      ...note,
      highlight: { noteText: `elsewhere ${nextNumber()}` },
      updatedTime: now() - HOUR,
    };
    // It may keep only what it knows.
    if (random() < 0.3) delete (edited as NoteRecord).local_id;
    history.editElsewhere(note as NoteRecord, edited as NoteRecord);
    book.replace(note.userId, edited);
  }

  /** Its references are numbers of its own, which begin anew on each machine. */
  private import(): void {
    const { random, book, history, users, now, nextNumber, choosePlace } = this.around;
    const userId = pick(random, users);
    const notes = Array.from({ length: pick(random, [1, 2, 120]) }, (_, index) => {
      const label = `${userId} ${nextNumber()}`;
      history.write(label);
      const odd = {
        ...(index % 2 && { updatedTime: now() - HOUR }),
        ...(index % 3 && { local_id: `local${index}` }),
      };
      return { label, ...choosePlace(), shared: false, ...odd };
    });
    book.create(userId, notes as Partial<Note>[]);
  }

  /** A request that arrived twice has made two notes, until a machine joins them. */
  private hasCopies({ label }: Note): boolean {
    return this.around.book.list().filter((note) => note.label === label).length > 1;
  }
}
