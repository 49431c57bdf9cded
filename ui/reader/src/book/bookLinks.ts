import { decodeEscapes, toPageAddress } from '@velmora/framework/connection';
import type { BookDetails, PageItem } from '@velmora/pipeline/book-details';

import type { OpenBook } from './openBook.ts';

export type LinkTarget =
  | { kind: 'page'; pageId: string; fragment: string }
  | { kind: 'outside'; address: string }
  /** A place of the application, which no book has business with. */
  | { kind: 'nowhere' }
  /** The page's own business, such as a script's. */
  | { kind: 'other' };

const OUTSIDE = new Set(['http:', 'https:', 'mailto:']);

/** Finds where links of the book's pages lead, by their full addresses. */
export function createLinkFinder({ base, details }: OpenBook): (address: string) => LinkTarget {
  const folder = addressPath(base).replace(/\/?$/, '/');
  // Made for the first link: the opening of a long book must not wait for it.
  let pages: Map<string, string> | undefined;
  return (address) => {
    if (!URL.canParse(address)) return { kind: 'other' };
    const url = new URL(address);
    if (url.origin !== location.origin) {
      return OUTSIDE.has(url.protocol) ? { kind: 'outside', address } : { kind: 'other' };
    }
    const path = plainPath(url.pathname);
    pages ??= findPaths(details);
    const pageId =
      pages.get(path) ??
      pages.get(path.toLowerCase()) ??
      (path.startsWith(folder) ? path.slice(folder.length) : undefined);
    if (!pageId) return { kind: 'nowhere' };
    return { kind: 'page', pageId, fragment: decodeEscapes(url.hash.slice(1)) };
  };
}

/** The ids of the pages by their paths, and by those in small letters: makers' disks may not tell capitals apart. */
function findPaths({ pagePlaylist }: BookDetails): Map<string, string> {
  // Of a page that the book shows again, links lead to the first place.
  const paths = pagePlaylist
    .toReversed()
    .flatMap(({ id, uri, scriptedUri }) =>
      [uri, scriptedUri ?? uri].map((place) => [addressPath(place), id] as const),
    );
  return new Map([...paths.map(([path, id]) => [path.toLowerCase(), id] as const), ...paths]);
}

/** A document of the book that has no place in its order, such as a page of notes; its id is its path. */
export function describeOutlyingPage({ base }: OpenBook, path: string): PageItem | undefined {
  if (!path.includes('.') || path.split('/').includes('..') || URL.canParse(path)) return undefined;
  return { id: path, href: path, uri: base + path, index: -1, pagenumber: '', type: 'page' };
}

/** Books write the names of their files escaped or plain; one form stands for both. */
export function plainPath(path: string): string {
  return decodeEscapes(decodeEscapes(path));
}

/** The path of a page address, however the book writes it. */
export function addressPath(uri: string): string {
  return plainPath(new URL(toPageAddress(uri), location.href).pathname);
}
