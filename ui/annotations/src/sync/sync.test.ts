import { beforeEach, expect, test, vi } from 'vitest';

import { createMemoryDatabase } from '../../../../tests/support/memoryDatabase.ts';
import { createNoteDevice, type NoteDevice } from '../../../../tests/support/notes/noteDevice.ts';
import { NoteService, type RequestStep } from '../../../../tests/support/notes/noteService.ts';
import type { AnnotationRecord, NoteRecord } from './annotationRecord.ts';

const MINE = { userId: 'mira', bookId: 'b', annotationType: 'Highlight' };

let service: NoteService;
/** The requests that fail, by method, on the way there or back. */
let lost: { method: string; step: RequestStep } | undefined;
let laptop: NoteDevice;
let tablet: NoteDevice;

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  service = new NoteService(() => Date.UTC(2026, 2, 1));
  lost = undefined;
  const start = () => {
    const api = () =>
      service.connect('mira', async (step, method) => {
        if (lost?.step === step && lost.method === method) throw new Error('Connection lost');
      });
    return createNoteDevice({ database: createMemoryDatabase(), userId: () => 'mira', api });
  };
  [laptop, tablet] = [start(), start()];
});

async function list({ repository }: NoteDevice): Promise<AnnotationRecord[]> {
  let documents: AnnotationRecord[] = [];
  await repository.getlocalhighlights((_error, found) => {
    documents = found ?? [];
  });
  return documents;
}

async function write(device: NoteDevice, note: NoteRecord): Promise<void> {
  await device.repository.create({ highlight: { ...MINE, ...note } }, (error) => expect(error).toBeNull());
}

async function edit(device: NoteDevice, note: NoteRecord): Promise<void> {
  await device.repository.update({ highlight: { ...MINE, ...note } }, (error) => expect(error).toBeNull());
}

test('a note made offline gets its service id, and an open page may go on with the old one', async () => {
  await write(laptop, { color: 'Pink' });
  await laptop.sync('mira');
  expect(await list(laptop)).toMatchObject([
    { _id: 'annotationstoren1', synced: 'YES', highlight: { noteId: 'n1' } },
  ]);

  await edit(laptop, { noteId: 'local0', color: 'Blue' });
  await laptop.sync('mira');
  await tablet.sync('mira');
  expect(await list(tablet)).toMatchObject([{ synced: 'YES', highlight: { noteId: 'n1', color: 'Blue' } }]);
});

test('a note whose creation was never answered is not created again, even when it was edited since', async () => {
  lost = { method: 'post', step: 'answer' };
  await write(laptop, { color: 'Pink' });
  await laptop.sync('mira');
  await edit(laptop, { noteId: 'local0', color: 'Blue' });

  // Without the service's list nobody can tell whether it has the note.
  lost = { method: 'get', step: 'request' };
  await laptop.sync('mira');
  lost = undefined;
  await laptop.sync('mira');
  expect(service.book.list()).toMatchObject([{ noteId: 'n1', color: 'Blue' }]);
  expect(await list(laptop)).toMatchObject([{ synced: 'YES', highlight: { noteId: 'n1', color: 'Blue' } }]);
});

test('what a failed download did not bring comes with the next', async () => {
  await write(laptop, { color: 'Pink' });
  await laptop.sync('mira');
  await tablet.sync('mira');
  await edit(laptop, { noteId: 'n1', color: 'Blue' });
  await laptop.sync('mira');

  lost = { method: 'get', step: 'answer' };
  await tablet.sync('mira');
  expect(await list(tablet)).toMatchObject([{ highlight: { color: 'Pink' } }]);
  lost = undefined;
  await tablet.sync('mira');
  expect(await list(tablet)).toMatchObject([{ highlight: { color: 'Blue' } }]);
});

test.each([
  { name: 'the later edit wins', laptopTime: 2000, tabletTime: 3000, color: 'Tablet' },
  {
    name: 'of two edits at the same time the last one sent wins',
    laptopTime: 2000,
    tabletTime: 2000,
    color: 'Laptop',
  },
])('$name on both machines', async ({ laptopTime, tabletTime, color }) => {
  await write(laptop, { updatedTime: 1000 });
  for (const device of [laptop, tablet]) await device.sync('mira');
  await edit(laptop, { noteId: 'n1', color: 'Laptop', updatedTime: laptopTime });
  await edit(tablet, { noteId: 'n1', color: 'Tablet', updatedTime: tabletTime });
  for (const device of [tablet, laptop, tablet]) await device.sync('mira');
  for (const device of [tablet, laptop]) {
    expect(await list(device)).toMatchObject([{ synced: 'YES', highlight: { color } }]);
  }
});

test('what another application wrote comes, though it sets no time or leaves odd entries', async () => {
  await write(laptop, { color: 'Pink', updatedTime: 1000 });
  await laptop.sync('mira');
  const note = service.book.list()[0]!;
  service.book.replace('mira', { ...note, updatedTime: undefined, color: 'Phone' });
  service.book.create('mira', [{ ...MINE, color: 'Odd', tags: 'exam' as never }]);
  await laptop.sync('mira');
  expect(service.book.list()).toMatchObject([{ color: 'Phone' }, { color: 'Odd' }]);
  const query = { userId: 'mira', bookId: 'b', annotationType: 'Highlight' };
  await laptop.repository.getallbybookidAndpageid(query, (_error, notes) => {
    expect(notes).toMatchObject([{ color: 'Phone' }, { color: 'Odd' }]);
  });
});

test('a note deleted on one machine goes from the other, with its unsent edits', async () => {
  await write(laptop, {});
  for (const device of [laptop, tablet]) await device.sync('mira');
  await laptop.repository.markAsDeleted({ annotationsId: 'n1' }, (error) => expect(error).toBeNull());
  await edit(tablet, { noteId: 'n1', color: 'Blue' });
  for (const device of [laptop, tablet, laptop]) await device.sync('mira');
  for (const device of [laptop, tablet]) {
    await device.repository.getallsource((_error, documents) => expect(documents).toEqual([]));
  }
});
