import { getUserNotes, type NoteRecord } from '@velmora/annotations/sync';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';

import { bookNotes } from '../notes/bookNotes.ts';
import { reportStoreFailure } from '../notes/storeFailure.ts';
import { findNotedWords } from './findWords.ts';
import { FlashcardEditor } from './FlashcardEditor.tsx';
import { noteDraft } from './noteDraft.ts';
import { NoteEditor } from './NoteEditor.tsx';
import { openedNote } from './openedNote.ts';
import { SharedNote } from './SharedNote.tsx';
import { deleteNotes, storeNote } from './storeNote.ts';

/** Edits what lists of notes, the deck or an explanation have opened. */
export const OpenedNoteEditor = observer(function OpenedNoteEditor() {
  const { note: opened } = openedNote;
  // The next book begins without it.
  useEffect(() => () => openedNote.close(), []);
  if (!opened) return null;
  // A sync may have brought another text since.
  const note = bookNotes.find(opened.noteId ?? '') ?? opened;
  if (!getUserNotes().isOwn(note) && note.noteId)
    return <SharedNote note={note} onClose={() => openedNote.close()} />;
  const Editor = note.annotationType === 'flashcard' ? FlashcardEditor : NoteEditor;
  const close = () => openedNote.close();
  const save = async (edited: NoteRecord) => {
    try {
      await storeNote(edited);
      noteDraft.dropStored(edited);
      // Another one may have taken its place.
      if (openedNote.note === opened) close();
    } catch (error) {
      reportStoreFailure(error);
    }
  };
  return (
    <Editor
      key={opened.noteId ?? opened.creationTime}
      note={note}
      findWords={() => findNotedWords(note.noteId ?? '')}
      onSave={(edited) => void save(edited)}
      onDelete={() => {
        close();
        void deleteNotes([note.noteId!]);
      }}
      onClose={close}
    />
  );
});
