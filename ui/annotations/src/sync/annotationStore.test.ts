/*
 * Checks how the store numbers, edits and marks notes and keeps sync times, each test on a new
 * memory database. The signed-in user is mira, and the clock stands still at 5000, so the times
 * that edits receive can be worked out beforehand. Most results are read straight from the
 * database with `read`, past the store, which shows what was really written.
 */
import type { DocumentDatabase } from '@velmora/framework/documents';
import { beforeEach, expect, test } from 'vitest';

import { createMemoryDatabase } from '../../../../tests/support/memoryDatabase.ts';
import type { AnnotationRecord, NoteRecord } from './annotationRecord.ts';
import { AnnotationStore } from './annotationStore.ts';
import type { Callback } from './callback.ts';
import { UserNotes } from './userNotes.ts';

let database: DocumentDatabase;
let store: AnnotationStore;

beforeEach(() => {
  database = createMemoryDatabase();
  const notes = new UserNotes({
    database,
    userId: 'mira',
    now: () => 5000,
    newReference: () => 'reference',
    announce: () => undefined,
  });
  store = new AnnotationStore(() => notes);
});

/**
 * Keeps the error beside the result, since several tests expect a failure. It stays undefined if
 * the callback never runs.
 */
async function ask<Result>(operation: (callback: Callback<Result>) => Promise<void>) {
  let answer: [unknown, Result | null] | undefined;
  await operation((error, result) => (answer = [error, result]));
  return answer;
}

/**
 * The prefix is written out here, so a change to the form of stored document ids makes these tests
 * fail.
 */
function read(noteId: string): Promise<AnnotationRecord> {
  return database.get<AnnotationRecord>(`annotationstore${noteId}`);
}

const HIGHLIGHT = { userId: 'mira', bookId: 'b', annotationType: 'Highlight' } satisfies NoteRecord;

test('numbers new notes, never with a number that was used before', async () => {
  const post = () => ask<AnnotationRecord>((done) => store.post({ highlight: { ...HIGHLIGHT } }, done));
  // Both start before either is stored and still need different numbers, local0 and local1.
  await Promise.all([post(), post()]);
  expect(await read('local0')).toMatchObject({ synced: 'NO', highlight: { noteId: 'local0', bookId: 'b' } });
  // local1 has the highest number. Counting on from the notes that are left would give 1 again,
  // but the next note must be local2, as an open page may still use the old id.
  await store.remove((await read('local1')) as AnnotationRecord & { _rev: string });
  expect(await post()).toMatchObject([null, { _id: 'annotationstorelocal2' }]);
});

test('a note made from a deleted one is a new note, and nobody writes one of another user', async () => {
  await store.createlocal({ highlight: { ...HIGHLIGHT, noteId: 'n1', local_id: 'sent', status: 'Active' } });
  // The copy brings along the mark, the old id and the members that tie the note to the service;
  // `post` has to drop them all.
  const copy = structuredClone(await store.markAsDeleted('n1'));
  await ask((done) => store.post(copy, done));
  const posted = await read('local0');
  expect(posted).toMatchObject({ synced: 'NO', highlight: { ...HIGHLIGHT, noteId: 'local0' } });
  expect(posted).not.toHaveProperty('markDeleted');
  // A kept `local_id` would make the new note pass for the deleted one, because a reference is
  // shared only by copies of the same note.
  for (const member of ['local_id', 'status']) expect(posted.highlight).not.toHaveProperty(member);

  // The refusal comes through the callback as an `Error`; the promise itself does not reject.
  const [error] = (await ask((done) => store.post({ highlight: { userId: 'noah' } }, done))) ?? [];
  expect(error).toBeInstanceOf(Error);
});

test('a highlight takes over what can be edited, any other note is replaced', async () => {
  const content = { text: 'Orion rises', noteText: 'old' };
  const stored = {
    ...HIGHLIGHT,
    pageNo: 7,
    shared: true,
    color: 'Pink',
    highlight: content,
    updatedTime: 1000,
  };
  await store.createlocal({ synced: 'YES', highlight: { ...stored, noteId: 'n1' } });
  await store.createlocal({
    synced: 'YES',
    highlight: { ...stored, noteId: 'n2', annotationType: 'Bookmark' },
  });

  // The edit of n1 has no `pageNo`, `shared` or `text`. As n1 is a highlight, these stay as
  // stored, while the colour and `noteText` change.
  const edit = { ...HIGHLIGHT, color: 'Blue', highlight: { noteText: 'new' }, updatedTime: 2000 };
  await ask((done) => store.findOneAndUpdate({ highlight: { ...edit, noteId: 'n1' } }, done));
  const bookmark = { color: 'Blue', highlight: { noteText: 'new' }, updatedTime: 2000, noteId: 'n2' };
  // The caller claims "YES", but the note is stored with "NO": an edit made here has yet to be
  // sent.
  await ask((done) => store.findOneAndUpdate({ synced: 'YES', highlight: bookmark }, done));

  expect(await read('n1')).toMatchObject({
    synced: 'NO',
    highlight: {
      pageNo: 7,
      shared: true,
      color: 'Blue',
      highlight: { text: 'Orion rises', noteText: 'new' },
    },
  });
  // A replaced bookmark still keeps its user, book and type, which the edit did not name.
  expect(await read('n2')).toMatchObject({
    synced: 'NO',
    highlight: { ...bookmark, userId: 'mira', bookId: 'b', annotationType: 'Bookmark' },
  });
  // `pageNo` is gone, since apart from those three members the bookmark consists of what the edit
  // brought.
  expect((await read('n2')).highlight).not.toHaveProperty('pageNo');
});

// The stored note has the time 1000. An edit from 900 would look older than its own basis, so it
// gets 1000 + 1 = 1001. With no time, or with 1000 unchanged, the time of the edit is unknown and
// the clock's 5000 is taken.
test.each([
  { name: 'made by a clock that is behind', updatedTime: 900, stored: 1001 },
  { name: 'without a time', updatedTime: undefined, stored: 5000 },
  { name: 'with the time of the stored note', updatedTime: 1000, stored: 5000 },
])('an edit $name is later than what it was made on', async ({ updatedTime, stored }) => {
  await store.createlocal({ highlight: { ...HIGHLIGHT, noteId: 'n1', updatedTime: 1000 } });
  await ask((done) =>
    store.findOneAndUpdate({ highlight: { ...HIGHLIGHT, noteId: 'n1', updatedTime } }, done),
  );
  expect((await read('n1')).highlight.updatedTime).toBe(stored);
});

test('edits at the same moment are both kept', async () => {
  await store.createlocal({ highlight: { ...HIGHLIGHT, noteId: 'n1', color: 'Pink' } });
  const edit = ask((done) =>
    store.findOneAndUpdate({ highlight: { ...HIGHLIGHT, noteId: 'n1', color: 'Blue' } }, done),
  );
  // Both changes start from the same stored version. If the later write did not build on the
  // earlier one, either the colour or the mark would be lost.
  await Promise.all([edit, store.markAsDeleted('n1')]);
  expect(await read('n1')).toMatchObject({ markDeleted: 'true', highlight: { color: 'Blue' } });
});

test('tells what it cannot change', async () => {
  // `createlocal` takes a note of another user, which `post` refuses; that is how noah's note gets
  // into the store.
  await store.createlocal({ highlight: { ...HIGHLIGHT, userId: 'noah', noteId: 'n1' } });
  const edit = (highlight: NoteRecord) => ask((done) => store.findOneAndUpdate({ highlight }, done));
  expect(await edit(HIGHLIGHT)).toEqual(['invalid args', null]);
  expect(await edit({ ...HIGHLIGHT, noteId: 'n9' })).toEqual(['not found', null]);
  // The answer is the same as for a missing note, so a caller can't tell the two cases apart.
  expect(await edit({ ...HIGHLIGHT, noteId: 'n1' })).toEqual(['not found', null]);
  // `markAsDeleted` has no callback and rejects instead, with the name `not_found` in both cases.
  await expect(store.markAsDeleted('n1')).rejects.toMatchObject({ name: 'not_found' });
  await expect(store.markAsDeleted('n9')).rejects.toMatchObject({ name: 'not_found' });
});

test('keeps a sync time for each type', async () => {
  await store.setSyncTime('Highlight', '2026-03-01T10:00:00.000Z', () => undefined);
  // The time without a type is an entry of its own and no default for the others: "Bookmark" still
  // gives null. Times come back as they were given, a text or a number.
  await store.setSyncTime(undefined, 7, () => undefined);
  const readTime = (type?: string) => ask((done) => store.getSyncTime(type, done));
  expect(await Promise.all([readTime('Highlight'), readTime('Bookmark'), readTime()])).toEqual([
    [null, '2026-03-01T10:00:00.000Z'],
    [null, null],
    [null, 7],
  ]);
});
