import { AnnotationPayloadUtil } from '@velmora/annotations/notes';
import { getUserNotes, type NoteRecord } from '@velmora/annotations/sync';

import { reportAction } from '../analytics/reportAction.ts';
import { useBookSession } from '../book/bookSession.ts';
import { isFixedPage } from '../book/openBook.ts';
import { isInSight } from '../book/readingPlace.ts';
import { bookNotes } from '../notes/bookNotes.ts';
import { deletedNotes } from '../notes/deletedNotes.ts';
import { type BookmarkData, dataOf } from '../notes/notePlaces.ts';
import { readWordsAt } from './wordsAtPlace.ts';

/** The bookmarks of the place that is read, for components that observe them. */
export function useBookmarks() {
  const { book, view, pages, section, place, names } = useBookSession();

  const isHere = (note: NoteRecord) => {
    const item = view.pages.find(({ id }) => id === note.pageId);
    if (!item) return false;
    const shown = pages.find((page) => page.item === item);
    return isFixedPage(book, item) || !shown || isInSight(shown.document, dataOf(note).place);
  };
  const here = bookNotes.bookmarks.filter(isHere);

  const add = async () => {
    const [page] = view.pages;
    const [shown] = pages;
    if (!page) return;
    const title = section?.label || names.namePage(page);
    const words = shown ? readWordsAt(shown.document, place) : '';
    await getUserNotes().add({
      bookId: book.details.bookId,
      pageId: page.id,
      pageNo: page.pagenumber,
      annotationType: 'Bookmark',
      highlight: {
        noteText: '',
        selectedText: words.startsWith(title) ? words.slice(title.length).trim() : words,
      },
      data: { title, place } satisfies BookmarkData,
      contextualInfo: AnnotationPayloadUtil.getContextualInfo(section?.key, section?.label),
      creationTime: Date.now(),
      updatedTime: Date.now(),
    });
  };
  return {
    here,
    toggle: (): Promise<void> => {
      reportAction(here.length > 0 ? 'removeBookmark' : 'addBookmark');
      return here.length > 0 ? deletedNotes.delete(here.map(({ noteId }) => noteId!)) : add();
    },
  };
}
