/*
 * Checks that the words of an unfinished note survive a crash, a failed store and edits from other
 * devices, without being stored twice. The tests leave a draft through `keep`, or by writing local
 * storage and the database copy directly, then store it and read back the user's notes. Times
 * decide the outcomes, so small numbers such as 5, 7 and 9 stand for earlier and later.
 */
import { getUserNotes, syncInTime } from '@velmora/annotations/sync';
import { beforeEach, expect, test, vi } from 'vitest';

import { writeDraftCopy } from './draftCopy.ts';
import { noteDraft } from './noteDraft.ts';

// With `spy` the real functions still run, while a test can replace a single call.
vi.mock(import('@velmora/annotations/sync'), { spy: true });

const write = (noteText: string) => ({ bookId: '7', annotationType: 'Highlight', highlight: { noteText } });
const listTexts = async () =>
  (await getUserNotes().list({ bookId: '7' })).map(({ highlight }) => highlight?.noteText);

// The database isn't emptied here, so each test signs in as a user of its own, whose id is part of
// the draft's keys.
beforeEach(() => localStorage.clear());

test.each([
  { name: 'has lost the last words', kept: 'Ask', copied: 'Ask about tides', stored: ['Ask about tides'] },
  { name: 'has lost all of it', kept: undefined, copied: 'Ask about tides', stored: ['Ask about tides'] },
  { name: 'still has what was finished', kept: 'Ask', copied: undefined, stored: [] },
])('after a crash, when local storage $name', async ({ name, kept, copied, stored }) => {
  localStorage.setItem('tarvikUsers', JSON.stringify({ id: name }));
  localStorage.setItem(`noteDraftTime_${name}`, '5');
  if (kept) localStorage.setItem(`noteDraft_${name}`, JSON.stringify(write(kept)));
  // At 9 the copy is newer than the draft kept at 5, so it wins: its words are stored instead of
  // "Ask", and a copy without a note means that nothing is left to store.
  await writeDraftCopy(`noteDraft_${name}`, { note: copied ? write(copied) : undefined, time: 9 });
  // The second start must neither add the note again nor lose it.
  for (let starts = 0; starts < 2; starts += 1) {
    await noteDraft.storeLeft();
    expect(await listTexts()).toEqual(stored);
  }
});

test('a draft stays until it is stored, should the application end before', async () => {
  localStorage.setItem('tarvikUsers', JSON.stringify({ id: 'leaving' }));
  const kept = () => localStorage.getItem('noteDraft_leaving');
  noteDraft.keep(write('Ask about tides'));
  // Not awaited yet, so that the next line sees local storage while storing is still under way.
  const storing = noteDraft.store();
  expect(kept()).toContain('Ask about tides');
  await storing;
  expect(kept()).toBeNull();
  expect(await getUserNotes().list({ bookId: '7' })).toHaveLength(1);
});

test('what was left in a note takes no words from another device that has written in it since', async () => {
  localStorage.setItem('tarvikUsers', JSON.stringify({ id: 'late' }));
  const notes = getUserNotes();
  const note = await notes.add({ ...write('Ask'), updatedTime: 5 });
  const draft = { ...note, ...write('Ask about tides') };
  const leave = async () => {
    localStorage.setItem('noteDraftTime_late', '7');
    await writeDraftCopy('noteDraft_late', { note: draft, time: 7 });
  };
  // The next sync may bring them, and compares the times, however many starts it takes to store the draft.
  await leave();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Only the next call fails, so the first start can't store the draft and the second one can.
  // `notes` was fetched before and isn't affected.
  vi.mocked(getUserNotes).mockImplementationOnce(() => {
    throw new Error('The disk is full.');
  });
  await noteDraft.storeLeft();
  await noteDraft.storeLeft();
  // The note carries 7, when the draft was written, and not the time of storing, which would make
  // it look newer than edits made in between.
  expect(await notes.find(note.noteId!)).toMatchObject({ ...write('Ask about tides'), updatedTime: 7 });

  // This edit at 9 is later than the draft's 7, so the draft must become a second note beside it.
  await notes.edit(note.noteId!, { ...write('Ask Mira about the moon'), updatedTime: 9 });
  // The application may end before it has noted that all is stored.
  for (let starts = 0; starts < 2; starts += 1) {
    await leave();
    await noteDraft.storeLeft();
    expect(await listTexts()).toEqual(['Ask Mira about the moon', 'Ask about tides']);
  }
});

test('a note that was written on stays one, though the device that wrote in it before has a fast clock', async () => {
  localStorage.setItem('tarvikUsers', JSON.stringify({ id: 'slow' }));
  // Nine seconds ahead, so the note seems newer than the draft that was written on from it.
  const note = await getUserNotes().add({ ...write('Ask'), updatedTime: Date.now() + 9000 });
  noteDraft.keep({ ...note, ...write('Tides') });
  await noteDraft.storeLeft();
  expect(await listTexts()).toEqual(['Tides']);
});

test('at the end, what other devices have written in a note is read before its last words are stored', async () => {
  localStorage.setItem('tarvikUsers', JSON.stringify({ id: 'ending' }));
  const notes = getUserNotes();
  const note = await notes.add(write('Ask'));
  noteDraft.keep({ ...note, ...write('Ask about tides') });
  // The sync doesn't finish in time, so the stored note must stay as it was and the draft be kept
  // for the next attempt.
  vi.mocked(syncInTime).mockResolvedValueOnce(false);
  await noteDraft.storeLast();
  expect(await listTexts()).toEqual(['Ask']);

  vi.mocked(syncInTime).mockImplementationOnce(async () => {
    // The edit arrives during the sync and is later than the draft, so both texts must remain.
    await notes.edit(note.noteId!, { ...write('Ask Mira'), updatedTime: Date.now() + 9 });
    return true;
  });
  await noteDraft.storeLast();
  expect(await listTexts()).toEqual(['Ask Mira', 'Ask about tides']);
});
