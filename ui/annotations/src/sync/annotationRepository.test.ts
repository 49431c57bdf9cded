/*
 * Runs the repository against a memory database that gets five synced notes before each test, and
 * checks the ids it answers with and the documents it leaves behind. The signed-in user is mira
 * and the clock stands at 9000. `ask` turns a callback method into a promise and fails the test
 * when an error comes back. The service API throws as soon as it is asked for, so the answers rest
 * on stored notes alone.
 */
import { beforeEach, expect, test, vi } from 'vitest';

import { createMemoryDatabase } from '../../../../tests/support/memoryDatabase.ts';
import { createNoteDevice } from '../../../../tests/support/notes/noteDevice.ts';
import type { AnnotationRecord, NoteRecord } from './annotationRecord.ts';
import type { AnnotationRepository } from './annotationRepository.ts';
import type { Callback } from './callback.ts';

const NOW = 9000;
const EXAM = {
  tagId: 't-exam',
  tagName: 'exam',
  insetSeq: 0,
  userId: 'mira',
  shareable: false,
  shared: false,
};
/**
 * 1000 lies well before `NOW`, so a note that was changed here is known by its time of 9000.
 */
const MINE = {
  userId: 'mira',
  bookId: 'b',
  annotationType: 'Highlight',
  sourceType: 'highlight',
  updatedTime: 1000,
};
/**
 * Each note misses some query by one member: n1 and n2 share a page id but not a page number, n3
 * is a bookmark, n4 is in another book, and n5 is pink but noah's.
 */
const NOTES: NoteRecord[] = [
  { ...MINE, noteId: 'n1', pageNo: 1, pageId: 'p1', color: 'Pink' },
  { ...MINE, noteId: 'n2', pageNo: 2, pageId: 'p1', color: 'Blue', tags: [EXAM] },
  { ...MINE, noteId: 'n3', pageNo: 1, annotationType: 'Bookmark' },
  { ...MINE, noteId: 'n4', pageNo: 1, bookId: 'c' },
  { ...MINE, noteId: 'n5', bookId: 'c', userId: 'noah', color: 'Pink' },
];

let repository: AnnotationRepository;

beforeEach(async () => {
  const options = {
    database: createMemoryDatabase(),
    userId: () => 'mira',
    now: () => NOW,
  };
  repository = createNoteDevice({
    ...options,
    api: () => {
      throw new Error('No service here.');
    },
  }).repository;
  for (const highlight of NOTES)
    await repository.createfromtarvik({ synced: 'YES', highlight }, () => undefined);
});

/**
 * The answer is read once the promise settles, so the callback must have run by then; otherwise
 * the result is null.
 */
async function ask<Result>(operation: (callback: Callback<Result>) => Promise<void>): Promise<Result | null> {
  let answer: Result | null = null;
  await operation((error, result) => {
    expect(error).toBeNull();
    answer = result;
  });
  return answer;
}

const toIds = (notes: NoteRecord[] | null) => notes?.map(({ noteId }) => noteId);

// A page number outweighs a page id: 1 with "p9" still finds n1. Numbers are not converted, so "1"
// does not find the stored 1.
test.each([
  { name: 'by page number, not by page id', query: { pageNo: 1, pageId: 'p9' }, ids: ['n1'] },
  { name: 'by page id', query: { pageId: 'p1' }, ids: ['n1', 'n2'] },
  { name: 'compares page numbers as they are stored', query: { pageNo: '1' }, ids: [] },
  {
    name: 'in the whole book, of several types',
    query: { annotationType: ['Highlight', 'Bookmark'] },
    ids: ['n1', 'n2', 'n3'],
  },
  { name: 'none without a type', query: { pageNo: 1, annotationType: undefined }, ids: [] },
])('finds notes $name', async ({ query, ids }) => {
  // The query is spread last, so an explicit `annotationType: undefined` takes the place of
  // "Highlight" here.
  const whole = { userId: 'mira', bookId: 'b', annotationType: 'Highlight', ...query };
  expect(toIds(await ask((done) => repository.getallbybookidAndpageid(whole, done)))).toEqual(ids);
});

// A colour or a tag is enough: no note is green, but n2 carries t-exam, the second id in the list.
test.each([
  { query: { color: 'Pink,Blue' }, ids: ['n1', 'n2'] },
  { query: { color: 'Green', tagId: 't-other,t-exam' }, ids: ['n2'] },
  { query: { color: '', tagId: '' }, ids: [] },
])('finds highlights by $query', async ({ query, ids }) => {
  const whole = { userId: 'mira', bookId: 'b', ...query };
  expect(await ask((done) => repository.getallbyNoteIds(whole, done))).toEqual(ids);
});

test('a page lists the notes that a course shares with the user, who changes none of them', async () => {
  const shared = { ...MINE, noteId: 'n6', userId: 'teacher', pageNo: 1, courseId: '11', shared: true };
  await repository.createfromtarvik({ synced: 'YES', highlight: shared }, () => undefined);
  const query = { userId: 'mira', bookId: 'b', pageNo: 1, annotationType: 'Highlight' };
  expect(toIds(await ask((done) => repository.getallbybookidAndpageid(query, done)))).toEqual(['n1', 'n6']);
  // Only the user's own ids come here, so n6 is missing; n2 is there because this query does not
  // look at `pageNo`.
  expect(await ask((done) => repository.getallByBookId(query, done))).toEqual(['n1', 'n2']);
  await repository.update({ highlight: { ...shared, color: 'Pink' } }, (error) =>
    expect(error).toBe('not found'),
  );
});

test('a change of tags is a change of the note', async () => {
  // "exam" is both added and removed, and the removal wins: n2 loses it, and each note ends with
  // "week 2" alone.
  const change = { addTags: [{ tagName: 'exam' }, { tagName: 'week 2' }], removeTags: [{ tagName: 'exam' }] };
  expect(await ask((done) => repository.updateAll('b', 'mira', true, change, done))).toEqual(['n1', 'n2']);
  const documents = await ask<AnnotationRecord[]>((done) => repository.getlocalhighlights(done));
  expect(documents?.[1]).toMatchObject({
    synced: 'NO',
    highlight: {
      updatedTime: NOW,
      tags: [{ tagId: 'week 2', tagName: 'week 2', insetSeq: 0, userId: 'mira' }],
    },
  });

  const removal = { removeTags: [{ tagName: 'week 2' }] };
  // "n20" must not reach n2, although the one text contains the other: whole ids are compared.
  expect(await ask((done) => repository.updateAll('n20', 'mira', false, removal, done))).toEqual([]);
  await ask((done) => repository.updateAll(['n2'], 'mira', false, removal, done));
  const [, untagged] = (await ask<AnnotationRecord[]>((done) => repository.getlocalhighlights(done))) ?? [];
  // With its last tag gone, the note loses the member itself rather than keeping an empty list.
  expect(untagged?.highlight).not.toHaveProperty('tags');
});

// Ids without a stored note, as n9, and notes of other users, as n5, are passed over without an
// error.
test.each([
  {
    name: 'a type of a book',
    request: { bulkDelete: true, annotationType: 'Highlight' },
    marked: ['n1', 'n2'],
  },
  { name: 'a colour', request: { color: 'Blue' }, marked: ['n2'] },
  { name: 'those that are there', request: { annotationsId: ['n3', 'n9'] }, marked: ['n3'] },
  { name: 'none of another user', request: { annotationsId: ['n5'] }, marked: [] },
])('deletes $name', async ({ request, marked }) => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const whole = { userId: 'mira', bookId: 'b', ...request };
  expect((await ask<unknown>((done) => repository.markAsDeleted(whole, done))) as string[]).toEqual(marked);
  // Reading the marked documents back shows that the marks were stored and not merely reported.
  const deleted = await ask<AnnotationRecord[]>((done) => repository.getDeleted(done));
  expect(toIds(deleted?.map(({ highlight }) => highlight) ?? null)).toEqual(marked);
});
