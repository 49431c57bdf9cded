import { AnnotationConstants } from '@velmora/annotations/library';
import { NoteConverter } from '@velmora/annotations/notes';
import type { AnnotationChanges, AnnotationInHand, DoneCallback } from '@velmora/annotations/study-options';
import type { NoteRecord } from '@velmora/annotations/sync';

import { reportStoreFailure } from '../notes/storeFailure.ts';
import { noteDraft } from './noteDraft.ts';
import type { SelectionSource } from './selectionSource.ts';
import { deleteNotes, storeNote } from './storeNote.ts';

/** Keeps what the study tools make of a selection or a highlight. */
export function createAnnotationChanges(
  bookId: string,
  pages: SelectionSource,
  onCopiedPart: () => void,
): AnnotationChanges {
  /** The notes of what was made here, by the times when it was begun. */
  const made = new Map<number | undefined, Promise<string | undefined>>();

  const findNoteId = async ({ id, pageId, createdTime }: AnnotationInHand) => {
    if (typeof id !== 'number') return id;
    const noteId = made.get(createdTime);
    if (noteId) return noteId;
    // Pages number their annotations alike, anew each time that they open, and an editor may outlive its page.
    return pageId && pageId !== pages.item?.id ? undefined : pages.whenStored(id);
  };

  const save = async (action: 'Add' | 'Update', annotation: AnnotationInHand, done: DoneCallback) => {
    const { pageId = '' } = annotation;
    try {
      const note = toNote(bookId, annotation);
      const { noteId = '' } = await storeNote({ ...note, noteId: await findNoteId(annotation) });
      noteDraft.dropStored(note);
      done(action, annotation, pageId, noteId);
    } catch (error) {
      reportStoreFailure(error);
    }
  };

  return {
    Add: (annotation, done) => {
      // One from an editor was described when that was opened: its page may be gone by now.
      const created = annotation.highlight ? undefined : pages.create?.(annotation);
      if (created) {
        const stored = pages.whenStored(created.id);
        made.set(created.createdTime, stored);
        void stored.then((noteId) => {
          if (noteId) done('Add', created, annotation.pageId ?? '', noteId);
        });
        return created;
      }
      const content = annotation.highlight ? undefined : pages.get();
      void save('Add', { ...annotation, ...content }, done);
      pages.clear();
      return content;
    },
    Update: (annotation, done) => void save('Update', annotation, done),
    Delete: (annotation) =>
      void findNoteId(annotation).then((noteId) => (noteId ? deleteNotes([noteId]) : undefined)),
    Get: (config) => pages.get(config),
    Copy: (annotation, options) => {
      if (options.disableClipboardCopy) return pages.copy(annotation, options);
      const { selectedText = '' } = annotation.id === undefined ? (pages.get() ?? {}) : annotation;
      if (selectedText.length > (options.copyLimit ?? AnnotationConstants.copyLimit)) onCopiedPart();
      return pages.copy(annotation, options);
    },
  };
}

/** An annotation as it is stored, apart from its id. Where its stored note is given, that is newer. */
export function toNote(bookId: string, annotation: AnnotationInHand, stored?: NoteRecord): NoteRecord {
  const { pageId = '' } = annotation;
  const converter = new NoteConverter({ bookId, pageId }, { get: () => 0 });
  return converter.toNote({ ...annotation, ...(stored && converter.toAnnotation(stored)), id: undefined });
}
