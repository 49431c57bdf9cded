import type { TocNode } from '@velmora/assignments/foundation';
import { toPagePath } from '@velmora/framework/books';
import { getStore } from '@velmora/framework/stores';
import { findEntry, findPagePlace, toTocNodes } from '@velmora/pipeline/assets';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import type { Path } from 'react-router';

/** The contents of a book from which assignments are made, with the book's own ids. */
export async function loadContents(book: CourseEntry): Promise<TocNode[]> {
  const assets = getStore('asset')!;
  if (!assets.getCurrentAsset(book.id)) await assets.fetch(book.id);
  const asset = assets.getCurrentAsset(book.id);
  if (!asset) throw new Error(`The contents of the book ${book.id} were not found.`);
  return toTocNodes(asset.children);
}

/** Where in the reader a section begins, with the questions of an assignment where one is named. */
export function toSectionAddress(
  book: CourseEntry,
  sectionId: string,
  assignmentId?: string | null,
): Partial<Path> {
  const asset = getStore('asset')?.getCurrentAsset(book.id);
  const node = asset && findEntry(asset.children, sectionId);
  const place = node && findPagePlace(asset.slates, node);
  const { pathname, hash } = new URL(
    place ? toPagePath(book.id, place.pageId, place.fragment) : `/books/${encodeURIComponent(book.id)}`,
    location.origin,
  );
  const search = assignmentId ? `?${new URLSearchParams({ assignment: assignmentId }).toString()}` : '';
  return { pathname, search, hash };
}
