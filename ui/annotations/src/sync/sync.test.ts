/*
 * Plays two devices of one user, sometimes those of an instructor and a student, against a
 * simulated note service and checks which notes each side ends up with. Each test starts with a
 * new service and new devices, which share the hand-set clock `time` and the hook `meet` that
 * requests pass on their way there and back. A device talks to the service when a test calls its
 * `sync`, so the order of those calls is the scenario: one device's change must be sent before
 * another's sync can bring it. Tests replace `meet` between syncs to lose or delay requests, or to
 * change notes in the middle of a run.
 */
import { beforeEach, expect, test, vi } from 'vitest';

import { createMemoryDatabase } from '../../../../tests/support/memoryDatabase.ts';
import { createNoteDevice, type NoteDevice } from '../../../../tests/support/notes/noteDevice.ts';
import { LateRequest, NoteService, type RequestStep } from '../../../../tests/support/notes/noteService.ts';
import type { AnnotationRecord, NoteRecord } from './annotationRecord.ts';
import type { NoteChanges } from './noteChanges.ts';

const MINE = { userId: 'mira', bookId: 'b', annotationType: 'Highlight' };
const HOUR = 3_600_000;

/**
 * The service and the devices read this through closures, so an assignment moves the clock for all
 * of them at once.
 */
let time: number;
let service: NoteService;
/** What happens to a request on its way there or back. */
let meet: (method: string, step: RequestStep) => void | Promise<void>;
let laptop: NoteDevice;
let tablet: NoteDevice;

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  time = Date.UTC(2026, 2, 1);
  service = new NoteService(() => time);
  // The hook outlives a test, so without this a loss set up by one test would go on in the next.
  meet = () => undefined;
  [laptop, tablet] = [start('mira'), start('mira')];
});

/**
 * Each device has a database of its own, so two devices of one user share nothing but the service.
 * `meet` is looked up anew at each step, which lets a test change it after the device was made.
 * The array `courseIds` is handed on as it is, so that a test can change its entries later.
 */
function start(userId: string, courseIds?: string[], announce?: (changes: NoteChanges) => void): NoteDevice {
  const api = () => service.connect(userId, async (step, method) => meet(method, step));
  const database = createMemoryDatabase();
  const tell = announce && { announce };
  return createNoteDevice({ database, userId: () => userId, api, now: () => time, courseIds, ...tell });
}

/**
 * Loses the requests of one method until `meet` is set again. Lost at 'request', the service never
 * carries it out; lost at 'answer', it has done so and only the device doesn't know.
 */
function lose(lostMethod: string, lostStep: RequestStep): void {
  meet = (method, step) => {
    if (method === lostMethod && step === lostStep) throw new Error('Connection lost');
  };
}

/**
 * What the device itself holds, without asking the service. A read that brings no documents gives
 * an empty list.
 */
async function list({ repository }: NoteDevice): Promise<AnnotationRecord[]> {
  let documents: AnnotationRecord[] = [];
  await repository.getlocalhighlights((_error, found) => {
    documents = found ?? [];
  });
  return documents;
}

/**
 * Members of `note` come after those of `MINE` and so replace them, which is how a test writes a
 * Bookmark instead of a Highlight.
 */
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

  // The page still knows the note as local0, though its document has moved to n1. That the tablet
  // gets Blue under n1 shows that the edit found the moved document.
  await edit(laptop, { noteId: 'local0', color: 'Blue' });
  await laptop.sync('mira');
  await tablet.sync('mira');
  expect(await list(tablet)).toMatchObject([{ synced: 'YES', highlight: { noteId: 'n1', color: 'Blue' } }]);
});

test('a note whose creation was never answered is not created again, even when it was edited since', async () => {
  // The service now has n1 in Pink, while the laptop still holds local0 as unsent.
  lose('post', 'answer');
  await write(laptop, { color: 'Pink' });
  await laptop.sync('mira');
  await edit(laptop, { noteId: 'local0', color: 'Blue' });

  // Without the service's list nobody can tell whether it has the note.
  lose('get', 'request');
  // Only reading fails here; a creation would get through. A run that sent one without having seen
  // the list would leave a second note at the service.
  await laptop.sync('mira');
  meet = () => undefined;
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

  // The service answers but the tablet never hears it. If this run counted as done, the next would
  // ask only for later changes and Blue would never come.
  lose('get', 'answer');
  await tablet.sync('mira');
  expect(await list(tablet)).toMatchObject([{ highlight: { color: 'Pink' } }]);
  expect(tablet.syncService.isUpToDate).toBe(false);
  meet = () => undefined;
  await tablet.sync('mira');
  expect(await list(tablet)).toMatchObject([{ highlight: { color: 'Blue' } }]);
  expect(tablet.syncService.isUpToDate).toBe(true);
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
  // The tablet sends first and the laptop second. With the times 3000 and 2000 the laptop's edit
  // must give way although it is sent last; with 2000 on both it replaces the tablet's. The
  // tablet's second sync lets it learn the outcome.
  for (const device of [tablet, laptop, tablet]) await device.sync('mira');
  for (const device of [tablet, laptop]) {
    expect(await list(device)).toMatchObject([{ synced: 'YES', highlight: { color } }]);
  }
});

test('what another application wrote comes, though it sets no time or leaves odd entries', async () => {
  await write(laptop, { color: 'Pink', updatedTime: 1000 });
  await laptop.sync('mira');
  const note = service.book.list()[0]!;
  // Without a time the note can't be compared by its age, and still it must replace the laptop's
  // Pink.
  service.book.replace('mira', { ...note, updatedTime: undefined, color: 'Phone' });
  // `tags` should be a list of records. The text is to be left out on reading, while the note
  // itself stays.
  service.book.create('mira', [{ ...MINE, color: 'Odd', tags: 'exam' as never }]);
  await laptop.sync('mira');
  expect(service.book.list()).toMatchObject([{ color: 'Phone' }, { color: 'Odd' }]);
  const query = { userId: 'mira', bookId: 'b', annotationType: 'Highlight' };
  await laptop.repository.getallbybookidAndpageid(query, (_error, notes) => {
    expect(notes).toMatchObject([{ color: 'Phone' }, { color: 'Odd' }]);
  });
});

test('notes of other programs stay apart, though their references begin anew on each machine', async () => {
  // Both notes carry the reference local0, which is also what a device here calls its own first
  // note. Taking equal references for the same note would merge the two.
  service.book.create(
    'mira',
    [1, 2].map((pageNo) => ({ ...MINE, pageNo, local_id: 'local0' })),
  );
  // The laptop's second run has both notes in its database already and must not merge them either.
  for (const device of [laptop, laptop, tablet]) await device.sync('mira');
  for (const device of [laptop, tablet]) expect(await list(device)).toHaveLength(2);
});

test('a note deleted on one machine goes from the other, with its unsent edits', async () => {
  await write(laptop, {});
  for (const device of [laptop, tablet]) await device.sync('mira');
  await laptop.repository.markAsDeleted({ annotationsId: 'n1' }, (error) => expect(error).toBeNull());
  // When the tablet syncs, the laptop's deletion has reached the service already. The laptop's
  // last sync would show the note again if the tablet had sent its edit as a new one.
  await edit(tablet, { noteId: 'n1', color: 'Blue' });
  for (const device of [laptop, tablet, laptop]) await device.sync('mira');
  for (const device of [laptop, tablet]) {
    await device.repository.getallsource((_error, documents) => expect(documents).toEqual([]));
  }
});

test('a change that is sent while a list of several pages is read comes with the next', async () => {
  const drawings = Array.from({ length: 14 }, () => ({ ...MINE, annotationType: 'Drawing', updatedTime: 1 }));
  service.book.create('mira', drawings);
  let pages = 0;
  meet = (method, step) => {
    if (method !== 'get' || step !== 'answer') return;
    pages += 1;
    // The clock moves on with each answer, so a run that noted its end instead of its start as the
    // point to go on from would skip the change of n1.
    time += 1000;
    // The first page of drawings has left the service by now, the second has not.
    if (pages !== 4) return;
    // n1 was on the page that has been read already, n12 is on one still to come.
    for (const noteId of ['n1', 'n12']) {
      service.book.replace('mira', { ...drawings[0], noteId, color: 'Blue', updatedTime: 2 });
    }
  };
  await laptop.sync('mira');
  await laptop.sync('mira');
  const blue = await laptop.getUserNotes().list({ color: 'Blue' });
  expect(blue.map(({ noteId }) => noteId)).toEqual(['n1', 'n12']);
});

test.each([
  { annotationType: 'Highlight', member: 'color' },
  { annotationType: 'Bookmark', member: 'title' },
])(
  'a slow clock loses no edit of the $member of a $annotationType, though an older one gives way to a newer',
  async ({ annotationType, member }) => {
    await write(laptop, { annotationType, [member]: 'Here' });
    await laptop.sync('mira');
    const [note] = service.book.list();
    // Stands for a machine whose clock is an hour slow: its edits look older than they are.
    const editElsewhere = (text: string) =>
      service.book.replace('mira', { ...note, [member]: text, updatedTime: time - HOUR });
    // So soon it was sent without knowing the newer one.
    time += 1000;
    // One second after the laptop's note this edit claims to be almost an hour older, and the
    // laptop's text is put back.
    editElsewhere('Older');
    await laptop.sync('mira');
    expect(service.book.list()).toMatchObject([{ [member]: 'Here' }]);
    // The next edit comes 301 seconds after the laptop's note and bears a time 3299 seconds before
    // it. It must win all the same, as by now it can't have been made in ignorance of the laptop's
    // text.
    time += 5 * 60_000;
    editElsewhere('Later');
    await laptop.sync('mira');
    expect(service.book.list()).toMatchObject([{ [member]: 'Later' }]);
    expect(await list(laptop)).toMatchObject([{ synced: 'YES', highlight: { [member]: 'Later' } }]);
  },
);

test('an edit waits until it is known that it replaces no newer one', async () => {
  await write(laptop, { color: 'Pink' });
  for (const device of [laptop, tablet]) await device.sync('mira');
  await edit(laptop, { noteId: 'n1', color: 'Old' });
  time += HOUR;
  await edit(tablet, { noteId: 'n1', color: 'New' });
  await tablet.sync('mira');
  // Sending would still work, only reading does not. The laptop can't see that New is an hour
  // younger than its own Old and so must hold its edit back.
  lose('get', 'request');
  await laptop.sync('mira');
  expect(service.book.list()).toMatchObject([{ color: 'New' }]);
});

test.each([
  { name: 'makes no second note', remove: () => undefined, left: ['New'] },
  {
    name: 'brings no note back that was deleted here',
    // A function, because the table is built before `beforeEach` has made the laptop. The note is
    // deleted by its old local id although it has moved to its service id by then.
    remove: () => laptop.getUserNotes().delete(['local0']),
    left: [],
  },
  {
    name: 'brings no note back that another program deleted',
    remove: () => service.book.delete('mira', 'n1'),
    left: [],
  },
])('a creation that is carried out long after it was given up $name', async ({ remove, left }) => {
  // The promise runs its function at once, so `arrive` is the real resolver before anything calls
  // it; the first value only satisfies the type check.
  let arrive = () => undefined as void;
  const arrival = new Promise<void>((resolve) => (arrive = resolve));
  meet = (method, step) => {
    // To the laptop the creation has failed; the service carries it out once `arrival` resolves.
    if (method === 'post' && step === 'request') throw new LateRequest(arrival);
  };
  await write(laptop, { color: 'Old' });
  await laptop.sync('mira');
  meet = () => undefined;
  // This run creates the note a second time, now with success, so the late creation will be one
  // too many.
  await laptop.sync('mira');
  await edit(laptop, { noteId: 'local0', color: 'New' });
  await remove();
  for (const device of [laptop, tablet, laptop]) await device.sync('mira');

  arrive();
  // Two entries are expected in each case, so a deleted note still counts in the service's own
  // list.
  await vi.waitFor(() => expect(service.book.list()).toHaveLength(2));
  // Several rounds, so that what one device settles about the surplus note reaches the other, and
  // a note brought back by either would show.
  for (const device of [tablet, laptop, tablet, laptop, tablet]) await device.sync('mira');
  for (const device of [laptop, tablet]) {
    const notes = await device.getUserNotes().list({});
    expect(notes.map(({ color }) => color)).toEqual(left);
  }
});

test('an edit that is carried out long after it was given up replaces no newer one', async () => {
  await write(laptop, { color: 'Pink' });
  await laptop.sync('mira');
  let arrive = () => undefined as void;
  const arrival = new Promise<void>((resolve) => (arrive = resolve));
  meet = (method, step) => {
    if (method === 'put' && step === 'request') throw new LateRequest(arrival);
  };
  await edit(laptop, { noteId: 'n1', color: 'Old' });
  await laptop.sync('mira');
  meet = () => undefined;
  await edit(laptop, { noteId: 'n1', color: 'New' });
  await laptop.sync('mira');
  time += HOUR;
  // Old reaches the service an hour after New was sent and overwrites it there.
  arrive();
  await vi.waitFor(() => expect(service.book.list()).toMatchObject([{ color: 'Old' }]));
  // The laptop goes first, as it alone still has New; the tablet, which has never synced, can only
  // get it from the service.
  for (const device of [laptop, tablet]) await device.sync('mira');
  expect(await list(tablet)).toMatchObject([{ highlight: { color: 'New' } }]);
});

test('a deletion is taken back, also when the service has carried it out', async () => {
  const notes = laptop.getUserNotes();
  const { noteId = '' } = await notes.add({ ...MINE, color: 'Pink', pageId: 'p1' });
  await laptop.sync('mira');
  // Taken back before any sync, so the note keeps its id n1.
  const [same] = await notes.restore(await notes.delete([noteId]));
  expect(same).toMatchObject({ noteId: 'n1', color: 'Pink', pageId: 'p1' });

  const deleted = await notes.delete([noteId]);
  // Now the deletion reaches the service and the tablet before it is taken back.
  for (const device of [laptop, laptop, tablet]) await device.sync('mira');
  expect(await notes.find(noteId)).toBeUndefined();
  await notes.restore(deleted);
  for (const device of [laptop, tablet]) await device.sync('mira');
  const back = { color: 'Pink', pageId: 'p1' };
  // The page goes on with the id it got from `add`, which must find the note even after its
  // deletion was carried out.
  expect(await notes.find(noteId)).toMatchObject(back);
  expect(await tablet.getUserNotes().list({ bookId: 'b' })).toMatchObject([back]);
});

test('a deletion that is taken back on two machines brings back one note', async () => {
  await write(laptop, { color: 'Pink' });
  const machines = [laptop, tablet];
  for (const device of machines) await device.sync('mira');
  // Both delete before either syncs, so each holds what it needs to restore the note by itself.
  // Two restored copies would fail the last check, since `toMatchObject` also compares the length
  // of a list.
  const deleted = await Promise.all(machines.map((device) => device.getUserNotes().delete(['n1'])));
  for (const device of [...machines, ...machines]) await device.sync('mira');
  for (const [index, device] of machines.entries()) await device.getUserNotes().restore(deleted[index]!);
  for (const device of [...machines, ...machines]) await device.sync('mira');
  for (const device of machines) expect(await list(device)).toMatchObject([{ highlight: { color: 'Pink' } }]);
});

test('a course shows its students what the instructor shares, and no longer than that', async () => {
  const [instructor, student] = [start('ada', ['11']), start('mira', ['11'])];
  const notes = instructor.getUserNotes();
  const { noteId = '' } = await notes.add({ ...MINE, color: 'Pink' });
  // The instructor syncs first; otherwise the student would see each change one call late.
  const read = async () => {
    for (const device of [instructor, student]) await device.sync(device === student ? 'mira' : 'ada');
    return student.getUserNotes().list({ bookId: 'b' });
  };
  expect(await read()).toEqual([]);
  await notes.edit(noteId, { color: 'Blue', shared: true, courseId: '11' });
  const [shared] = await read();
  expect(shared).toMatchObject({ userId: 'ada', color: 'Blue' });
  // A student may read a shared note but not change it: the edit gives no note back.
  expect(await student.getUserNotes().edit(shared?.noteId ?? '', { color: 'Pink' })).toBeUndefined();
  await notes.edit(noteId, { shared: false });
  expect(await read()).toEqual([]);
});

test('a note that is shared with another course tells so on all devices', async () => {
  const announce = vi.fn<(changes: NoteChanges) => void>();
  const device = start('mira', [], announce);
  const [note] = service.book.create('mira', [{ ...MINE, shared: true, courseId: '11' }]);
  await device.sync('mira');
  // Nothing but the course differs, which must be enough for the note to count as changed.
  service.book.replace('mira', { ...note, courseId: '12' });
  await device.sync('mira');
  expect(announce.mock.lastCall).toMatchObject([{ changed: [{ courseId: '12' }] }]);
});

test('a course that a student leaves and joins again brings its notes back', async () => {
  const courseIds = ['11'];
  const student = start('mira', courseIds);
  service.book.create('ada', [{ ...MINE, shared: true, courseId: '11' }]);
  for (const [course, count] of [
    ['11', 1],
    ['12', 0],
    ['11', 1],
  ] as const) {
    // The student's device holds this same array, so the change takes effect with its next sync.
    // The note hasn't changed since the first visit; a run that asked course 11 only for news
    // would not bring it again.
    courseIds[0] = course;
    await student.sync('mira');
    expect(await student.getUserNotes().list({})).toHaveLength(count);
  }
});

test('a sync that is asked for during another follows it', async () => {
  // Not awaited, so that the second call finds this run under way.
  const first = laptop.sync('mira');
  meet = async (method, step) => {
    if (method !== 'get' || step !== 'answer') return;
    // Reset before writing, so that the note is written only once. The run waits for this hook, so
    // the note is stored before it goes on.
    meet = () => undefined;
    await write(laptop, { annotationType: 'Highlight' });
  };
  expect(await laptop.sync('mira')).toBe('sync processing');
  // The first call ends only after the run that was asked for meanwhile, so the note must be at
  // the service by now.
  await first;
  expect(service.book.list()).toHaveLength(1);
});
