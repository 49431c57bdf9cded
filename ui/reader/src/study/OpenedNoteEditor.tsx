import type { NoteRecord } from '@velmora/annotations/sync';
import { observer } from 'mobx-react-lite';

import { deletedNotes } from './deletedNotes.ts';
import { FlashcardEditor } from './FlashcardEditor.tsx';
import { noteDraft } from './noteDraft.ts';
import { NoteEditor } from './NoteEditor.tsx';
import { openedNote } from './openedNote.ts';
import { storeNote } from './storeNote.ts';

/** Edits what lists of notes, the deck or an explanation have opened. */
export const OpenedNoteEditor = observer(function OpenedNoteEditor({ onFailure }: { onFailure: () => void }) {
  const { note } = openedNote;
  if (!note) return null;
  const Editor = note.annotationType === 'flashcard' ? FlashcardEditor : NoteEditor;
  const close = () => openedNote.close();
  const save = async (edited: NoteRecord) => {
    try {
      await storeNote(edited);
      noteDraft.drop();
      close();
    } catch (error) {
      console.error('A note was not stored:', error);
      onFailure();
    }
  };
  return (
    <Editor
      key={note.noteId ?? note.creationTime}
      note={note}
      onSave={(edited) => void save(edited)}
      onDelete={() => {
        close();
        void deletedNotes.delete([note.noteId!]);
      }}
      onClose={close}
    />
  );
});
