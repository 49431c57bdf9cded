import type { LibraryAnnotation } from '@velmora/annotations/library';
import { NoteConverter } from '@velmora/annotations/notes';
import type { AnnotationChanges, AnnotationInHand, DoneCallback } from '@velmora/annotations/study-options';
import type { NoteRecord } from '@velmora/annotations/sync';

import { studyPages } from '../notes/studyPages.ts';
import { deletedNotes } from './deletedNotes.ts';
import { noteDraft } from './noteDraft.ts';
import { storeNote } from './storeNote.ts';

/** A highlight is made in the page. What is written is stored first and then drawn: its page may be gone. */
export function createAnnotationChanges(bookId: string, onFailure: () => void): AnnotationChanges {
  const save = async (action: 'Add' | 'Update', annotation: AnnotationInHand, done: DoneCallback) => {
    const { pageId = '', id } = annotation;
    try {
      const note = { ...toNote(bookId, annotation), noteId: await findNoteId(id) };
      const { noteId = '' } = await storeNote(note);
      noteDraft.drop();
      done(action, annotation, pageId, noteId);
    } catch (error) {
      console.error('A note was not stored:', error);
      onFailure();
    }
  };

  return {
    Add: (annotation, done) => {
      const page = studyPages.active;
      if (!page || annotation.highlight) {
        void save('Add', annotation, done);
        return undefined;
      }
      const created = page.annotations.create(annotation);
      void page.whenStored(created.id).then((noteId) => {
        if (noteId) done('Add', created, page.page.item.id, noteId);
      });
      return created;
    },
    Update: (annotation, done) => void save('Update', annotation, done),
    Delete: ({ id }) =>
      void findNoteId(id).then((noteId) => (noteId ? deletedNotes.delete([noteId]) : undefined)),
    Get: (config) => studyPages.active?.annotations.get({ config }),
    Copy: (annotation, options) =>
      studyPages.active?.annotations.copyContent(annotation as LibraryAnnotation, options),
  };
}

/** An annotation as it is stored, apart from its id. */
export function toNote(
  bookId: string,
  { id: _id, pageId = '', ...annotation }: AnnotationInHand,
): NoteRecord {
  const converter = new NoteConverter({ bookId, pageId }, { get: () => 0 });
  return converter.toNote(annotation);
}

/** A page knows its own annotations by numbers. */
async function findNoteId(id: number | string | undefined): Promise<string | undefined> {
  return typeof id === 'number' ? studyPages.active?.whenStored(id) : id;
}
