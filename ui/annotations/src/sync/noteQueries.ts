import type { NoteFacts } from './noteIndex.ts';

/** What a note must have to be listed, each a value or several; what is left out holds for every note. */
export interface NoteQuery {
  bookId?: string;
  /** Where both are given, the number decides. */
  pageNo?: string | number;
  pageId?: string | number;
  annotationType?: string | string[];
  color?: string | string[];
  tagId?: string | string[];
}

export interface PageQuery {
  userId: string;
  bookId: string;
  pageNo?: string | number;
  pageId?: string | number;
  annotationType?: string | string[];
}

export type BookQuery = Omit<PageQuery, 'pageNo' | 'pageId'>;

export interface ColorAndTagQuery {
  bookId: string;
  userId: string;
  /** Names joined by commas. */
  color?: string;
  /** Ids joined by commas. */
  tagId?: string;
}

export function isWanted(facts: NoteFacts, query: NoteQuery): boolean {
  const { bookId, pageNo, pageId, annotationType, color, tagId } = query;
  return (
    !facts.isDeleted &&
    (bookId === undefined || facts.bookId === bookId) &&
    (isGiven(pageNo) ? facts.pageNo === pageNo : !isGiven(pageId) || facts.pageId === pageId) &&
    isAmong(annotationType, [facts.annotationType]) &&
    isAmong(color, [facts.color]) &&
    isAmong(tagId, facts.tagIds)
  );
}

/** One of the colours or one of the tags is enough here. */
export function hasColorOrTag(facts: NoteFacts, { bookId, color, tagId }: ColorAndTagQuery): boolean {
  const isInBook = isWanted(facts, { bookId, annotationType: 'Highlight' });
  return isInBook && (isAmong(splitNames(color), [facts.color]) || isAmong(splitNames(tagId), facts.tagIds));
}

/** The first page of a book may have the number 0. */
function isGiven(page: unknown): boolean {
  return page !== undefined && page !== null && page !== '';
}

function isAmong(wanted: string | string[] | undefined, values: (string | undefined)[]): boolean {
  if (wanted === undefined) return true;
  const names = [wanted].flat();
  return values.some((value) => value !== undefined && names.includes(value));
}

/** No names for an empty text: a note without a colour must not match it. */
function splitNames(names = ''): string[] {
  return names.split(',').filter(Boolean);
}
