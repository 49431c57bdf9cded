import type { NoteRecord } from '@velmora/annotations/sync';
import { getObjectInStorage, getSignedIn, keepObject } from '@velmora/framework/storage';

import { reportStoreFailure } from '../notes/storeFailure.ts';
import { readDraftCopy, writeDraftCopy } from './draftCopy.ts';
import { readSides } from './flashcards.ts';
import { storeNote } from './storeNote.ts';

/** Several users of one machine may each have left one. */
const nameOf = () => `noteDraft_${getSignedIn().userId}`;
const timeNameOf = () => `noteDraftTime_${getSignedIn().userId}`;

/** The note that is being written, as far as it has come: it outlives the editor, and the application. */
export const noteDraft = {
  keep(note: NoteRecord): void {
    keepObject(nameOf(), note);
    void copy(note);
  },

  drop(): void {
    if (localStorage.getItem(nameOf()) === null) return;
    localStorage.removeItem(nameOf());
    void copy();
  },

  /** For the start: what an earlier run of the application has left is stored, however that ended. */
  async storeLeft(): Promise<void> {
    const time = readTime();
    const kept = getObjectInStorage<NoteRecord>(nameOf());
    // Another note may be begun while this one is on its way.
    localStorage.removeItem(nameOf());
    const left = await readDraftCopy(nameOf());
    const note = left && left.time >= time ? left.note : kept;
    if (note && (await storeOrKeep(note)) && readTime() === time) await copy();
  },

  /** The note is stored. Another one, or more words, may have been begun while it was. */
  dropStored(note: NoteRecord): void {
    const draft = getObjectInStorage<NoteRecord>(nameOf());
    if (draft && wordsOf(draft) === wordsOf(note)) noteDraft.drop();
  },

  /** Makes a note of what was left. Until it is stored, and when it can't be, it stays for the next time. */
  async store(): Promise<void> {
    const note = getObjectInStorage<NoteRecord>(nameOf());
    if (note && (await storeOrKeep(note))) noteDraft.dropStored(note);
  },
};

async function storeOrKeep(note: NoteRecord): Promise<boolean> {
  try {
    await storeNote(note);
    return true;
  } catch (error) {
    // Until it can be stored it is kept, but only as long as no other note is written.
    reportStoreFailure(error);
    if (!getObjectInStorage(nameOf())) noteDraft.keep(note);
    return false;
  }
}

function readTime(): number {
  return getObjectInStorage<number>(timeNameOf()) ?? 0;
}

/**
 * The browser brings local storage to the disk about once a minute, and the database at once. After a crash the
 * former lacks the last words, or has those of a note that was finished since.
 */
function copy(note?: NoteRecord): Promise<void> {
  const time = Date.now();
  keepObject(timeNameOf(), time);
  return writeDraftCopy(nameOf(), { note, time });
}

/** With the time when it was begun, by which a note is known from its first word. */
function wordsOf(note: NoteRecord): string {
  const { term, definition } = readSides(note);
  return JSON.stringify([note.creationTime, note.highlight?.noteText ?? '', term, definition]);
}
