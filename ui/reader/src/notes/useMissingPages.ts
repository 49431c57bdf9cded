import type { NoteRecord } from '@velmora/annotations/sync';
import { toPageAddress } from '@velmora/framework/connection';
import { useEffect, useMemo, useState } from 'react';

import { describeOutlyingPage } from '../book/bookLinks.ts';
import { useBookSession } from '../book/bookSession.ts';

/** Tells of which notes a new version of the book has no page any more. */
export function useMissingPages(notes: readonly NoteRecord[]): (note: NoteRecord) => boolean {
  const { book } = useBookSession();
  const { pagePlaylist } = book.details;
  const inOrder = useMemo(() => new Set(pagePlaylist.map(({ id }) => id)), [pagePlaylist]);
  const [missing, setMissing] = useState<ReadonlySet<string>>(new Set());
  const outlying = [...new Set(notes.map(({ pageId }) => String(pageId)))].filter((id) => !inOrder.has(id));
  const wanted = JSON.stringify(outlying);

  useEffect(() => {
    let isOver = false;
    const look = async (id: string) => {
      // A book may have documents beside those that are read one after the other.
      const page = describeOutlyingPage(book, id);
      const isThere = page && (await fetch(toPageAddress(page.uri), { method: 'HEAD' })).ok;
      return isThere ? [] : [id];
    };
    const ids = JSON.parse(wanted) as string[];
    void Promise.all(ids.map((id) => look(id).catch(() => [id]))).then((found) => {
      if (!isOver) setMissing(new Set(found.flat()));
    });
    return () => {
      isOver = true;
    };
  }, [book, wanted]);
  return ({ pageId }) => missing.has(String(pageId));
}
