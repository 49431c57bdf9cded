import { BOOK_ROUTE, BOOK_SCHEME, FILE_ROUTE, RUN } from '@velmora/contract';

import { lastSegment } from './paths.ts';

/**
 * The address under which a page can load a stored address: files of the user's books ("file://" and a
 * path, as the book details write them) and the open book's scheme. Any other address comes back as it is.
 */
export function toPageAddress(address: string): string {
  if (address.startsWith(BOOK_SCHEME)) {
    const [path, fragment] = splitFragment(address.slice(BOOK_SCHEME.length));
    // Books escape some names and leave others plain.
    return BOOK_ROUTE + path.replace(/#|%(?![\da-f]{2})/gi, encodeURIComponent) + fragment;
  }
  if (!address.startsWith('file://')) return address;
  const [path, fragment] = splitFragment(address.slice('file://'.length));
  return fileAddress(path) + fragment;
}

/**
 * The address under which a frame runs a stored document with all its scripts, on a host of its own that
 * reaches nothing of the application. Under `toPageAddress` no script of a book runs.
 */
export function toRunningAddress(address: string): string {
  const running = new URL(toPageAddress(address), location.href);
  running.searchParams.set(RUN, '');
  return running.href;
}

/** The page address of a file, whatever letters and blanks its path holds. */
export function fileAddress(path: string): string {
  const segments = path.replaceAll('\\', '/').split('/').filter(Boolean);
  return FILE_ROUTE + segments.map(encodeURIComponent).join('/');
}

/** Only what follows the file's name is a fragment: folder names may hold a "#" themselves. */
function splitFragment(path: string): [path: string, fragment: string] {
  const hash = path.indexOf('#', path.length - lastSegment(path).length);
  return hash < 0 ? [path, ''] : [path.slice(0, hash), path.slice(hash)];
}
