import type { NoteFacts } from './noteIndex.ts';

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

export function isInBook(facts: NoteFacts, { userId, bookId, annotationType }: BookQuery): boolean {
  const types = [annotationType ?? []].flat();
  return (
    !facts.isDeleted &&
    facts.userId === userId &&
    facts.bookId === bookId &&
    facts.annotationType !== undefined &&
    types.includes(facts.annotationType)
  );
}

export function isOnPage(facts: NoteFacts, query: PageQuery): boolean {
  if (!isInBook(facts, query)) return false;
  if (isGiven(query.pageNo)) return facts.pageNo === query.pageNo;
  return !isGiven(query.pageId) || facts.pageId === query.pageId;
}

export function hasColorOrTag(facts: NoteFacts, { bookId, userId, color, tagId }: ColorAndTagQuery): boolean {
  const colors = splitNames(color);
  const tagIds = splitNames(tagId);
  return (
    isInBook(facts, { bookId, userId, annotationType: 'Highlight' }) &&
    (colors.includes(facts.color ?? '') || facts.tagIds.some((id) => tagIds.includes(id)))
  );
}

/** The first page of a book may have the number 0. */
function isGiven(page: unknown): boolean {
  return page !== undefined && page !== null && page !== '';
}

/** No names for an empty text: a note without a colour must not match it. */
function splitNames(names = ''): string[] {
  return names.split(',').filter(Boolean);
}
