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

/** The test that each of many notes is put to. */
export function toTest(query: NoteQuery): (facts: NoteFacts) => boolean {
  const { bookId, pageNo, pageId } = query;
  const isOnPage = isGiven(pageNo)
    ? (facts: NoteFacts) => facts.pageNo === pageNo
    : (facts: NoteFacts) => !isGiven(pageId) || facts.pageId === pageId;
  const [types, colors, tags] = [toNames(query.annotationType), toNames(query.color), toNames(query.tagId)];
  return (facts) =>
    isOnPage(facts) &&
    !facts.isDeleted &&
    (bookId === undefined || facts.bookId === bookId) &&
    (!types || types.has(facts.annotationType)) &&
    (!colors || colors.has(facts.color)) &&
    (!tags || facts.tagIds.some((id) => tags.has(id)));
}

/** One of the colours or one of the tags is enough here. */
export function toColorOrTagTest({ bookId, color, tagId }: ColorAndTagQuery): (facts: NoteFacts) => boolean {
  const query = { bookId, annotationType: 'Highlight' };
  const hasColor = toTest({ ...query, color: splitNames(color) });
  const hasTag = toTest({ ...query, tagId: splitNames(tagId) });
  return (facts) => hasColor(facts) || hasTag(facts);
}

/** The first page of a book may have the number 0. */
function isGiven(page: unknown): boolean {
  return page !== undefined && page !== null && page !== '';
}

function toNames(names: string | string[] | undefined): Set<unknown> | undefined {
  return names === undefined ? undefined : new Set([names].flat());
}

/** No names for an empty text: a note without a colour must not match it. */
function splitNames(names = ''): string[] {
  return names.split(',').filter(Boolean);
}
