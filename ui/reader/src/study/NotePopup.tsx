import { AnnotationUtil } from '@velmora/annotations/library';
import type { NotePopupProps } from '@velmora/annotations/study-options';

import { useBookSession } from '../book/bookSession.ts';
import { toNote } from './annotationChanges.ts';
import { NoteEditor } from './NoteEditor.tsx';

/** The editor for the note of what was selected or tapped. */
export function NotePopup({ annotation, onSave, onDelete, onClosePopup }: NotePopupProps) {
  const { book } = useBookSession();
  const { id } = annotation;
  const note = {
    ...toNote(book.details.bookId, annotation),
    noteId: typeof id === 'string' ? id : undefined,
  };
  return (
    <NoteEditor
      key={id ?? annotation.offlineId}
      note={note}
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
