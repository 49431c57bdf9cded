import { AnnotationUtil } from '@velmora/annotations/library';
import type {
  AnnotationInHand,
  FlashcardPopupProps,
  NotePopupProps,
} from '@velmora/annotations/study-options';

import { useBookSession } from '../book/bookSession.ts';
import { toNote } from './annotationChanges.ts';
import { FlashcardEditor } from './FlashcardEditor.tsx';
import { NoteEditor } from './NoteEditor.tsx';

/** The editor for the note of what was selected or tapped. */
export function NotePopup({ annotation, isSharing, onSave, onDelete, onClosePopup }: NotePopupProps) {
  const { key, note } = useNote(annotation);
  return (
    <NoteEditor
      key={key}
      note={note}
      isSharing={isSharing}
      onSave={({ highlight, color, courseId }) =>
        onSave({
          noteText: highlight?.noteText ?? '',
          color: AnnotationUtil.getTypes().find(({ colorName }) => colorName === color)?.color,
          courseId,
        })
      }
      onDelete={onDelete}
      onClose={onClosePopup}
    />
  );
}

/** The same for a flashcard. */
export function FlashcardPopup({ annotation, onSave, onDelete, closeAction }: FlashcardPopupProps) {
  const { key, note } = useNote(annotation);
  return (
    <FlashcardEditor
      key={key}
      note={note}
      onSave={({ flashcard }) => onSave(flashcard as Record<string, unknown>)}
      onDelete={onDelete}
      onClose={closeAction}
    />
  );
}

function useNote(annotation: AnnotationInHand) {
  const { book } = useBookSession();
  const { id, offlineId } = annotation;
  const noteId = typeof id === 'string' ? id : undefined;
  return { key: id ?? offlineId, note: { ...toNote(book.details.bookId, annotation), noteId } };
}
