import Alert from '@mui/material/Alert';
import Snackbar from '@mui/material/Snackbar';
import { ContentSelector, ContentSelectorContext } from '@velmora/annotations/study-options';
import { downloadManager } from '@velmora/pipeline/downloads';
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { createAnnotationChanges } from './annotationChanges.ts';
import { findTaughtCourses } from './courses.ts';
import { menuChoice } from './menuChoice.ts';
import { noteDraft } from './noteDraft.ts';
import { FlashcardPopup, NotePopup } from './NotePopup.tsx';
import { OpenedNoteEditor } from './OpenedNoteEditor.tsx';
import type { SelectionSource } from './selectionSource.ts';
import { getStudyTheme } from './studyTheme.ts';
import { Text } from './texts/index.ts';

const CHILD_COMPONENTS = { NotePopupComponent: NotePopup, FlashcardPopupComponent: FlashcardPopup };

/** The menu of what is selected in the book, and what it opens. */
export const StudyTools = observer(function StudyTools({ pages }: { pages: SelectionSource }) {
  const { book, names, section, style, view } = useBookSession();
  const { bookId, title } = book.details;
  const [hasFailed, setFailed] = useState(false);
  const fail = () => setFailed(true);
  const changes = useMemo(() => createAnnotationChanges(bookId, pages, fail), [bookId, pages]);
  const settings = useMemo(
    () => ({
      contentSelectorContext: { bookTitle: title, themeProps: getStudyTheme(style.theme), ...menuChoice },
    }),
    [title, style.theme],
  );
  const item = pages.item ?? view.pages[0]!;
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
        onChange={changes}
        childComponents={CHILD_COMPONENTS}
      />
      <OpenedNoteEditor onFailure={fail} />
      <DeletionNotice />
      <Snackbar open={hasFailed} autoHideDuration={8000} onClose={() => setFailed(false)}>
        <Alert severity="error">
          <Text id="notStored" />
        </Alert>
      </Snackbar>
    </ContentSelectorContext>
  );
});
