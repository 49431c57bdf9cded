import Alert from '@mui/material/Alert';
import Snackbar from '@mui/material/Snackbar';
import {
  ContentSelector,
  ContentSelectorContext,
  type Point,
  type PointOrigin,
} from '@velmora/annotations/study-options';
import { downloadManager } from '@velmora/pipeline/downloads';
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { placeInWindow } from '../messages/placeInWindow.ts';
import { studyPages } from '../notes/studyPages.ts';
import { createAnnotationChanges } from './annotationChanges.ts';
import { findTaughtCourses } from './courses.ts';
import { menuChoice } from './menuChoice.ts';
import { noteDraft } from './noteDraft.ts';
import { FlashcardPopup, NotePopup } from './NotePopup.tsx';
import { OpenedNoteEditor } from './OpenedNoteEditor.tsx';
import { getStudyTheme } from './studyTheme.ts';
import { Text } from './texts/index.ts';

const CHILD_COMPONENTS = { NotePopupComponent: NotePopup, FlashcardPopupComponent: FlashcardPopup };

/** The menu of what is selected in the book, and what it opens. */
export const StudyTools = observer(function StudyTools() {
  const { book, names, section, style, view } = useBookSession();
  const { bookId, title } = book.details;
  const [hasFailed, setFailed] = useState(false);
  const entry = downloadManager.findStored(bookId)?.entry;
  const item = studyPages.active?.page.item ?? view.pages[0]!;
  const changes = useMemo(() => createAnnotationChanges(bookId, () => setFailed(true)), [bookId]);
  const settings = useMemo(
    () => ({
      contentSelectorContext: { bookTitle: title, themeProps: getStudyTheme(style.theme), ...menuChoice },
    }),
    [title, style.theme],
  );
  useEffect(() => void noteDraft.store(), []);

  return (
    <ContentSelectorContext value={settings}>
      <ContentSelector
        showHighlights
        showFlashcard
        showCopy
        showCustomizeMenu
        showShare={findTaughtCourses(bookId).length > 0}
        annotationClient={{
          bookId,
          courseId: entry?.course_id,
          chapterId: section?.key,
          chapterTitle: section?.label,
          pageTitle: names.namePage(item),
          pageNo: item.pagenumber,
        }}
        pageId={item.id}
        showAnnotation={view.id}
        onChange={changes}
        formatInteractionPoint={toWindowPoint}
        getServerId={(id) => studyPages.active?.getServerId(id)}
        childComponents={CHILD_COMPONENTS}
      />
      <Snackbar open={hasFailed} autoHideDuration={8000} onClose={() => setFailed(false)}>
        <Alert severity="error">
          <Text id="notStored" />
        </Alert>
      </Snackbar>
      <OpenedNoteEditor onFailure={() => setFailed(true)} />
    </ContentSelectorContext>
  );
});

/** In a spread, and in enlarged pages, the point lies in the page that was used last. */
function toWindowPoint({ top, left }: Point, origin: PointOrigin): Point {
  const { page } = studyPages.active ?? {};
  if (!page) return { top, left };
  const { scrollX, scrollY } = page.document.defaultView!;
  const scrolled = origin === 'page' ? { top: top - scrollY, left: left - scrollX } : { top, left };
  return placeInWindow(page.frame, scrolled);
}
