import { getWebBasePath } from '@velmora/framework/books';
import { getMainProcess, joinPath } from '@velmora/framework/connection';
import { type BookDetails, readBookDetails } from '@velmora/pipeline/book-details';
import type { StoredBook } from '@velmora/pipeline/downloads';

import { storeBookValue } from './viewSettings.ts';

/** A downloaded book as the reader shows it. */
export interface OpenBook {
  details: BookDetails;
  /** Stored address of the book's folder, with a closing "/"; whatever lies below belongs to the book. */
  base: string;
  isRightToLeft: boolean;
  /** Name of the picture in each page's folder; only page-image books have one. */
  picture: string | undefined;
}

/** Whether its pages keep their layout, whatever the window. */
export function isFixedBook({ details, picture }: OpenBook): boolean {
  return details.isFixedLayout || picture !== undefined;
}

const PICTURE = /\.(svg|png|jpe?g|webp|gif)$/i;

/** Reads the book's description and tells the main process which book is open, before any page asks for it. */
export async function openBook(stored: StoredBook): Promise<OpenBook> {
  const folder = findFolder(stored);
  const details = await readBookDetails(stored);
  const firstPage = details.pagePlaylist[0];
  if (!firstPage) throw new Error('The book has no pages.');
  const book = {
    contentType: details.contentType,
    webBasePath: getWebBasePath(stored.entry) ?? '',
  };
  const [picture] = await Promise.all([
    findPicture(folder, details),
    getMainProcess().request('open-book', { contentPath: folder, book }),
  ]);
  return { details, base: findBase(firstPage), isRightToLeft: details.isRightToLeft === true, picture };
}

export function closeBook(): void {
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
    storeBookValue(name, value);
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
  return uri.replace(/pages\/page\d+$/, '');
}

async function findPicture(folder: string, { pagePlaylist }: BookDetails): Promise<string | undefined> {
  const page = /pages\/(page\d+)$/.exec(pagePlaylist[0]?.uri ?? '')?.[1];
  if (!page) return undefined;
  const names = await getMainProcess().files.list(joinPath(folder, 'pages', page));
  const picture = names.find((name) => PICTURE.test(name));
  if (!picture) throw new Error('The pages of the book have no pictures.');
  return picture;
}
