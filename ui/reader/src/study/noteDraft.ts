import type { NoteRecord } from '@velmora/annotations/sync';
import { getObjectInStorage, getSignedIn } from '@velmora/framework/storage';

import { storeBookValue } from '../book/storeBookValue.ts';
import { readSides } from './flashcards.ts';
import { storeNote } from './storeNote.ts';

/** Several users of one machine may each have left one. */
const nameOf = () => `noteDraft_${getSignedIn().userId}`;

/** The note that is being written, as far as it has come: it outlives the editor, and the application. */
export const noteDraft = {
  keep: (note: NoteRecord): void => storeBookValue(nameOf(), note),

  drop: (): void => localStorage.removeItem(nameOf()),

  /** The note is stored. Another one, or more words, may have been begun while it was. */
  dropStored(note: NoteRecord): void {
    const draft = getObjectInStorage<NoteRecord>(nameOf());
    if (draft && wordsOf(draft) === wordsOf(note)) noteDraft.drop();
  },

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

/** With the time when it was begun, by which a note is known from its first word. */
function wordsOf(note: NoteRecord): string {
  const { term, definition } = readSides(note);
  return JSON.stringify([note.creationTime, note.highlight?.noteText ?? '', term, definition]);
}
