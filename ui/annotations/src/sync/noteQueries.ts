import type { NoteFacts, NotePage } from './noteIndex.ts';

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

/** Undefined for a query that asks for all pages. */
export function toPage({ pageNo, pageId }: NoteQuery): NotePage | undefined {
  if (isGiven(pageNo)) return { by: 'pageNo', value: pageNo };
  return isGiven(pageId) ? { by: 'pageId', value: pageId } : undefined;
}

/** The test that each of many notes is put to. */
export function toTest(query: NoteQuery): (facts: NoteFacts) => boolean {
  const { bookId } = query;
  const page = toPage(query);
  const [types, colors, tags] = [toNames(query.annotationType), toNames(query.color), toNames(query.tagId)];
  return (facts) =>
    (!page || facts[page.by] === page.value) &&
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
function isGiven(page: string | number | undefined): page is string | number {
  return page !== undefined && page !== null && page !== '';
}

function toNames(names: string | string[] | undefined): Set<unknown> | undefined {
  return names === undefined ? undefined : new Set([names].flat());
}

/** No names for an empty text: a note without a colour must not match it. */
function splitNames(names = ''): string[] {
  return names.split(',').filter(Boolean);
}
