import { findQuotedRange, type HighlightDescriptor } from '@velmora/annotations/library';
import { quotedWords } from '@velmora/annotations/notes';
import { type NoteRecord, toMilliseconds } from '@velmora/annotations/sync';
import type { PageItem } from '@velmora/pipeline/book-details';

import type { Spot } from '../book/bookSession.ts';
import type { ReadingPlace } from '../book/readingPlace.ts';
import type { NotePaths } from './notePaths.ts';

/** In points; no printed page is as tall. */
const TALLEST_PAGE = 100_000;

export interface BookmarkData {
  /** What the place is called. */
  title: string;
  /** In a flowing book a page is a whole chapter. */
  place?: ReadingPlace;
}

/** What a note tells of its place in words, and a bookmark exactly. */
export function dataOf({ data }: NoteRecord): Partial<BookmarkData> {
  return (data ?? {}) as Partial<BookmarkData>;
}

/** Where on its page a note leads. */
export function findSpot(note: NoteRecord): Spot {
  const { place } = dataOf(note);
  // A bookmark without a place is at the start of its page.
  if (place || note.annotationType === 'Bookmark') return { place };
  return {
    reveal: ({ body }) => {
      if (!note.highlight?.ranges) return undefined;
      const highlight = note.highlight as unknown as HighlightDescriptor;
      return findQuotedRange(highlight, quotedWords(note), body);
    },
  };
}

/** Notes in the order of the book; those whose pages are gone come first. */
export function sortNotes(
  notes: readonly NoteRecord[],
  pages: readonly PageItem[],
  paths: NotePaths = new Map(),
): NoteRecord[] {
  const indexes = new Map(pages.map(({ id, index }) => [id, index]));
  const indexOf = ({ pageId }: NoteRecord) => indexes.get(String(pageId)) ?? -1;
  return notes.toSorted(
    (one, other) =>
      indexOf(one) - indexOf(other) ||
      compareSteps(readSteps(one, paths), readSteps(other, paths)) ||
      readTime(one) - readTime(other),
  );
}

/** One odd time of another program's would upset the order of all. */
function readTime({ creationTime }: NoteRecord): number {
  return toMilliseconds(creationTime) ?? 0;
}

/** The way to the place from the top of its page, in numbers. */
function readSteps(note: NoteRecord, paths: NotePaths): number[] {
  const { noteId = '', highlight } = note;
  const { place } = dataOf(note);
  if (place) return [...place.path, place.part];
  const [printed] = (highlight?.rects ?? []) as { left: number; top: number }[];
  // Printed pages are measured from their foot.
  if (printed) return [TALLEST_PAGE - printed.top, printed.left];
  const [range] = (highlight?.ranges ?? []) as Partial<HighlightDescriptor['ranges'][number]>[];
  const steps = String(range?.start ?? '').match(/\d+/g) ?? [];
  const path = paths.get(noteId) ?? steps.map((step) => Number(step) - 1);
  return [...path, Number(range?.startOffset ?? 0) / 1e6];
}

function compareSteps(first: number[], second: number[]): number {
  const length = Math.max(first.length, second.length);
  for (let step = 0; step < length; step += 1) {
    const difference = (first[step] ?? -1) - (second[step] ?? -1);
    if (difference !== 0) return difference;
  }
  return 0;
}
