import { getUserNotes } from '@velmora/annotations/sync';
import { beforeEach, expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';

import { readStoredPosition } from '../book/storedPosition.ts';
import { becomeNewReader, makeBook, openReader, shownPage } from '../screen/testReader.tsx';

beforeEach(() => becomeNewReader());

const topOf = (id: string) => shownPage().getElementById(id)?.getBoundingClientRect().top;

test('a bookmark keeps the place in a long page, leads back there, and comes back when it was removed', async () => {
  const { screen } = await openReader(makeBook(['one', 'two']), '/books/7/pages/two%2Exhtml');
  await expect.poll(() => shownPage().title).toBe('Two');
  await expect.element(screen.getByRole('button', { name: 'Bookmark this place' })).toBeVisible();
  shownPage().getElementById('deep')!.scrollIntoView({ block: 'start', behavior: 'instant' });
  // The reading has come to rest there.
  await expect.poll(() => readStoredPosition()?.place).toBeDefined();
  await userEvent.keyboard('{Control>}d{/Control}');
  await expect.element(screen.getByRole('button', { name: 'Remove bookmark' })).toBeVisible();

  await screen.getByRole('button', { name: 'Contents' }).click();
  await screen.getByRole('treeitem', { name: 'One' }).click();
  await expect.poll(() => shownPage().title).toBe('One');
  await expect.element(screen.getByRole('button', { name: 'Bookmark this place' })).toBeVisible();
  await screen.getByRole('tab', { name: 'Bookmarks' }).click();
  await screen.getByRole('button', { name: /^Two ?Deep/ }).click();
  await expect.poll(() => shownPage().title).toBe('Two');
  await expect.poll(() => topOf('deep')).toBeLessThan(50);

  await screen.getByRole('button', { name: 'Remove bookmark' }).last().click();
  await expect.element(screen.getByText(/^No bookmarks yet/)).toBeVisible();
  await screen.getByRole('button', { name: 'Undo' }).click();
  await expect.element(screen.getByRole('button', { name: /^Two ?Deep/ })).toBeVisible();

  await screen.getByRole('tab', { name: 'History' }).click();
  // The arrow keys pass the contents, which take the keys only when the panel opens.
  await userEvent.keyboard('{ArrowRight}');
  await expect.element(screen.getByRole('tree')).toBeVisible();
  await expect.element(screen.getByRole('tab', { name: 'Contents' })).toHaveFocus();
  await userEvent.keyboard('{ArrowLeft}');
  await screen.getByRole('button', { name: /^One/ }).click();
  await expect.poll(() => shownPage().title).toBe('One');
});

test('marks the place to which a link has led, and once when it is marked again', async () => {
  const { screen } = await openReader(makeBook(['one', 'two']));
  await expect.poll(() => shownPage().title).toBe('One');
  shownPage().querySelector<HTMLElement>('a[href="two.xhtml#deep"]')!.click();
  await expect.poll(() => topOf('deep')).toBeLessThan(50);
  await screen.getByRole('button', { name: 'Bookmark this place' }).click();
  await expect.element(screen.getByRole('button', { name: 'Remove bookmark' })).toBeVisible();

  await userEvent.keyboard('{Control>}d{/Control}');
  await expect.element(screen.getByRole('button', { name: 'Undo' })).toBeVisible();
  await userEvent.keyboard('{Control>}d{/Control}');
  await expect.element(screen.getByRole('button', { name: 'Remove bookmark' })).toBeVisible();
  // There is nothing to bring back any more. The offer would go by itself, but later.
  await expect
    .element(screen.getByRole('button', { name: 'Undo' }), { timeout: 4000 })
    .not.toBeInTheDocument();
});

test('marks a page once that is still on its way, by its own name', async () => {
  const { screen } = await openReader(makeBook(['one', 'two', 'three', 'notes', 'terms']));
  await expect.element(screen.getByRole('button', { name: 'Bookmark this place' })).toBeVisible();
  await screen.getByRole('button', { name: 'Contents' }).click();
  (screen.getByRole('treeitem', { name: 'Terms' }).element() as HTMLElement).click();
  await Promise.resolve();
  expect(shownPage().title).toBe('One');
  for (let times = 0; times < 2; times++) {
    window.dispatchEvent(new KeyboardEvent('keydown', { key: 'd', ctrlKey: true }));
  }
  await expect.element(screen.getByRole('button', { name: 'Remove bookmark' })).toBeVisible();
  expect(await getUserNotes().list({ bookId: '7' })).toMatchObject([
    { pageId: 'terms.xhtml', data: { title: 'Terms' }, highlight: { selectedText: '' } },
  ]);
});

test('a bookmark whose page is gone says so, and leads nowhere', async () => {
  const add = (pageId: string, title: string) =>
    getUserNotes().add({ bookId: '7', pageId, annotationType: 'Bookmark', data: { title } });
  await add('storms.xhtml', 'Storms');
  await add('two.xhtml', 'Tides');
  const { screen } = await openReader(makeBook(['one', 'two']));
  await screen.getByRole('button', { name: 'Contents' }).click();
  await screen.getByRole('tab', { name: 'Bookmarks' }).click();
  await screen.getByRole('button', { name: /^Storms ?Its place is no longer in this book/ }).click();
  expect(shownPage().title).toBe('One');
  await screen.getByRole('button', { name: /^Tides$/ }).click();
  await expect.poll(() => shownPage().title).toBe('Two');
});
