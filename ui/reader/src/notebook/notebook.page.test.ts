import { annotationRepository, getUserNotes, SyncManager } from '@velmora/annotations/sync';
import { eventBus } from '@velmora/framework/bus';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { bookNotes } from '../notes/bookNotes.ts';
import { becomeNewReader, makeBook, openReader, shownPage } from '../screen/testReader.tsx';

beforeEach(() => becomeNewReader());

const NOTE = { bookId: '7', annotationType: 'Highlight', color: 'Yellow' };

test('lists notes by chapter, narrows them, and tags and deletes several at once', async () => {
  const notes = getUserNotes();
  await notes.add({ ...NOTE, pageId: 'two.xhtml', highlight: { selectedText: 'Sixth', noteText: '' } });
  await notes.add({
    ...NOTE,
    pageId: 'one.xhtml',
    highlight: { selectedText: 'First', noteText: 'My words' },
  });
  const content = [{ type: 'text', content: { text: 'Lost' } }];
  await notes.add({ ...NOTE, pageId: 'gone.xhtml', color: 'Green', highlight: { content } });
  await notes.add({ ...NOTE, pageId: 'one.xhtml', annotationType: 'Drawing' });
  const { screen } = await openReader(makeBook(['one', 'two']));
  await expect.poll(() => shownPage().title).toBe('One');
  await screen.getByRole('button', { name: 'Notebook' }).click();
  await expect.element(screen.getByText('3 entries')).toBeVisible();
  const listed = () => listWords(/^(Lost|First|Sixth)/);
  expect(listed()).toEqual(['Lost', 'First', 'Sixth']);

  await screen.getByRole('button', { name: 'Notes', exact: true }).click();
  await expect.poll(listed).toEqual(['First']);
  await screen.getByRole('button', { name: 'Notes', exact: true }).click();

  await screen.getByRole('button', { name: 'Notebook options' }).click();
  await screen.getByRole('menuitem', { name: 'Select several' }).click();
  await screen.getByRole('button', { name: 'Select all' }).click();
  await screen.getByRole('button', { name: 'Tags' }).click();
  await userEvent.keyboard('exam{Enter}{Escape}');
  await expect.poll(async () => (await notes.list({ bookId: '7', tagId: 'exam' })).length).toBe(3);
  await screen.getByRole('button', { name: 'Delete' }).click();
  await expect.element(screen.getByText(/^Nothing here yet/)).toBeVisible();
  await screen.getByRole('button', { name: 'Undo' }).click();
  await expect.poll(listed).toEqual(['Lost', 'First', 'Sixth']);
});

test('deletes a note while it is written, and brings it back with its last words', async () => {
  const highlight = { selectedText: 'First', noteText: 'Why?' };
  await getUserNotes().add({ ...NOTE, pageId: 'one.xhtml', highlight });
  const { screen } = await openReader(makeBook(['one']));
  await screen.getByRole('button', { name: 'Notebook' }).click();
  const choose = async (name: string) => {
    await screen.getByRole('button', { name: 'More' }).click();
    await screen.getByRole('menuitem', { name }).click();
  };
  await choose('Edit');
  const field = screen.getByRole('textbox', { name: 'Add a note' });
  await field.fill('Why not?');
  await choose('Delete');
  await expect.element(field).not.toBeInTheDocument();
  await expect.element(screen.getByText(/^Nothing here yet/)).toBeVisible();
  await screen.getByRole('button', { name: 'Undo' }).click();
  await expect.element(screen.getByText('Why not?')).toBeVisible();
});

test('gives notes another tag that leave the list with the one by which it is narrowed', async () => {
  const tags = [{ tagId: '17', tagName: 'exam' }] as never;
  for (const selectedText of ['First', 'Second', 'Third'])
    await getUserNotes().add({ ...NOTE, pageId: 'one.xhtml', tags, highlight: { selectedText } });
  const { screen } = await openReader(makeBook(['one']));
  await screen.getByRole('button', { name: 'Notebook' }).click();
  await screen.getByRole('button', { name: '#exam', exact: true }).click();
  const changeTag = async () => {
    await screen.getByRole('checkbox', { name: 'exam' }).click();
    // The last one takes the tag with it.
    await expect
      .element(screen.getByRole('checkbox', { name: 'exam', checked: true }))
      .not.toBeInTheDocument();
    await screen.getByRole('textbox', { name: 'New tag' }).fill('done');
    await userEvent.keyboard('{Enter}');
    await expect.element(screen.getByRole('checkbox', { name: 'done' })).toBeChecked();
  };
  await screen.getByRole('button', { name: 'More' }).first().click();
  await screen.getByRole('menuitem', { name: 'Tags' }).click();
  await changeTag();
  // The menu stands beside it.
  expect(screen.getByText('3 entries').elements()).toHaveLength(1);
  await userEvent.keyboard('{Escape}');
  await expect.element(screen.getByText('2 entries')).toBeVisible();

  await screen.getByRole('button', { name: 'Notebook options' }).click();
  await screen.getByRole('menuitem', { name: 'Select several' }).click();
  await screen.getByRole('button', { name: 'Select all' }).click();
  await screen.getByRole('button', { name: 'Tags' }).click();
  await changeTag();
  const tagged = async () => (await getUserNotes().list({ bookId: '7', tagId: 'done' })).length;
  await expect.poll(tagged).toBe(3);
});

test('keeps the menu of an entry in its place while its note is sent for the first time', async () => {
  const { noteId: from = '' } = await getUserNotes().add({
    ...NOTE,
    pageId: 'one.xhtml',
    highlight: { selectedText: 'First' },
  });
  const { screen } = await openReader(makeBook(['one']));
  await screen.getByRole('button', { name: 'Notebook' }).click();
  await screen.getByRole('button', { name: 'More' }).click();
  const opener = document.querySelector('#reader-panel li button[aria-haspopup]');
  await screen.getByRole('menuitem', { name: 'Tags' }).click();
  await userEvent.keyboard('exam');
  const renamed = [{ from, to: 'n1' }];
  eventBus.publish('NOTES_CHANGED', { isFromSync: true, changed: [], removed: [], renamed });
  await expect.poll(() => bookNotes.notes.has('n1')).toBe(true);
  await userEvent.keyboard('{Escape}');
  await expect.poll(() => document.activeElement).toBe(opener);
});

test('lists the notes of a page as they come in it', async () => {
  for (const [start, selectedText] of [
    ['/p[1]', 'On page two'],
    ['/h1[1]', 'One'],
  ]) {
    const ranges = [{ start, end: start, startOffset: 0, endOffset: 3 }];
    await getUserNotes().add({ ...NOTE, pageId: 'one.xhtml', highlight: { selectedText, ranges } });
  }
  const { screen } = await openReader(makeBook(['one']));
  await expect.poll(() => shownPage().title).toBe('One');
  await screen.getByRole('button', { name: 'Notebook' }).click();
  await expect.poll(() => listWords(/^(One|On page two)/)).toEqual(['One', 'On page two']);
});

test('saves the chosen notes as the page that the service makes of them', async () => {
  const tags = [{ tagId: '17', tagName: 'exam' }] as never;
  await getUserNotes().add({ ...NOTE, pageId: 'one.xhtml', tags, highlight: { selectedText: 'First' } });
  await getUserNotes().add({ ...NOTE, pageId: 'one.xhtml', annotationType: 'Bookmark' });
  const { screen } = await openReader(makeBook(['one']));
  await screen.getByRole('button', { name: 'Notebook' }).click();
  await screen.getByRole('button', { name: '#exam' }).first().click();
  await screen.getByRole('button', { name: 'Highlights', exact: true }).click();
  vi.spyOn(SyncManager, 'syncAnnotations').mockImplementation((_user, done) => done(null, null as never));
  const { annotationClient } = annotationRepository;
  const make = vi.spyOn(annotationClient, 'onExportNote');
  make.mockResolvedValue({ status: 200, data: { exportId: '3' } });
  const find = vi.spyOn(annotationClient, 'getNotesDownloadLink');
  find.mockResolvedValue({ status: 200, data: { downloadLink: 'https://notes.example/3' } });
  const open = vi.spyOn(window, 'open').mockReturnValue(null);

  await screen.getByRole('button', { name: 'Notebook options' }).click();
  await screen.getByRole('menuitem', { name: 'Export' }).click();
  await expect.poll(() => open.mock.calls[0]?.[0]).toBe('https://notes.example/3');
  const filter = { bookId: '7', tagId: '17', annotationType: 'Highlight' };
  expect(make.mock.calls[0]).toMatchObject(['annotations/export', filter]);
  expect(find.mock.calls[0]?.[0]).toBe('annotations/export/3');
});

/** The words on which notes stand are the beginning of their entries' names. */
function listWords(words: RegExp): (string | undefined)[] {
  return page
    .getByRole('button', { name: words })
    .elements()
    .map(({ textContent }) => words.exec(textContent)?.[0]);
}
