import { beforeEach, expect, test, vi } from 'vitest';

import { createMemoryDatabase } from '../../../../tests/support/memoryDatabase.ts';
import type { NoteChanges } from './noteChanges.ts';
import { moveNote } from './noteMove.ts';
import { UserNotes } from './userNotes.ts';

const PAGE = { bookId: 'b', pageId: 'p1' };

let heard: NoteChanges[];
let notes: UserNotes;

beforeEach(() => {
  heard = [];
  notes = open(crypto.randomUUID());
});

function open(disk: string): UserNotes {
  return new UserNotes({
    userId: 'mira',
    database: createMemoryDatabase(disk),
    now: () => 5000,
    newReference: () => 'reference',
    announce: (changes) => heard.push(changes),
  });
}

test('an edit keeps what it does not hand over', async () => {
  const content = { text: 'Orion rises', noteText: 'Why?' };
  const place = { ...PAGE, color: 'Pink', highlight: content };
  for (const annotationType of ['Highlight', 'flashcard']) {
    const { noteId = '' } = await notes.add({ ...place, annotationType, title: 'Stars' });
    await notes.edit(noteId, { color: 'Blue' });
    await notes.edit(noteId, { highlight: { noteText: 'Because.' } });
    expect(await notes.find(noteId)).toMatchObject({
      ...PAGE,
      color: 'Blue',
      title: 'Stars',
      highlight: { text: 'Orion rises', noteText: 'Because.' },
    });
  }
});

test('a highlight that is shared keeps the colour that it had', async () => {
  const { noteId = '' } = await notes.add({ ...PAGE, annotationType: 'Highlight', color: 'Pink' });
  await notes.edit(noteId, { shared: true, color: 'Blue', highlight: { privateColor: 'Pink' } });
  await notes.edit(noteId, { highlight: { noteText: 'Why?' } });
  expect(await notes.find(noteId)).toMatchObject({ color: 'Blue', highlight: { privateColor: 'Pink' } });
});

test('filters without a network', async () => {
  const tagged = await notes.add({ ...PAGE, annotationType: 'Highlight', color: 'Pink' });
  await notes.add({ ...PAGE, annotationType: 'Highlight', color: 'Blue', pageId: 'p2' });
  await notes.add({ ...PAGE, annotationType: 'Bookmark' });
  await notes.changeTags([tagged.noteId ?? ''], { addTags: [{ tagName: 'exam' }] });
  const find = async (query: object) => (await notes.list(query)).map(({ noteId }) => noteId);
  expect(await find({ bookId: 'b' })).toEqual(['local0', 'local1', 'local2']);
  expect(await find({ color: ['Pink', 'Blue'], pageId: 'p2' })).toEqual(['local1']);
  expect(await find({ annotationType: 'Highlight', tagId: 'exam' })).toEqual(['local0']);
  expect(await find({ bookId: 'c' })).toEqual([]);
});

test('lists and finds a note that moves to the id of the service meanwhile', async () => {
  const disk = crypto.randomUUID();
  for (const [read, noteId] of [
    [() => notes.list(PAGE), 'local0'],
    [() => notes.find('local1'), 'local1'],
  ] as const) {
    await open(disk).add({ ...PAGE });
    notes = open(disk);
    const load = notes.index.load.bind(notes.index);
    vi.spyOn(notes.index, 'load').mockImplementationOnce(async (found) => {
      await moveNote(notes, noteId, `of ${noteId}`);
      return load(found);
    });
    expect([await read()].flat()).toMatchObject([{ noteId: `of ${noteId}` }]);
    await notes.delete([noteId]);
  }
});

test('tells what the user changes, and nothing when nothing was changed', async () => {
  await notes.add({ ...PAGE });
  await notes.edit('local0', { color: 'Blue' });
  const deleted = await notes.delete(['local0', 'local9']);
  await notes.restore(deleted);
  await notes.edit('local9', { color: 'Blue' });
  expect(heard.map(({ changed, removed }) => [changed.map(({ color }) => color), removed])).toEqual([
    [[undefined], []],
    [['Blue'], []],
    [[], ['local0']],
    [['Blue'], []],
  ]);
});

test('many notes at once are written soon, and told of together', async () => {
  const added = await Promise.all(Array.from({ length: 1500 }, () => notes.add({ ...PAGE })));
  const ids = added.map(({ noteId = '' }) => noteId);
  expect(new Set(ids).size).toBe(1500);
  heard = [];
  await notes.changeTags(ids, { addTags: [{ tagName: 'exam' }] });
  await notes.restore(await notes.delete(ids));
  expect(heard.map(({ changed, removed }) => [changed.length, removed.length])).toEqual([
    [1500, 0],
    [0, 1500],
    [1500, 0],
  ]);
});

test('a note that can’t be written keeps no other from being deleted', async () => {
  const report = vi.spyOn(console, 'error').mockReturnValue();
  for (const pageId of ['p1', 'p2']) await notes.add({ ...PAGE, pageId });
  vi.spyOn(notes.database, 'bulkDocs').mockRejectedValueOnce(new Error('The disk is full.'));
  vi.spyOn(notes.database, 'put').mockRejectedValueOnce(new Error('The disk is full.'));
  expect(await notes.delete(['local0', 'local1'])).toHaveLength(1);
  expect(await notes.list({})).toHaveLength(1);
  expect(report).toHaveBeenCalledOnce();
});

test('a new start knows many notes from a snapshot, and what was written since', async () => {
  const disk = crypto.randomUUID();
  const before = open(disk);
  const toDocument = (_: unknown, index: number) => {
    const highlight = { ...PAGE, noteId: `n${index}`, userId: 'mira', color: 'Pink' };
    return { _id: `annotationstoren${index}`, synced: 'YES', highlight };
  };
  await before.database.bulkDocs(Array.from({ length: 600 }, toDocument));
  expect(await before.list({})).toHaveLength(600);
  await before.delete(['n7']);
  await before.edit('n8', { color: 'Blue' });

  const after = open(disk);
  const changes = vi.spyOn(after.database, 'changes');
  expect(await after.list({ bookId: 'b' })).toHaveLength(599);
  expect(await after.list({ color: 'Blue' })).toMatchObject([{ noteId: 'n8' }]);
  expect(changes.mock.calls[0]?.[0]).not.toMatchObject({ since: 0 });
});
