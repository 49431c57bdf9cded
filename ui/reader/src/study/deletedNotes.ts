import { getUserNotes, type NoteRecord } from '@velmora/annotations/sync';
import { makeAutoObservable, observableRef, runInAction } from 'mobx';

/** Deletes notes at once, and keeps the last ones at hand for as long as they can be brought back. */
class DeletedNotes {
  notes: readonly NoteRecord[] = [];

  constructor() {
    makeAutoObservable(this, { notes: observableRef });
  }

  async delete(noteIds: string[]): Promise<void> {
    const deleted = await getUserNotes().delete(noteIds);
    runInAction(() => {
      this.notes = deleted;
    });
  }

  async restore(): Promise<void> {
    const { notes } = this;
    this.forget();
    await getUserNotes().restore([...notes]);
  }

  forget(): void {
    this.notes = [];
  }
}

export const deletedNotes = new DeletedNotes();
