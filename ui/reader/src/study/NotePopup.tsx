import { AnnotationUtil } from '@velmora/annotations/library';
import type {
  AnnotationInHand,
  FlashcardPopupProps,
  NotePopupProps,
} from '@velmora/annotations/study-options';
import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useEffectEvent, useMemo } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { bookNotes } from '../notes/bookNotes.ts';
import { toNote } from './annotationChanges.ts';
import { followWords } from './findWords.ts';
import { FlashcardEditor } from './FlashcardEditor.tsx';
import { NoteEditor } from './NoteEditor.tsx';
import { openedNote } from './openedNote.ts';

/** The editor for the note of what was selected or tapped. */
export const NotePopup = observer(function NotePopup(props: NotePopupProps) {
  const { annotation, isSharing, onSave, onDelete, onClosePopup } = props;
  const { key, ...card } = useCard(annotation, onClosePopup);
  return (
    <NoteEditor
      key={key}
      {...card}
      isSharing={isSharing}
      onSave={({ highlight, color, courseId }) =>
        onSave({
          noteText: highlight?.noteText ?? '',
          color: AnnotationUtil.getTypes().find(({ colorName }) => colorName === color)?.color,
          privateColor: highlight?.privateColor as string | undefined,
          courseId,
        })
      }
      onDelete={onDelete}
      onClose={onClosePopup}
    />
  );
});

/** Shows a tapped flashcard. */
export const FlashcardPopup = observer(function FlashcardPopup(props: FlashcardPopupProps) {
  const { annotation, onSave, onDelete, closeAction } = props;
  const { key, ...card } = useCard(annotation, closeAction);
  return (
    <FlashcardEditor
      key={key}
      {...card}
      onSave={({ flashcard }) => onSave(flashcard as Record<string, unknown>)}
      onDelete={onDelete}
      onClose={closeAction}
    />
  );
});

/** There is room for one card: it takes the place of a note that a list has opened, and gives way to the next. */
function useCard(annotation: AnnotationInHand, onClose: () => void) {
  const { book } = useBookSession();
  const close = useEffectEvent(onClose);
  useEffect(() => {
    openedNote.close();
    return reaction(
      () => openedNote.note,
      (note) => note && close(),
    );
  }, []);
  const { id, createdTime } = annotation;
  const noteId = typeof id === 'string' ? id : undefined;
  // Its colour may have been changed in the text since, or its words on another device.
  const stored = noteId === undefined ? undefined : bookNotes.find(noteId);
  const note = { ...toNote(book.details.bookId, annotation, stored), noteId };
  const key = noteId ?? createdTime;
  // Once for each note, whatever is selected later.
  // oxlint-disable-next-line react/exhaustive-deps
  const findWords = useMemo(() => followWords(annotation), [key]);
  return { key, note, findWords };
}
