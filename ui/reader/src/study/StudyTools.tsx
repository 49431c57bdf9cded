/*
 * Connects the selection menu of the annotation library to the open book. What the menu needs to
 * know about the selection it asks of `pages`, whichever kind of page is shown, and what it makes
 * goes through `changes` to the stored notes. Services missing from `selectionServices` hide their
 * tools, and the handlers still check for them. Being an observer, the component renders again
 * when observable state that it read, such as the current page, changes.
 */
import { AnnotationConstants } from '@velmora/annotations/library';
import {
  type AnnotationInHand,
  ContentSelector,
  ContentSelectorContext,
} from '@velmora/annotations/study-options';
import { getUserNotes } from '@velmora/annotations/sync';
import { downloadManager } from '@velmora/pipeline/downloads';
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';

import { reportAction } from '../analytics/reportAction.ts';
import { useBookSession } from '../book/bookSession.ts';
import { BottomNotice } from '../parts/BottomNotice.tsx';
import { useSearchFor } from '../search/useHits.ts';
import { createAnnotationChanges } from './annotationChanges.ts';
import { useTaughtCourses } from './courses.ts';
import { menuChoice } from './menuChoice.ts';
import { noteDraft } from './noteDraft.ts';
import { FlashcardPopup, NotePopup } from './NotePopup.tsx';
import { openedNote } from './openedNote.ts';
import { OpenedNoteEditor } from './OpenedNoteEditor.tsx';
import { selectionServices } from './selectionServices.ts';
import type { SelectionSource } from './selectionSource.ts';
import { getStudyTheme } from './studyTheme.ts';
import { Text } from './texts/index.ts';
import { useMenuKeys } from './useMenuKeys.ts';

/** All that a passage holds is copied with its words. */
const COPIED = {
  isCopyMathmlEnabled: true,
  isCopyCodeSnippetEnabled: true,
  isCopyImageEnabled: true,
  isCopyTableEnabled: true,
};

/**
 * Kept outside the component so that each render passes the same object; one written in the JSX
 * would be a new prop every time.
 */
const CHILD_COMPONENTS = { NotePopupComponent: NotePopup, FlashcardPopupComponent: FlashcardPopup };

/** The menu of what is selected in the book, and what it opens. */
export const StudyTools = observer(function StudyTools({ pages }: { pages: SelectionSource }) {
  const { book, names, section, style, view, pages: openPages } = useBookSession();
  const { bookId, title } = book.details;
  const [isPart, setPart] = useState(false);
  // Must outlive a render: it holds the map from which an update or deletion finds the note that
  // was just added. It is made anew only for another book or source of pages.
  const changes = useMemo(() => createAnnotationChanges(bookId, pages, () => setPart(true)), [bookId, pages]);
  const { canStartAudio, startAudio, askTutor, translate, lookUp } = selectionServices;
  const searchFor = useSearchFor();
  // Memoized because a new context value would render every consumer again.
  const settings = useMemo(
    () => ({
      contentSelectorContext: {
        ...menuChoice,
        ...COPIED,
        bookTitle: title,
        themeProps: getStudyTheme(style.theme),
        onStartAudioClick: startAudio,
        showTranslate: translate !== undefined,
        onTranslateClick: (_isOpen: boolean, annotation: AnnotationInHand) => translate?.(annotation),
      },
    }),
    [title, style.theme, startAudio, translate],
  );
  // Used twice below: without a taught course the share tool is hidden, otherwise their ids are
  // what it offers.
  const taught = useTaughtCourses();
  // Until something is selected or tapped the source may have no page, so the first one in view
  // stands in.
  const item = pages.item ?? view.pages[0];
  // `void` turns the promise into undefined, since an effect may return nothing but a cleanup
  // function. The empty list makes this run once for each mount.
  useEffect(() => void noteDraft.storeLeft(), []);
  useMenuKeys(openPages);
  const readNote = async ({ id }: AnnotationInHand) => {
    // Numbers are the page's own ids and must be translated; strings already name stored notes. A
    // number whose note isn't stored yet gives undefined, and then nothing is looked up or opened.
    const noteId = typeof id === 'number' ? pages.getServerId(id) : id;
    const note = noteId && (await getUserNotes().find(noteId));
    if (note) openedNote.open(note);
  };

  return (
    <ContentSelectorContext value={settings}>
      <ContentSelector
        showHighlights
        showFlashcard
        showCopy
        showSearch
        showAudio={canStartAudio?.(item) ?? false}
        showTutor={askTutor !== undefined}
        showDictionary={lookUp !== undefined}
        showCustomizeMenu
        showShare={taught.length > 0}
        shareCourses={taught.map(({ id }) => id)}
        annotationClient={{
          bookId,
          courseId: downloadManager.findStored(bookId)?.entry.course_id,
          chapterId: section?.key,
          chapterTitle: section?.label,
          pageTitle: names.namePage(item),
          pageNo: item.pagenumber,
        }}
        pageId={item.id}
        showAnnotation={view.id}
        annotationsLimit={pages.annotationsLimit}
        getAnnotationsCount={() => pages.countAnnotations()}
        getServerId={(id) => pages.getServerId(id)}
        formatInteractionPoint={pages.toWindowPoint}
        focusPage={() => pages.focus()}
        resetSelection={() => pages.clear()}
        isForeign={(annotation) => pages.isForeign(annotation)}
        onSharedNote={(annotation) => void readNote(annotation)}
        onChange={changes}
        onAnnotationSearch={(words) => {
          reportAction('contentSelectorEventSearch', { event_label: item.id });
          searchFor(words);
        }}
        onTutorClick={(annotation) => {
          reportAction('Content Selector');
          askTutor?.(annotation);
        }}
        onLookUp={lookUp}
        childComponents={CHILD_COMPONENTS}
      />
      <BottomNotice
        open={isPart}
        onClose={() => setPart(false)}
        message={<Text id="copiedPart" values={{ limit: AnnotationConstants.copyLimit }} />}
      />
      <OpenedNoteEditor />
    </ContentSelectorContext>
  );
});
