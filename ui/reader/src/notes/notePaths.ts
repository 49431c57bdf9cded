import { XPath } from '@velmora/annotations/library';
import type { NoteRecord } from '@velmora/annotations/sync';
import { toPageAddress } from '@velmora/framework/connection';
import { useEffect, useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import type { OpenBook } from '../book/openBook.ts';
import { letGo, readDocument } from '../words/readDocument.ts';

/** By the notes' ids, the ways from the top of their pages to where they begin, by position among all siblings. */
export type NotePaths = ReadonlyMap<string, readonly number[]>;

/** Notes count each kind of element apart: of two on a page, only the page tells which comes first. */
export function useNotePaths(notes: readonly NoteRecord[]): NotePaths {
  const { book } = useBookSession();
  const [paths, setPaths] = useState<NotePaths>(new Map());
  useEffect(() => {
    let isOver = false;
    void readNotePaths(book, notes).then((found) => {
      if (!isOver) setPaths(found);
    });
    return () => {
      isOver = true;
    };
  }, [book, notes]);
  return paths;
}

async function readNotePaths(book: OpenBook, notes: readonly NoteRecord[]): Promise<NotePaths> {
  const paths = new Map<string, number[]>();
  if (book.pageKind === 'pictures') return paths;
  const byPage = new Map<string, NoteRecord[]>();
  for (const note of notes) {
    const pageId = String(note.pageId);
    byPage.set(pageId, [...(byPage.get(pageId) ?? []), note]);
  }
  for (const page of book.details.pagePlaylist) {
    const own = byPage.get(page.id) ?? [];
    if (own.length < 2) continue;
    // Without its page a note keeps the order that its own path gives.
    const document = await readDocument(toPageAddress(page.uri)).catch(() => undefined);
    const body = document?.querySelector('body');
    for (const { noteId, highlight } of body ? own : []) {
      const [range] = (highlight?.ranges ?? []) as { start?: unknown }[];
      const start = typeof range?.start === 'string' ? XPath.toNode(range.start, body!) : null;
      if (noteId && start) paths.set(noteId, pathTo(start, body!));
    }
    if (document) letGo(document);
  }
  return paths;
}

function pathTo(node: Node, root: Element): number[] {
  const path: number[] = [];
  for (let step = node; step !== root && step.parentElement; step = step.parentElement) {
    path.unshift([...step.parentElement.children].indexOf(step as Element));
  }
  return path;
}
