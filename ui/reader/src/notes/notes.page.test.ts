/*
 * Runs the reader with a made-up two-page book and checks that notes travel both ways between a
 * page's annotations and the store. The helpers open the reader, highlight a whole paragraph and
 * read back what is drawn or stored. Storing and drawing end later than the calls that start them,
 * so such results are polled for.
 */
import { getUserNotes } from '@velmora/annotations/sync';
import { eventBus } from '@velmora/framework/bus';
import { beforeEach, expect, test } from 'vitest';

import { installFrameScript } from '../../../../tests/support/frameScript.ts';
import { becomeNewReader, makeBook, openReader, shownPage } from '../screen/testReader.tsx';
import { bookNotes } from './bookNotes.ts';
import { studyPages } from './studyPages.ts';

installFrameScript();

const PLACE = { bookId: '7', pageId: 'one.xhtml' };
const YELLOW = { color: '#f4d97b', annotationType: 'Highlight' };

beforeEach(() => becomeNewReader(1000));

async function open(path?: string) {
  const { screen } = await openReader(makeBook(['one', 'two']), path);
  await expect.poll(() => studyPages.shown).toHaveLength(1);
  return screen;
}

function highlight(words: string) {
  const [notes] = studyPages.shown;
  const { document: content } = notes!.page;
  const range = content.createRange();
  const paragraph = [...content.querySelectorAll('p')].find(({ textContent }) => textContent === words)!;
  range.selectNodeContents(paragraph);
  // create is given only colour and type, so the range has to be on the frame's own window before
  // the call.
  content.defaultView!.selectionRange = range;
  return notes!.annotations.create(YELLOW);
}

const marked = () =>
  [...shownPage().querySelectorAll('.annotator-hl')].map(
    ({ textContent, className }) => `${textContent} ${/color-\d/.exec(className)?.[0]}`,
  );
const stored = () => getUserNotes().list(PLACE);

test('keeps what is highlighted, and draws it when the page is opened again', async () => {
  const first = await open();
  const { id } = highlight('First');
  // Works whether or not the note is stored by now: a known id resolves at once, otherwise the
  // promise waits for the add to end.
  const noteId = await studyPages.shown[0]!.whenStored(id);
  await expect.poll(stored).toMatchObject([{ color: 'Yellow', noteType: 'Main Ideas', ...PLACE }]);
  expect(noteId).toBe((await stored())[0]!.noteId);
  await first.unmount();
  // Leaving must empty the list, or the next open would find its one page before the new one has
  // joined.
  expect(studyPages.shown).toEqual([]);

  await open();
  await expect.poll(marked).toEqual(['First color-0']);
});

test('follows a note that is changed and deleted elsewhere, and stores what is made of it here', async () => {
  await open();
  highlight('First');
  highlight('Third');
  await expect.poll(stored).toHaveLength(2);
  const [first, third] = await stored();
  await getUserNotes().edit(first!.noteId!, { color: 'Pink' });
  await getUserNotes().delete([third!.noteId!]);
  // Pink is drawn as color-2, where yellow was color-0; Third is gone because its removal unloads
  // the annotation.
  await expect.poll(marked).toEqual(['First color-2']);

  const [notes] = studyPages.shown;
  // The library knows annotations by its own numbers, so the stored id is translated back first.
  const id = notes!.getInternalId(first!.noteId!)!;
  notes!.annotations.update({ ...notes!.annotations.hasAnnotation(id)!, text: 'Why?' });
  await expect.poll(async () => (await stored())[0]?.highlight?.noteText).toBe('Why?');
  notes!.annotations.delete(id);
  await expect.poll(stored).toEqual([]);
});

test('finds a note by the id that it had before it was first sent, until the book is closed', async () => {
  const { noteId = '' } = await getUserNotes().add({ ...PLACE, annotationType: 'Highlight' });
  const close = bookNotes.open(PLACE.bookId);
  await expect.poll(() => bookNotes.find(noteId)).toBeDefined();
  const renamed = [{ from: noteId, to: 'n1' }];
  // As a change from sync this is taken only after 200 ms, hence the poll. The old id then leads
  // to n1 through the renamed ids.
  eventBus.publish('NOTES_CHANGED', { isFromSync: true, changed: [], removed: [], renamed });
  await expect.poll(() => bookNotes.find(noteId)?.noteId).toBe('n1');
  // Closing clears the renamed ids at once, so the old id stands for itself again without polling.
  close();
  // The next user's notes have the same first ids.
  expect(bookNotes.currentId(noteId)).toBe(noteId);
});
