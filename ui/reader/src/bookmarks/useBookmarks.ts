import { AnnotationPayloadUtil } from '@velmora/annotations/notes';
import { getUserNotes, type NoteRecord } from '@velmora/annotations/sync';
import { useRef } from 'react';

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
  const isBusy = useRef(false);

  const add = async () => {
    const [page] = view.pages;
    if (!page) return;
    // Until the page is there, another one is on the screen.
    const shown = pages.find(({ item }) => item === page);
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
    /** One press at a time: a second one, made before the first has shown its effect, means the same. */
    toggle: async (): Promise<void> => {
      if (isBusy.current) return;
      isBusy.current = true;
      try {
        // Just after the book was opened its notes are still on their way to the lists.
        const { bookId } = book.details;
        const marked = (await getUserNotes().list({ bookId, annotationType: 'Bookmark' })).filter(isHere);
        reportAction(marked.length > 0 ? 'removeBookmark' : 'addBookmark');
        if (marked.length > 0) {
          await deletedNotes.delete(marked.map(({ noteId }) => noteId!));
        } else {
          await add();
          // Brought back as well, it would be there twice.
          deletedNotes.forget((note) => note.annotationType === 'Bookmark' && isHere(note));
        }
      } finally {
        isBusy.current = false;
      }
    },
  };
}
