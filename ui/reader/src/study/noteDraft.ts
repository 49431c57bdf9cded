import { getUserNotes, type NoteRecord, syncInTime, toMilliseconds } from '@velmora/annotations/sync';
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
  keep(note: NoteRecord, writtenAt = Date.now()): void {
    keepObject(nameOf(), note);
    void copy(note, writtenAt);
  },

  drop(): void {
    if (localStorage.getItem(nameOf()) === null) return;
    localStorage.removeItem(nameOf());
    void copy();
  },

  /**
   * For the end. A note that was changed would give way to newer words of another device, unless these are read before it
   * is stored. Without an answer it waits for the next start.
   */
  async storeLast(): Promise<void> {
    const note = getObjectInStorage<NoteRecord>(nameOf());
    if (note && (!note.noteId || (await syncInTime()))) await noteDraft.storeLeft();
  },

  /** For the start: what was left in an editor is stored, however the application ended. */
  async storeLeft(): Promise<void> {
    const time = readTime();
    const kept = getObjectInStorage<NoteRecord>(nameOf());
    // Another note may be begun while this one is on its way.
    localStorage.removeItem(nameOf());
    const left = await readDraftCopy(nameOf());
    const note = left && left.time >= time ? left.note : kept;
    if (!note) return;
    const writtenAt = Math.max(left?.time ?? 0, time);
    const isStored = await storeOrKeep(note, writtenAt);
    if (isStored && readTime() === time) await copy();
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

/** Begins at once where no time is given: a deletion that comes next waits for it. */
async function storeOrKeep(note: NoteRecord, writtenAt?: number): Promise<boolean> {
  try {
    await (writtenAt === undefined ? storeNote(note) : storeDated(note, writtenAt));
    return true;
  } catch (error) {
    // Until it can be stored it is kept, but only as long as no other note is written.
    reportStoreFailure(error);
    if (!getObjectInStorage(nameOf())) noteDraft.keep(note, writtenAt);
    return false;
  }
}

/**
 * Stores the draft as old as it is, so that it replaces nothing newer when it is sent. Where another device has written
 * in the note since, it becomes a note of its own.
 */
async function storeDated(draft: NoteRecord, writtenAt: number): Promise<void> {
  const dated = { ...draft, updatedTime: writtenAt };
  const stored = draft.noteId ? await getUserNotes().find(draft.noteId) : undefined;
  const storedTime = toMilliseconds(stored?.updatedTime) ?? 0;
  // What was written on is older than the draft, whatever the clocks say.
  const isNewer = stored && storedTime >= writtenAt && storedTime !== toMilliseconds(draft.updatedTime);
  if (isNewer && hasWordsOf(stored, draft)) return;
  const isApart = isNewer && !hasWordsOf(draft, stored);
  await storeNote(isApart ? { ...dated, noteId: undefined, creationTime: writtenAt } : dated);
}

function hasWordsOf(note: NoteRecord, other: NoteRecord): boolean {
  const texts = textsOf(note);
  return textsOf(other).every((text, place) => texts[place]!.includes(text));
}

function readTime(): number {
  return getObjectInStorage<number>(timeNameOf()) ?? 0;
}

/**
 * The browser brings local storage to the disk about once a minute, and the database at once. After a crash the
 * former lacks the last words, or has those of a note that was finished since.
 */
function copy(note?: NoteRecord, time = Date.now()): Promise<void> {
  keepObject(timeNameOf(), time);
  return writeDraftCopy(nameOf(), { note, time });
}

/** With the time when it was begun, by which a note is known from its first word. */
function wordsOf(note: NoteRecord): string {
  return JSON.stringify([note.creationTime, ...textsOf(note)]);
}

function textsOf(note: NoteRecord): string[] {
  const { term, definition } = readSides(note);
  return [note.highlight?.noteText ?? '', term, definition];
}
