import { noteCourse, toPagePath } from '@velmora/framework/books';
import { getStore } from '@velmora/framework/stores';
import { findEntry, findPagePlace } from '@velmora/pipeline/assets';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { type Path, useNavigate } from 'react-router';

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

/** Leads into the book of a class. Whoever closes it comes back to that course, which others may share the book with. */
export function useBookNavigate(book: CourseEntry) {
  const navigate = useNavigate();
  return (address: Partial<Path>) => {
    noteCourse(book);
    return navigate(address);
  };
}
