import { getWebBasePath } from '@velmora/framework/books';
import { getMainProcess, nameFilesOf } from '@velmora/framework/connection';
import { keepObject } from '@velmora/framework/storage';
import { type BookDetails, type PageItem, readBookDetails } from '@velmora/pipeline/book-details';
import type { StoredBook } from '@velmora/pipeline/downloads';

/** A downloaded book as the reader shows it. */
export interface OpenBook {
  details: BookDetails;
  /** Stored address of the book's folder, with a closing "/"; whatever lies below belongs to the book. */
  base: string;
  /** Path of that folder on the disk. */
  folder: string;
  isRightToLeft: boolean;
  pageKind: PageKind;
}

/** Pages are documents in frames, or each is a folder with a picture and the records of what is printed there. */
export type PageKind = 'documents' | 'pictures';

/** Whether its pages keep their layout, whatever the window. */
export function isFixedBook({ details, pageKind }: OpenBook): boolean {
  return details.isFixedLayout || pageKind === 'pictures';
}

/** Whether there are pages that can face each other; text that flows never does. */
export function hasFixedPages(book: OpenBook): boolean {
  return isFixedBook(book) || book.details.pagePlaylist.some(({ layout }) => layout?.isFixed);
}

/** Whether this page does; those of one book may differ. */
export function isFixedPage(book: OpenBook, { layout }: PageItem): boolean {
  return layout?.isFixed ?? isFixedBook(book);
}

const PAGE_FOLDER = /pages\/page\d+$/;

/** Reads the book's description and tells the main process which book is open, before any page asks for it. */
export async function openBook(stored: StoredBook): Promise<OpenBook> {
  const folder = findFolder(stored);
  const details = await readBookDetails(stored);
  const firstPage = details.pagePlaylist[0];
  if (!firstPage) throw new Error('The book has no pages.');
  const book = {
    contentType: details.contentType,
    webBasePath: getWebBasePath(stored.entry) ?? '',
    standIns: details.standIns,
  };
  await getMainProcess().request('open-book', { contentPath: folder, book });
  nameFilesOf({ id: details.bookId, folder });
  return {
    details,
    base: findBase(firstPage),
    folder,
    isRightToLeft: details.isRightToLeft === true,
    pageKind: PAGE_FOLDER.test(firstPage.uri) ? 'pictures' : 'documents',
  };
}

export function closeBook(): void {
  nameFilesOf(undefined);
  getMainProcess()
    .request('open-book', null)
    .catch((error: unknown) => console.warn('The main process still holds the closed book:', error));
}

/** Values that other parts of the application ask for while the book is open. */
export function storeBookValues({ details }: OpenBook): void {
  const { bookId, title, isFixedLayout, pagePlaylist } = details;
  // The key of all values below.
  localStorage.setItem('bookId', bookId);
  const labels = Object.fromEntries(pagePlaylist.map(({ index, pagenumber }) => [index, pagenumber]));
  for (const [name, value] of Object.entries({
    bookId,
    productId: bookId,
    bookTitle: title,
    isFixedLayout,
    navigationLayout: 'horizontal',
    pageMapping: labels,
  })) {
    keepObject(name, value);
  }
}

/** The extracted folder, in which the book's package may lie deeper. */
function findFolder({ result }: StoredBook): string {
  if (!('fileCount' in result)) return result.contentPath ?? result.book.contentPath ?? '';
  const { contentPath, opsRoot } = result.book.metadata;
  return contentPath.slice(0, contentPath.length - opsRoot.length);
}

function findBase({ uri, href }: { uri: string; href: string }): string {
  if (uri.endsWith(href) && uri !== href) return uri.slice(0, -href.length);
  // Pages of page-image books name their whole address twice.
  return uri.replace(PAGE_FOLDER, '');
}
