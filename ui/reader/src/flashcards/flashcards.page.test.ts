import { getUserNotes } from '@velmora/annotations/sync';
import { eventBus } from '@velmora/framework/bus';
import { beforeEach, expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';

import { bookNotes } from '../notes/bookNotes.ts';
import { becomeNewReader, makeBook, openReader, shownPage } from '../screen/testReader.tsx';
import { openedNote } from '../study/openedNote.ts';
import { shuffleCards } from './shuffleCards.ts';
import { findTermSize } from './termSize.ts';

test.each([
  { term: '', size: 'text-default' },
  { term: 'a wave travels', size: 'text-default' },
  { term: 'Photosynthesis', size: 'text-large' },
  { term: 'of electromagnetically!', size: 'text-small' },
  { term: 'w'.repeat(31), size: 'text-smaller' },
  { term: 'w'.repeat(32), size: 'text-x-small' },
])('sets “$term” in $size', ({ term, size }) => {
  expect(findTermSize(term)).toBe(size);
});

test('shuffling always gives another order of the same cards', () => {
  const ids = ['1', '2', '3'];
  for (const number of [0, 0.4, 0.999]) {
    const shuffled = shuffleCards(ids, () => number);
    expect(shuffled).not.toEqual(ids);
    expect(shuffled.toSorted()).toEqual(ids);
  }
});

beforeEach(() => becomeNewReader());

const add = (pageId: string, term: string, start?: string) =>
  getUserNotes().add({
    bookId: '7',
    pageId,
    annotationType: 'flashcard',
    flashcard: { term, definition: `${term}!` },
    highlight: start ? { ranges: [{ start, end: start, startOffset: 0, endOffset: 3 }] } : {},
  });

test('a card that takes the place of a deleted one hides its meaning', async () => {
  await add('one.xhtml', 'Wave');
  await add('two.xhtml', 'Pulse');
  const { screen } = await openReader(makeBook(['one', 'two']));
  await screen.getByRole('button', { name: 'Flashcards' }).click();
  await screen.getByRole('button', { name: /Wave$/ }).click();
  await screen.getByRole('button', { name: 'Delete card' }).click();
  await expect.element(screen.getByRole('button', { name: /Pulse$/ })).toBeVisible();
});

test('a deck begins with the card that comes first on its page', async () => {
  await add('one.xhtml', 'Pulse', '/p[1]');
  await add('one.xhtml', 'Wave', '/h1[1]');
  const { screen } = await openReader(makeBook(['one']));
  await screen.getByRole('button', { name: 'Flashcards' }).click();
  // Only the page tells, which is read meanwhile.
  await expect.element(screen.getByRole('button', { name: /Wave$/ })).toBeVisible();
  await expect.element(screen.getByText('1 of 2')).toBeVisible();
});

test('the card that is being learnt stays while others are made before it', async () => {
  await add('two.xhtml', 'Pulse');
  const { screen } = await openReader(makeBook(['one', 'two']));
  await screen.getByRole('button', { name: 'Flashcards' }).click();
  await screen.getByRole('button', { name: /Pulse$/ }).click();
  await add('one.xhtml', 'Wave');
  await expect.element(screen.getByText('2 of 2')).toBeVisible();
  await expect.element(screen.getByRole('button', { name: /Pulse!$/ })).toBeVisible();
});

test('cards stay turned, or left out, while they are sent for the first time', async () => {
  const cards = [await add('one.xhtml', 'Wave'), await add('two.xhtml', 'Pulse')];
  const { screen } = await openReader(makeBook(['one', 'two']));
  await screen.getByRole('button', { name: 'Flashcards' }).click();
  await screen.getByRole('button', { name: 'Choose cards' }).click();
  await screen.getByRole('checkbox', { name: 'Pulse' }).click();
  await screen.getByRole('button', { name: 'Practice' }).click();
  await screen.getByRole('button', { name: /Wave$/ }).click();
  const renamed = cards.map(({ noteId = '' }) => ({ from: noteId, to: `sent ${noteId}` }));
  eventBus.publish('NOTES_CHANGED', { isFromSync: true, changed: [], removed: [], renamed });
  await expect.poll(() => bookNotes.notes.has(renamed[0]!.to)).toBe(true);
  await expect.element(screen.getByRole('button', { name: /Wave!$/ })).toBeVisible();
  await screen.getByRole('button', { name: 'Choose cards' }).click();
  await expect.element(screen.getByRole('checkbox', { name: 'Pulse' })).not.toBeChecked();
});

test('a panel that has given way to the text opens at the same card again', async () => {
  await becomeNewReader(1000);
  await add('one.xhtml', 'Wave');
  await add('two.xhtml', 'Pulse');
  const { screen } = await openReader(makeBook(['one', 'two']));
  const opener = screen.getByRole('button', { name: 'Flashcards' });
  await opener.click();
  await screen.getByRole('button', { name: 'Next card' }).click();
  // It covers the next button.
  await expect.element(screen.getByRole('tooltip', { name: 'Next card' })).toBeVisible();
  await screen.getByRole('button', { name: 'Go to its place in the book' }).click();
  await expect.poll(() => shownPage().title).toBe('Two');
  await opener.click();
  await expect.element(screen.getByRole('button', { name: /Pulse$/ })).toBeVisible();
});

test('cards are turned, passed and shuffled by keys, and can be left out', async () => {
  await add('two.xhtml', 'Pulse');
  await add('one.xhtml', 'Wave');
  const { screen } = await openReader(makeBook(['one', 'two']));
  await expect.poll(() => shownPage().title).toBe('One');
  const opener = screen.getByRole('button', { name: 'Flashcards' });
  await opener.click();
  const card = (text: string) => screen.getByRole('button', { name: new RegExp(`${text}$`) });
  await card('Wave').click();
  await expect.element(card('Wave!')).toBeVisible();
  await userEvent.keyboard('{ArrowRight}');
  await expect.element(card('Pulse')).toBeVisible();
  expect(shownPage().title).toBe('One');

  const edit = screen.getByRole('button', { name: 'Edit card' });
  await edit.click();
  await expect.element(screen.getByRole('textbox', { name: /^Back/ })).toHaveFocus();
  await userEvent.keyboard('{Escape}');
  await expect.element(edit).toHaveFocus();
  // From the panel they go back to the button that opened it, not to the card that has closed since.
  await userEvent.keyboard('{Escape}');
  await expect.element(opener).toHaveFocus();
  await userEvent.keyboard('{Enter}');

  await screen.getByRole('button', { name: 'Shuffle' }).click();
  await expect
    .element(screen.getByText('Clicking on the Shuffle button flashcard are shuffled'))
    .toBeInTheDocument();

  await screen.getByRole('button', { name: 'Choose cards' }).click();
  await screen.getByRole('checkbox', { name: 'Wave' }).click();
  await screen.getByRole('radio', { name: 'Meaning' }).click();
  await screen.getByRole('button', { name: 'Practice' }).click();
  await expect.element(card('Pulse!')).toBeVisible();
  await expect.element(screen.getByText('1 of 1')).toBeVisible();
  await userEvent.keyboard('{Control>}k{/Control}');
  await expect.poll(() => document.activeElement?.id).toBe('reader-panel');
});

test('a new card can be kept with the words that it began with', async () => {
  const { screen } = await openReader(makeBook(['one']));
  await expect.poll(() => shownPage().title).toBe('One');
  const count = async () => (await getUserNotes().list({ bookId: '7' })).length;
  for (const { keys, cards } of [
    { keys: '{Escape}', cards: 0 },
    { keys: '{Control>}{Enter}{/Control}', cards: 1 },
  ]) {
    const flashcard = { term: 'Wave', definition: 'It carries energy.' };
    openedNote.open({ bookId: '7', pageId: 'one.xhtml', annotationType: 'flashcard', flashcard });
    await expect.element(screen.getByRole('textbox', { name: /^Back/ })).toHaveFocus();
    await userEvent.keyboard(keys);
    await expect.element(screen.getByRole('heading', { name: 'New flashcard' })).not.toBeInTheDocument();
    expect(await count()).toBe(cards);
  }
});
