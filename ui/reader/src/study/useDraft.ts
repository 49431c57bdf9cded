import type { NoteRecord } from '@velmora/annotations/sync';
import { useEffect, useEffectEvent, useState } from 'react';

import { bookNotes } from '../notes/bookNotes.ts';
import { noteDraft } from './noteDraft.ts';
import { beforeDeletion } from './storeNote.ts';

interface DraftOptions {
  /** Whether there is nothing in it that would be missed. */
  isVoid: (note: NoteRecord) => boolean;
  onSave: (note: NoteRecord) => void;
  onDelete: () => void;
  onClose: () => void;
}

/** A note in its editor. However that is closed, what was written is stored. */
export function useDraft(note: NoteRecord, { isVoid, onSave, onDelete, onClose }: DraftOptions) {
  // All else stays as it is stored, and may change elsewhere meanwhile.
  const [changes, setChanges] = useState<Partial<NoteRecord>>();
  const edited = { ...note, ...changes };
  const leave = (close: () => void) => {
    noteDraft.drop();
    close();
  };
  const remove = (close = onDelete) => {
    // Whoever takes the deletion back gets what was written last, too.
    if (!isVoid(edited)) void noteDraft.store();
    leave(close);
  };
  // Left open, it would bring back what a list has deleted.
  const giveWay = useEffectEvent((noteIds: readonly string[]) => {
    const { noteId } = note;
    // It may have got another id since it was opened.
    if (noteId && noteIds.some((id) => bookNotes.currentId(id) === bookNotes.currentId(noteId)))
      remove(onClose);
  });
  useEffect(() => beforeDeletion((noteIds) => giveWay(noteIds)), []);
  // Another note is opened in its place, or the book is closed.
  useEffect(() => () => void noteDraft.store(), []);
  return {
    edited,
    change: (changed: Partial<NoteRecord>) => {
      const next = { ...changes, ...changed };
      setChanges(next);
      noteDraft.keep({ ...note, ...next });
    },
    /** A new one in which nothing was written is stored only when its first words are wanted as they are. */
    finish: (isWanted = false) => {
      const isUntouched = !changes && (note.noteId !== undefined || !isWanted);
      // What is kept then is another note's, which could not be stored yet.
      if (isUntouched) onClose();
      else if (!note.noteId && isVoid(edited)) leave(onClose);
      else onSave(edited);
    },
    remove: note.noteId === undefined ? undefined : () => remove(),
  };
}
