import { getUserNotes, type NoteRecord } from '@velmora/annotations/sync';
import { makeAutoObservable, observableRef } from 'mobx';

import { reportStoreFailure } from './storeFailure.ts';

/**
 * Deletes notes at once, and keeps the last ones at hand for as long as they can be brought back. Tells the user when
 * the store fails.
 */
class DeletedNotes {
  notes: readonly NoteRecord[] = [];

  constructor() {
    makeAutoObservable(this, { notes: observableRef });
  }

  async delete(noteIds: string[]): Promise<void> {
    try {
      const deleted = await getUserNotes().delete(noteIds);
      // Whoever asks twice can still bring back what the first time deleted.
      if (deleted.length > 0) this.offer(deleted);
    } catch (error) {
      reportStoreFailure(error);
    }
  }

  async restore(): Promise<void> {
    const { notes } = this;
    this.forget();
    try {
      await getUserNotes().restore([...notes]);
    } catch (error) {
      reportStoreFailure(error);
      this.offer(notes);
    }
  }

  forget(isMeant: (note: NoteRecord) => boolean = () => true): void {
    this.offer(this.notes.filter((note) => !isMeant(note)));
  }

  private offer(notes: readonly NoteRecord[]): void {
    this.notes = notes;
  }
}

export const deletedNotes = new DeletedNotes();
