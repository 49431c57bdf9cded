import { getUserNotes } from '@velmora/annotations/sync';
import { beforeEach, expect, test } from 'vitest';

import { writeDraftCopy } from './draftCopy.ts';
import { noteDraft } from './noteDraft.ts';

const write = (noteText: string) => ({ bookId: '7', annotationType: 'Highlight', highlight: { noteText } });

beforeEach(() => localStorage.clear());

test.each([
  { name: 'has lost the last words', kept: 'Ask', copied: 'Ask about tides', stored: ['Ask about tides'] },
  { name: 'has lost all of it', kept: undefined, copied: 'Ask about tides', stored: ['Ask about tides'] },
  { name: 'still has what was finished', kept: 'Ask', copied: undefined, stored: [] },
])('after a crash, when local storage $name', async ({ name, kept, copied, stored }) => {
  localStorage.setItem('tarvikUsers', JSON.stringify({ id: name }));
  localStorage.setItem(`noteDraftTime_${name}`, '5');
  if (kept) localStorage.setItem(`noteDraft_${name}`, JSON.stringify(write(kept)));
  await writeDraftCopy(`noteDraft_${name}`, { note: copied ? write(copied) : undefined, time: 9 });
  for (let starts = 0; starts < 2; starts += 1) {
    await noteDraft.storeLeft();
    const notes = await getUserNotes().list({ bookId: '7' });
    expect(notes.map(({ highlight }) => highlight?.noteText)).toEqual(stored);
  }
});

test('a draft stays until it is stored, should the application end before', async () => {
  localStorage.setItem('tarvikUsers', JSON.stringify({ id: 'leaving' }));
  const kept = () => localStorage.getItem('noteDraft_leaving');
  noteDraft.keep(write('Ask about tides'));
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
  // The next sync may bring them, and compares the times.
  localStorage.setItem('noteDraft_late', JSON.stringify(draft));
  localStorage.setItem('noteDraftTime_late', '7');
  await noteDraft.storeLeft();
  expect(await notes.find(note.noteId!)).toMatchObject({ ...write('Ask about tides'), updatedTime: 7 });

  noteDraft.keep(draft);
  await notes.edit(note.noteId!, { ...write('Ask Mira about the moon'), updatedTime: Date.now() + 9 });
  await noteDraft.storeLeft();
  const texts = (await notes.list({ bookId: '7' })).map(({ highlight }) => highlight?.noteText);
  expect(texts).toEqual(['Ask Mira about the moon', 'Ask about tides']);
});
