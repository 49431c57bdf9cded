import { AnnotationUtil } from '@velmora/annotations/library';
import { AnnotationPayloadUtil } from '@velmora/annotations/notes';
import type { NoteRecord } from '@velmora/annotations/sync';

import type { BookSession } from '../book/bookSession.ts';
import type { PopupItem } from '../frame/learningContext.ts';

/** A new flashcard with a term of the book and its explanation. It belongs to the page that is read. */
export function createTermCard(
  { term, meaning }: PopupItem,
  { book, names, section, view }: BookSession,
): NoteRecord {
  const [page] = view.pages;
  const type = AnnotationUtil.getFlashcardType();
  return {
    bookId: book.details.bookId,
    pageId: page?.id,
    pageNo: page?.pagenumber,
    annotationType: 'flashcard',
    sourceType: 'highlight',
    color: type.colorName,
    noteType: type.text,
    highlight: { hasMathml: false, content: [], ranges: [], noteText: '' },
    creationTime: Date.now(),
    contextualInfo: AnnotationPayloadUtil.getContextualInfo(section?.key, section?.label),
    data: { title: page && names.namePage(page) },
    flashcard: { term: readText(term), definition: readText(meaning) },
  };
}

export function readText(markup: string): string {
  const { body } = new DOMParser().parseFromString(markup, 'text/html');
  return body.textContent.replaceAll(/\s+/g, ' ').trim();
}
