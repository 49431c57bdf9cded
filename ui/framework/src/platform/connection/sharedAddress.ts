import { BOOK_ROUTE, FILE_ROUTE } from '@velmora/contract';

import { toPageAddress } from './fileAddress.ts';
import { decodeEscapes, lastSegment } from './paths.ts';

/** How a file of a book is named where this machine's folders mean nothing: `book:1101/OPS/media/string.png`. */
const SHARED_SCHEME = 'book:';

interface NamedBook {
  id: string;
  /** Path of its folder on the disk. */
  folder: string;
}

let openBook: NamedBook | undefined;

/** Tells whose files the addresses below name, for as long as the book is open. */
export function nameFilesOf(book: NamedBook | undefined): void {
  openBook = book;
}

/**
 * The name under which a medium leaves this machine, in reports and notes. Of a file that is no part of the open book
 * only its own name goes along; addresses on the web stay as they are.
 */
export function toSharedAddress(address: string): string {
  const page = toPageAddress(address);
  if (!URL.canParse(page, location.href)) return address;
  const { origin, pathname, protocol, hash } = new URL(page, location.href);
  if (origin !== location.origin || protocol === 'blob:') return address;
  const path = findBookPath(decodeEscapes(pathname));
  return path ? `${SHARED_SCHEME}${escapePath(`${openBook!.id}/${path}`)}${hash}` : lastSegment(pathname);
}

/**
 * Where this machine has a medium of the open book that was named on any device, also by the address of a file there,
 * as older notes have it. Undefined for everything else.
 */
export function fromSharedAddress(address: string): string | undefined {
  if (!openBook || !URL.canParse(address)) return undefined;
  const { protocol, pathname, origin, hash } = new URL(address);
  const named = decodeEscapes(pathname);
  const own = `${openBook.id}/`;
  const path =
    protocol === SHARED_SCHEME
      ? named.startsWith(own) && named.slice(own.length)
      : origin === location.origin && findBookPath(named);
  return path && !path.split('/').includes('..') ? BOOK_ROUTE + escapePath(path) + hash : undefined;
}

/** The way from the book's folder to a file. */
function findBookPath(path: string): string | undefined {
  if (!openBook) return undefined;
  if (path.startsWith(BOOK_ROUTE)) return path.slice(BOOK_ROUTE.length);
  const folder = `/${nameFolder(openBook.folder)}/`;
  const start = path.startsWith(FILE_ROUTE) ? path.indexOf(folder) : -1;
  return start < 0 ? undefined : path.slice(start + folder.length);
}

/** What the folder is called on every device: above that lie folders of the machine and its user. */
function nameFolder(folder: string): string {
  const names = folder.split(/[\\/]/).filter(Boolean);
  return names.slice(names.findLastIndex((name) => name.endsWith('_book'))).join('/');
}

function escapePath(path: string): string {
  return path.split('/').map(encodeURIComponent).join('/');
}
