import { toPageAddress } from '@velmora/framework/connection';

/** A bookmark of a page-image book; `parent` is the `cur` of the one above it, 0 at the top. */
export interface Bookmark {
  parent: number;
  cur: number;
  /** Absent where the bookmark only heads those below it. */
  dest?: { p: number };
  ttl: string;
}

/** Reads a stored file; fails when there is none. */
export async function fetchStoredFile(address: string): Promise<Response> {
  const reply = await fetch(toPageAddress(address));
  if (!reply.ok) throw new Error(`${address} answers with the status ${reply.status}.`);
  return reply;
}

/** The reply to a GET of a bookmark file, or nothing when it cannot be read. */
export async function fetchSpdfBookmark(address: string): Promise<Response | undefined> {
  try {
    return await fetchStoredFile(address);
  } catch (error) {
    console.error('BookContentUtils ::: fetchSpdfBookmark --> error: ', error);
    return undefined;
  }
}

/** The bookmarks of a file; none when it is missing or damaged, as the book can be read without them. */
export async function readBookmarks(address: string): Promise<Bookmark[]> {
  const reply = await fetchSpdfBookmark(address);
  if (!reply) return [];
  try {
    const { BookmarkInfo } = (await reply.json()) as { BookmarkInfo: string };
    const { bmks = [] } = JSON.parse(BookmarkInfo) as { bmks?: Bookmark[] };
    return bmks
      .filter((bookmark) => typeof bookmark?.cur === 'number')
      .map(({ dest, ...bookmark }) => (Number.isInteger(dest?.p) ? { ...bookmark, dest } : bookmark));
  } catch (error) {
    console.warn('The bookmarks of a book can’t be read:', error);
    return [];
  }
}

/** Puts what stands for each bookmark below what stands for its parent; without one it stands at the top. */
export function toBookmarkTree<Item extends { children?: Item[] }>(
  bookmarks: readonly Bookmark[],
  toItem: (bookmark: Bookmark) => Item,
): Item[] {
  const items = bookmarks.map((bookmark) => ({ ...bookmark, item: toItem(bookmark) }));
  const places = new Map(items.map(({ cur, item }) => [cur, item]));
  return items.flatMap(({ parent, item }) => {
    const above = parent === 0 ? undefined : places.get(parent);
    if (!above) return [item];
    (above.children ??= []).push(item);
    return [];
  });
}
