import { toPageAddress } from '@velmora/framework/connection';
import type { PageItem } from '@velmora/pipeline/book-details';

import type { OpenBook } from '../book/openBook.ts';
import { readDocumentText } from './documentText.ts';
import { foldText } from './foldText.ts';
import { letGo, readDocument } from './readDocument.ts';
import { type Excerpt, findSpans, makeExcerpt } from './textSpans.ts';

/** The text of one page of the book, whether it is shown or not. */
export interface PageText {
  /** The places of the words in the order of reading, as one sees them there. */
  find: (words: string) => Excerpt[];
}

export async function readPageText(book: OpenBook, page: PageItem): Promise<PageText> {
  if (book.pageKind === 'pictures') {
    const { readPictureText } = await import('../pdf/pictureText.ts');
    return readPictureText(book, page.uri);
  }
  const document = await readDocument(toPageAddress(page.uri));
  const { text } = readDocumentText(document.documentElement);
  letGo(document);
  const folded = foldText(text);
  return { find: (words) => findSpans(text, folded, words).map((span) => makeExcerpt(text, span)) };
}
