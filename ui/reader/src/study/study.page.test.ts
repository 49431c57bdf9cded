import { AnnotationPayloadUtil } from '@velmora/annotations/notes';
import { getUserNotes, type NoteRecord } from '@velmora/annotations/sync';
import { eventBus } from '@velmora/framework/bus';
import { downloadManager } from '@velmora/pipeline/downloads';
import { beforeEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';

import { installFrameScript } from '../../../../tests/support/frameScript.ts';
import { studyPages } from '../notes/studyPages.ts';
import { becomeNewReader, makeBook, openReader, shownPage } from '../screen/testReader.tsx';
import { createAnnotationChanges } from './annotationChanges.ts';
import type { CardSides } from './flashcards.ts';
import { openedNote } from './openedNote.ts';
import { storeNote } from './storeNote.ts';

installFrameScript();

beforeEach(() => becomeNewReader());

async function open() {
  const { screen } = await openReader(makeBook(['one', 'two']));
  await expect.poll(() => studyPages.shown).toHaveLength(1);
  await expect.poll(() => document.activeElement?.id).toBe('contentIframe');
  return screen;
}

const stored = () => getUserNotes().list({ bookId: '7' });
const field = (screen: Awaited<ReturnType<typeof open>>) =>
  screen.getByRole('textbox', { name: 'Add a note' });

/** The first two words of the page, by keys alone. */
async function selectWords() {
  // The tool comes after the page.
  const begin = async () => {
    await userEvent.keyboard('{Shift>}{ArrowRight}{/Shift}');
    return String(shownPage().getSelection());
  };
  await expect.poll(begin).not.toBe('');
  await userEvent.keyboard('{Home}{Shift>}{End}{/Shift}');
}

test('takes a note by keys alone, and gives the keys back to the page', async () => {
  const screen = await open();
  await selectWords();
  await expect.element(screen.getByRole('button', { name: 'New note' })).toBeVisible();
  await userEvent.keyboard('{Tab}{Tab}{Enter}');
  await expect.element(field(screen)).toHaveFocus();
  await userEvent.keyboard('Why?{Escape}');
  await expect
    .poll(stored)
    .toMatchObject([{ color: 'Yellow', highlight: { noteText: 'Why?', selectedText: 'One' } }]);
  await expect.poll(() => shownPage().querySelector('.annotator-hl')?.textContent).toBe('One');
  await expect.element(field(screen)).not.toBeInTheDocument();
  await expect.poll(() => document.activeElement?.id).toBe('contentIframe');
  await userEvent.keyboard('{ArrowRight}');
  await expect.poll(() => shownPage().title).toBe('Two');
});

test('leaves the keys in the note that a double click has begun', async () => {
  const screen = await open();
  await selectWords();
  await screen.getByRole('button', { name: 'New note' }).dblClick();
  await userEvent.keyboard('Why?');
  await expect.element(field(screen)).toHaveValue('Why?');
});

test('leaves the words of an open note when Ctrl and Z are pressed elsewhere', async () => {
  const screen = await open();
  await selectWords();
  await screen.getByRole('button', { name: 'New note' }).click();
  await userEvent.keyboard('Why?');
  screen.getByRole('button', { name: 'Contents' }).element().focus();
  await userEvent.keyboard('{Control>}z{/Control}');
  await expect.element(field(screen)).toHaveValue('Why?');
  await screen.getByRole('button', { name: 'Search' }).click();
  const search = screen.getByRole('textbox', { name: 'Search in this book' });
  await expect.element(search).toHaveFocus();
  await userEvent.keyboard('a{Control>}zzz{/Control}');
  await expect.element(search).toHaveValue('');
  await expect.element(field(screen)).toHaveValue('Why?');

  await field(screen).click();
  await userEvent.keyboard('{Control>}z{/Control}');
  await expect.element(field(screen)).toHaveValue('Why');
  await search.click();
  await userEvent.keyboard('{Control>}{Shift>}z{/Shift}{/Control}b');
  await expect.element(search).toHaveValue('b');
  await expect.element(field(screen)).toHaveValue('Why');
});

test('Page Up moves through a long note, not through the book behind it', async () => {
  const screen = await open();
  await selectWords();
  await screen.getByRole('button', { name: 'New note' }).click();
  await field(screen).fill('Why?\n'.repeat(30));
  await userEvent.keyboard('{PageUp}');
  const caret = () => (field(screen).element() as HTMLTextAreaElement).selectionStart;
  await expect.poll(caret).toBeLessThan(140);
});

test('goes on after the last word of a note or flashcard that is opened again', async () => {
  const screen = await open();
  const card = { annotationType: 'flashcard', flashcard: { term: 'One', definition: 'Why' } };
  for (const entry of [{ annotationType: 'Highlight', highlight: { noteText: 'Why' } }, card]) {
    openedNote.open(await getUserNotes().add({ bookId: '7', ...entry }));
    await expect.poll(() => document.activeElement).toHaveValue('Why');
    await userEvent.keyboard(' not?');
    await screen.getByRole('button', { name: 'Done' }).click();
    await expect.poll(async () => JSON.stringify((await stored()).at(-1))).toContain('"Why not?"');
  }
});

test('loses nothing that was typed when a store fails, and when the book is closed', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const screen = await open();
  await selectWords();
  await screen.getByRole('button', { name: 'New note' }).click();
  await field(screen).fill('Kept');
  const notes = Object.getPrototypeOf(getUserNotes()) as ReturnType<typeof getUserNotes>;
  const add = vi.spyOn(notes, 'add').mockRejectedValueOnce(new Error('The disk is full.'));
  await screen.getByRole('button', { name: 'Done' }).click();
  await expect.element(screen.getByRole('alert')).toBeVisible();
  await expect.element(field(screen)).toHaveValue('Kept');
  expect(add).toHaveBeenCalledOnce();

  await screen.unmount();
  await expect.poll(stored).toMatchObject([{ highlight: { noteText: 'Kept', selectedText: 'One' } }]);
});

test('makes one note of what is stored again before the first answer', async () => {
  const begun = { bookId: '7', pageId: 'one.xhtml', annotationType: 'Highlight', creationTime: 5 };
  const texts = ['Wh', 'Why', 'Why?'];
  await Promise.all(texts.map((noteText) => storeNote({ ...begun, highlight: { noteText } })));
  expect(await stored()).toMatchObject([{ highlight: { noteText: 'Why?' } }]);
});

test('brings back a note that was deleted while somebody wrote in it', async () => {
  const note = await getUserNotes().add({ bookId: '7', highlight: { noteText: 'Why?' } });
  const deleted = await getUserNotes().delete([note.noteId!]);
  await storeNote({ ...note, highlight: { noteText: 'Because' } });
  await getUserNotes().restore(deleted);
  expect(await stored()).toMatchObject([{ noteId: note.noteId, highlight: { noteText: 'Because' } }]);
});

test('leaves the tags that a note was given while somebody wrote in it', async () => {
  const tags = [{ tagId: '17', tagName: 'exam' }] as never;
  const note = await getUserNotes().add({ bookId: '7', tags, highlight: { noteText: 'Why?' } });
  await getUserNotes().changeTags([note.noteId!], { addTags: [{ tagName: 'hard' }] });
  await storeNote({ ...note, highlight: { noteText: 'Because' } });
  const both = [{ tagName: 'exam' }, { tagName: 'hard' }];
  expect(await stored()).toMatchObject([{ tags: both, highlight: { noteText: 'Because' } }]);
});

test('keeps a new note apart from the next one that is begun', async () => {
  vi.spyOn(AnnotationPayloadUtil, 'getOfflineId').mockReturnValue(5);
  const screen = await open();
  for (const noteText of ['First', 'Second']) {
    document.getElementById('contentIframe')!.focus();
    await selectWords();
    await screen.getByRole('button', { name: 'New note' }).click();
    await expect.element(field(screen)).toHaveValue('');
    await field(screen).fill(noteText);
  }
  await screen.getByRole('button', { name: 'Done' }).click();
  const texts = async () => (await stored()).map(({ highlight }) => highlight?.noteText);
  await expect.poll(texts).toEqual(['First', 'Second']);
});

test('writes into the note that was begun, though its page has numbered all anew since', async () => {
  const begun = { pageId: 'one.xhtml', annotationType: 'Highlight', createdTime: 5 };
  const add = (noteText: string) => getUserNotes().add({ bookId: '7', highlight: { noteText } });
  const noteIds = [await add(''), await add('Other')].map(({ noteId }) => noteId);
  const pages = {
    item: { id: begun.pageId },
    create: () => ({ ...begun, id: 0 }),
    whenStored: async () => noteIds.shift(),
  };
  const changes = createAnnotationChanges('7', pages as never, () => {});
  changes.Add(begun, () => {});
  await new Promise<void>((resolve) => changes.Update({ ...begun, id: 0, text: 'Mine' }, () => resolve()));
  expect((await stored()).map(({ highlight }) => highlight?.noteText)).toEqual(['Mine', 'Other']);
});

test('leaves the note alone that is opened while another is being stored', async () => {
  const screen = await open();
  const facts = { bookId: '7', pageId: 'one.xhtml', annotationType: 'Highlight' };
  const add = (noteText: string) => getUserNotes().add({ ...facts, highlight: { noteText } });
  const [first, second] = [await add('First'), await add('Second')];
  const notes = Object.getPrototypeOf(getUserNotes()) as ReturnType<typeof getUserNotes>;
  const store = notes.edit.bind(getUserNotes());
  let answer!: () => void;
  const late = new Promise<void>((resolve) => (answer = resolve));
  vi.spyOn(notes, 'edit').mockImplementationOnce(async (...change) => {
    await late;
    return store(...change);
  });
  openedNote.open(first);
  await field(screen).fill('First, changed');
  await screen.getByRole('button', { name: 'Done' }).click();
  openedNote.open(second);
  await expect.element(field(screen)).toHaveValue('Second');
  await field(screen).fill('Second, changed');
  answer();
  const texts = async () => (await stored()).map(({ highlight }) => highlight?.noteText);
  await expect.poll(texts).toContain('First, changed');
  await expect.element(field(screen)).toHaveFocus();
  await screen.unmount();
  await expect.poll(texts).toEqual(['First, changed', 'Second, changed']);
});

test('tells what could not be stored when another note took its place, and stores it later', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const screen = await open();
  const add = (noteText: string) => getUserNotes().add({ bookId: '7', highlight: { noteText } });
  const [first, second] = [await add('First'), await add('Second')];
  const notes = Object.getPrototypeOf(getUserNotes()) as ReturnType<typeof getUserNotes>;
  vi.spyOn(notes, 'edit').mockRejectedValueOnce(new Error('The disk is full.'));
  openedNote.open(first);
  await field(screen).fill('First, changed');
  openedNote.open(second);
  await expect.element(screen.getByRole('alert')).toBeVisible();
  await screen.getByRole('button', { name: 'Done' }).click();
  const texts = async () => (await stored()).map(({ highlight }) => highlight?.noteText);
  await expect.poll(texts).toEqual(['First, changed', 'Second']);
});

test('keeps what becomes of a note in the text, or elsewhere, while its editor is open', async () => {
  const screen = await open();
  await selectWords();
  await screen.getByRole('button', { name: 'New note' }).click();
  await userEvent.keyboard('Why?{Escape}');
  const icon = () => shownPage().querySelector<HTMLElement>('.annotatorIcon');
  await expect.poll(icon).not.toBeNull();
  icon()!.click();
  await expect.element(field(screen)).toHaveValue('Why?');
  const [{ noteId = '' } = {}] = await stored();
  await getUserNotes().edit(noteId, { color: 'Pink', highlight: { noteText: 'Because' } });
  await expect.element(field(screen)).toHaveValue('Because');
  await userEvent.keyboard('!');
  await screen.getByRole('button', { name: 'Done' }).click();
  await expect.poll(stored).toMatchObject([{ color: 'Pink', highlight: { noteText: 'Because!' } }]);
});

test('leaves the words that come while the menu of their highlight is open', async () => {
  const screen = await open();
  await selectWords();
  await screen.getByRole('button', { name: 'New note' }).click();
  await userEvent.keyboard('Why?{Escape}');
  await expect.poll(stored).toHaveLength(1);
  const pink = screen.getByRole('radio', { name: 'Pink Highlight' });
  const tap = () => {
    shownPage().querySelector<HTMLElement>('.annotator-hl')?.click();
    return pink.query();
  };
  await expect.poll(tap).not.toBeNull();
  const [{ noteId = '' } = {}] = await stored();
  await getUserNotes().edit(noteId, { highlight: { noteText: 'Because' } });
  await pink.click();
  await expect.poll(stored).toMatchObject([{ color: 'Pink', highlight: { noteText: 'Because' } }]);
});

test('keeps the notes of facing pages apart, whichever the pointer passes', async () => {
  const details = { isFixedLayout: true, layoutDimensions: { width: 600, height: 600 } };
  const { screen } = await openReader(makeBook(['one', 'two'], { details }));
  await expect.poll(() => studyPages.shown).toHaveLength(2);
  const looks = [
    { color: '#f4d97b', annotationType: 'Highlight', text: 'Why?' },
    { color: 'transparent', annotationType: 'flashcard', flashcard: { term: 'Two', definition: '2' } },
  ];
  const [left, right] = studyPages.shown.map(({ page, annotations }, place) => {
    const range = page.document.createRange();
    range.selectNodeContents(page.document.querySelector('h1')!);
    page.document.defaultView!.selectionRange = range;
    annotations.create(looks[place] as never);
    return page.document;
  });
  const notes = async () =>
    (await stored())
      .map(({ pageId, color, flashcard }) => `${pageId} ${color} ${(flashcard as CardSides)?.definition}`)
      .toSorted();
  await expect.poll(notes).toHaveLength(2);
  await expect.poll(() => right!.querySelector('.annotatorIcon')).not.toBeNull();
  const icon = right!.querySelector<HTMLElement>('.annotatorIcon')!;
  const pink = screen.getByRole('radio', { name: 'Pink Highlight' });
  // The menu comes after the page.
  const tap = () => {
    left!.querySelector<HTMLElement>('.annotator-hl')!.click();
    return pink.query();
  };
  await expect.poll(tap).not.toBeNull();
  icon.dispatchEvent(new MouseEvent('mouseover', { bubbles: true }));
  await expect.element(screen.getByRole('tooltip')).toBeVisible();
  await pink.click();
  await expect.poll(notes).toEqual(['one.xhtml Pink undefined', 'two.xhtml Nocolor 2']);

  icon.click();
  await screen.getByRole('textbox', { name: /^Back/ }).fill('1 + 1');
  await screen.getByRole('button', { name: 'Done' }).click();
  await expect.poll(notes).toEqual(['one.xhtml Pink undefined', 'two.xhtml Nocolor 1 + 1']);
});

test('brings back a deleted note with its text and colour', async () => {
  const screen = await open();
  const highlight = { noteText: 'Mine', selectedText: 'One', content: [], ranges: [] };
  const note = await getUserNotes().add({
    bookId: '7',
    annotationType: 'Highlight',
    color: 'Pink',
    highlight,
  });
  openedNote.open(note);
  await field(screen).fill('Mine, and more');
  await screen.getByRole('button', { name: 'Delete' }).click();
  await expect.poll(stored).toEqual([]);
  await selectWords();
  const menu = screen.getByRole('list', { name: 'Study options' });
  await expect.element(menu).toBeVisible();
  await userEvent.keyboard('{Tab}{Escape}');
  await expect.element(menu).not.toBeInTheDocument();
  await userEvent.keyboard('{Control>}z{/Control}');
  const back = {
    noteId: note.noteId,
    color: 'Pink',
    highlight: { ...highlight, noteText: 'Mine, and more' },
  };
  await expect.poll(stored).toMatchObject([back]);
});

test('gives a note that was coloured and shared at once its colour when it is taken back', async () => {
  const entry = { id: '7', course_id: 'phys', courseName: 'Physics', courseUserRole: 'instructor' };
  vi.spyOn(downloadManager, 'findStored').mockReturnValue({ entry } as never);
  const screen = await open();
  const shareWith = async (name: string) => {
    await screen.getByRole('combobox', { name: 'Share with' }).click();
    await screen.getByRole('option', { name }).click();
    await screen.getByRole('button', { name: 'Done' }).click();
  };
  await selectWords();
  await screen.getByRole('button', { name: 'New note' }).click();
  await field(screen).fill('Why?');
  await screen.getByRole('radio', { name: 'Pink' }).click();
  await shareWith('Physics');
  await expect.poll(stored).toMatchObject([{ shared: true, color: 'Blue' }]);
  openedNote.open((await stored())[0]!);
  await shareWith('Nobody');
  await expect.poll(stored).toMatchObject([{ shared: false, color: 'Pink' }]);
});

test('shows the note of somebody else, without a way to change it, until it is taken back', async () => {
  const screen = await open();
  const note: NoteRecord = { noteId: 'n1', userId: 'jonas', highlight: { noteText: 'Read <b>this</b>' } };
  openedNote.open(note);
  const card = screen.getByRole('region', { name: 'Note from your instructor' });
  await expect.element(card.getByText('Read <b>this</b>')).toBeVisible();
  expect(card.getByRole('textbox').elements()).toEqual([]);
  expect(card.getByRole('button', { name: 'Delete' }).elements()).toEqual([]);
  await card.getByRole('button', { name: 'Done' }).click();
  await expect.element(card).not.toBeInTheDocument();

  openedNote.open(note);
  await expect.element(card).toBeVisible();
  eventBus.publish('NOTES_CHANGED', { isFromSync: true, changed: [], removed: ['n1'], renamed: [] });
  await expect.element(card).not.toBeInTheDocument();
});
