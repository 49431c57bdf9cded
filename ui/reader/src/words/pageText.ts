import { toPageAddress } from '@velmora/framework/connection';
import type { PageItem } from '@velmora/pipeline/book-details';

import type { OpenBook } from '../book/openBook.ts';
import { readDocumentText } from './documentText.ts';
import { foldText } from './foldText.ts';
import { type Excerpt, findSpans, makeExcerpt } from './textSpans.ts';

/** The text of one page of the book, whether it is shown or not. */
export interface PageText {
  /** The places of the words in the order of reading, as one sees them there. */
  find: (words: string) => Excerpt[];
}

const XML = /\b(xml|xhtml)\b|\+xml/;

export async function readPageText(book: OpenBook, page: PageItem): Promise<PageText> {
  if (book.hasPageImages) {
    const { readPictureText } = await import('../pdf/pictureText.ts');
    return readPictureText(book, page.uri);
  }
  const { text } = readDocumentText(await readPageDocument(page));
  const folded = foldText(text);
  return { find: (words) => findSpans(text, folded, words).map((span) => makeExcerpt(text, span)) };
}

/** The root of a page that need not be shown. */
export async function readPageDocument(page: PageItem): Promise<Element> {
  const response = await fetch(toPageAddress(page.uri));
  if (!response.ok) throw new Error(`The page is missing: ${page.uri}`);
  const type = response.headers.get('content-type') ?? '';
  return parsePage(await response.text(), XML.test(type));
}

/** As the page's frame reads it: damaged XML counts as HTML. */
function parsePage(source: string, isXml: boolean): Element {
  const parser = new DOMParser();
  const page = isXml ? parser.parseFromString(source, 'application/xhtml+xml') : undefined;
  const isWhole = page && !page.querySelector('parsererror');
  return (isWhole ? page : parser.parseFromString(source, 'text/html')).documentElement;
}
