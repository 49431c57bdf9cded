import { toPageAddress } from '@velmora/framework';

/** A bookmark of a page-image book; `parent` is the `cur` of the one above it, 0 at the top. */
export interface Bookmark {
  parent: number;
  cur: number;
  dest: { p: number };
  ttl: string;
}

/** Reads a stored file; fails when there is none. */
export async function fetchFile(address: string): Promise<Response> {
  const reply = await fetch(toPageAddress(address));
  if (!reply.ok) throw new Error(`${address} answers with the status ${reply.status}.`);
  return reply;
}

/** The reply to a GET of a bookmark file, or nothing when it cannot be read. */
export async function fetchSpdfBookmark(address: string): Promise<Response | undefined> {
  try {
    return await fetchFile(address);
  } catch (error) {
    console.error('BookContentUtils ::: fetchSpdfBookmark --> error: ', error);
    return undefined;
  }
}

export async function readBookmarks(address: string): Promise<Bookmark[] | undefined> {
  const reply = await fetchSpdfBookmark(address);
  if (!reply) return undefined;
  const { BookmarkInfo } = (await reply.json()) as { BookmarkInfo: string };
  return (JSON.parse(BookmarkInfo) as { bmks?: Bookmark[] }).bmks;
}
