import { join } from 'node:path';

import { BOOK_SCHEME } from '@velmora/contract';

import { decodePath, findInFolders } from '../files/alikeNames.ts';
import { isInside } from '../files/confinement.ts';

/**
 * The address to serve. A page that joined a full address to its own asks for the last one in it; the
 * query does not count.
 */
export function normalizeUrl(address: string): string {
  const path = address.slice(BOOK_SCHEME.length - 1).split(/[?#]/, 1)[0] ?? '/';
  const last = path.lastIndexOf(BOOK_SCHEME);
  return last < 0 ? `app://localhost${path}` : `app://localhost/${path.slice(last + BOOK_SCHEME.length)}`;
}

export function isRequestForPath(filePath: string, folder: string): boolean {
  return isInside(filePath, folder);
}

/** The file that the address names in the book's folder or in one of the others; none for any other. */
export async function findBookFile(
  address: string,
  bookContentPath: string | undefined,
  otherFolders: readonly string[] = [],
): Promise<string | undefined> {
  if (!bookContentPath) return undefined;
  const path = decodePath(normalizeUrl(address).slice(BOOK_SCHEME.length));
  return findInFolders(join(bookContentPath, path), [bookContentPath, ...otherFolders]);
}
