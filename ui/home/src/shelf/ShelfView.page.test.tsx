import type { BookDownload } from '@velmora/pipeline/downloads';
import { observable, runInAction } from 'mobx';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { SAMPLE_BOOKS, SAMPLE_DOWNLOADS, sampleBook } from './sampleShelf.ts';
import { ShelfView, type ShelfViewProps } from './ShelfView.tsx';

const downloads = observable.map<string, BookDownload>({}, { deep: false });
const commands = { open: vi.fn(), download: vi.fn(), cancel: vi.fn(), remove: vi.fn() };
const refresh = vi.fn();

beforeEach(() => {
  vi.clearAllMocks();
  runInAction(() => downloads.replace(SAMPLE_DOWNLOADS));
});

const open = (props: Partial<ShelfViewProps> = {}) =>
  renderPage(
    <ShelfView
      entries={SAMPLE_BOOKS}
      isLoading={false}
      hasFailed={false}
      isOnline
      findDownload={(id) => downloads.get(id)}
      commands={commands}
      onRefresh={refresh}
      {...props}
    />,
  );

test('arranges the books by course, the newest first, and puts archived ones away', async () => {
  await open();
  const names = (role: 'heading') =>
    page
      .getByRole(role)
      .elements()
      .map((element) => element.textContent);
  expect(names('heading')).toEqual([
    'Your books',
    'Physics 110: Waves and Sound Section A',
    'Waves and Sound: A First Course',
    'Measuring Things',
    'Tides',
    'Optics',
    'Books without a course',
    'The Night Sky: A First Guide',
    'A Kitchen Laboratory',
    'Numbers That Lie',
  ]);
  await expect.element(page.getByText('8 books, 1 on this device')).toBeVisible();
  await page.getByRole('button', { name: 'Archived books (1)' }).click();
  await expect.element(page.getByRole('button', { name: 'Download One Tree, Four Seasons' })).toBeVisible();
});

test.each([
  { button: 'Read The Night Sky: A First Guide', command: 'open', id: '5' },
  { button: 'Download A Kitchen Laboratory', command: 'download', id: '4' },
  { button: 'Cancel Waves and Sound: A First Course', command: 'cancel', id: '9' },
  { button: 'Cancel Measuring Things', command: 'cancel', id: '8' },
  { button: 'Try again Optics', command: 'download', id: '6' },
] as const)('"$button"', async ({ button, command, id }) => {
  await open();
  await page.getByRole('button', { name: button }).click();
  expect(commands[command].mock.calls).toEqual([[expect.objectContaining({ id })]]);
});

test('a click on the card gets the book; a double click does not stop it again', async () => {
  commands.download.mockImplementation(({ id }: { id: string }) =>
    runInAction(() => downloads.set(id, { id, stage: 'waiting' })),
  );
  await open();
  await userEvent.dblClick(page.getByRole('heading', { name: 'A Kitchen Laboratory' }), { force: true });
  expect(commands.download).toHaveBeenCalledOnce();
  expect(commands.cancel).not.toHaveBeenCalled();
});

test('the focus stays on the book while it is fetched', async () => {
  await open();
  page.getByRole('button', { name: 'Download A Kitchen Laboratory' }).element().focus();
  for (const [stage, text] of [
    ['downloading', 'Cancel'],
    ['ready', 'Read'],
  ] as const) {
    runInAction(() => downloads.set('4', { id: '4', stage }));
    await expect.element(page.getByRole('button', { name: `${text} A Kitchen Laboratory` })).toHaveFocus();
  }
});

test('a book whose access has ended can only be removed', async () => {
  const id = '3';
  const end_date = '2026-06-12T12:00:00';
  runInAction(() => downloads.set(id, { id, stage: 'ready' }));
  await open({ entries: [sampleBook({ id, product_entitlements: { end_date, expired: true } })] });
  await expect.element(page.getByText('Your access ended on June 12, 2026')).toBeVisible();
  expect(page.getByRole('button').elements()).toHaveLength(1);
  await page.getByRole('button', { name: 'More options' }).click();
  await page.getByRole('menuitem', { name: 'Remove from this device' }).click();
  expect(commands.remove).toHaveBeenCalledOnce();
});

test('offline, books on this device can be read and others wait', async () => {
  await open({ isOnline: false });
  await expect.element(page.getByText('You are offline.')).toBeVisible();
  await expect.element(page.getByRole('button', { name: /^Read The Night Sky/ })).toBeEnabled();
  const download = page.getByRole('button', { name: /^Download A Kitchen/ });
  await expect.element(download).toHaveAttribute('aria-disabled', 'true');
  (download.element() as HTMLElement).focus();
  await userEvent.keyboard('{Enter}');
  expect(commands.download).not.toHaveBeenCalled();
});

test.each([
  { name: 'an empty shelf', props: { entries: [] }, title: 'No books yet', button: 'Check again' },
  {
    name: 'no list at all',
    props: { entries: undefined, hasFailed: true },
    title: "Your books couldn't be loaded",
    button: 'Try again',
  },
  { name: 'an old list', props: { hasFailed: true }, title: 'Your books', button: 'Try again' },
])('$name can be asked for again', async ({ props, title, button }) => {
  await open(props);
  await expect.element(page.getByRole('heading', { name: title })).toBeVisible();
  await page.getByRole('button', { name: button, exact: true }).first().click();
  expect(refresh).toHaveBeenCalledOnce();
});
