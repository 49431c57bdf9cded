import type { NoteRecord } from '@velmora/annotations/sync';
import { getObjectInStorage, getSignedIn } from '@velmora/framework/storage';

import { storeBookValue } from '../book/viewSettings.ts';
import { storeNote } from './storeNote.ts';

/** Several users of one machine may each have left one. */
const nameOf = () => `noteDraft_${getSignedIn().userId}`;

/** The note that is being written, as far as it has come: it outlives the editor, and the application. */
export const noteDraft = {
  keep: (note: NoteRecord): void => storeBookValue(nameOf(), note),

  drop: (): void => localStorage.removeItem(nameOf()),

  /** Makes a note of what was left. What can't be stored now stays for the next time. */
  async store(): Promise<void> {
    const note = getObjectInStorage<NoteRecord>(nameOf());
    if (!note) return;
    noteDraft.drop();
    try {
      await storeNote(note);
    } catch (error) {
      console.error('A note that was begun is kept until it can be stored:', error);
      if (!getObjectInStorage(nameOf())) noteDraft.keep(note);
    }
  },
};
