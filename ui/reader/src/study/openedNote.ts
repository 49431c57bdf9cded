import type { NoteRecord } from '@velmora/annotations/sync';
import { makeAutoObservable, observableRef } from 'mobx';

/** The note or flashcard in the card beside the text that was opened elsewhere than in the text. */
class OpenedNote {
  note: NoteRecord | undefined = undefined;

  constructor() {
    makeAutoObservable(this, { note: observableRef });
  }

  /** One without an id is a new one. */
  open(note: NoteRecord): void {
    this.note = note;
  }

  close(): void {
    this.note = undefined;
  }
}

export const openedNote = new OpenedNote();
