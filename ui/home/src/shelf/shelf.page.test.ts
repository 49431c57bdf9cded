import { clientManager } from '@velmora/framework/clients';
import { registerPageStores } from '@velmora/framework/page';
import { authService } from '@velmora/framework/session';
import { getStore } from '@velmora/framework/stores';
import { downloadManager } from '@velmora/pipeline/downloads';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';

import { loadSampleEnvironment } from '../../../../tests/support/sampleEnvironment.ts';
import { shelf } from './shelf.ts';

const BOOK = { product_id: '7', book_title: 'Tides', courses: [{ course_id: 'c1', course_name: 'Physics' }] };
const answer = vi.fn();
const titles = () => shelf.entries?.map(({ title, courseName }) => `${title} (${courseName})`);

beforeAll(async () => {
  await loadSampleEnvironment();
  registerPageStores();
  authService.isFirstTime = false;
});

beforeEach(() => {
  vi.spyOn(clientManager.get('sarvel'), 'get').mockImplementation(answer);
  vi.spyOn(downloadManager, 'open').mockResolvedValue();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  shelf.close();
  localStorage.clear();
  answer.mockReset();
  answer.mockResolvedValue({ data: [BOOK] });
});

test('keeps the last known list for the user whose it is', async () => {
  await shelf.open('mira');
  await vi.waitFor(() => expect(titles()).toEqual(['Tides (Physics)']));
  expect(getStore('bookshelves')?.books).toHaveLength(1);

  const [book] = getStore('bookshelves')!.books;
  getStore('bookshelves')!.setVantrelsAccess(book!, true);

  answer.mockRejectedValue(new Error('gone'));
  shelf.close();
  expect(getStore('bookshelves')?.books).toEqual([]);
  await shelf.open('jonas');
  expect(getStore('bookshelves')!.isVantrelsAccessKnown(book!)).toBe(false);
  await vi.waitFor(() => expect([shelf.hasFailed, titles()]).toEqual([true, undefined]));
  await shelf.open('mira');
  await vi.waitFor(() => expect([shelf.hasFailed, titles()]).toEqual([true, ['Tides (Physics)']]));
});

test('an answer that comes after a newer one, or for the user before, changes nothing', async () => {
  let answerLate = (_answer: object) => {};
  answer.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)));
  await shelf.open('mira');
  await shelf.open('jonas');
  await vi.waitFor(() => expect(shelf.isLoading).toBe(false));
  answerLate({ data: [] });
  await new Promise((resolve) => setTimeout(resolve));
  expect(titles()).toEqual(['Tides (Physics)']);
  expect(localStorage.getItem('kestroBookshelf-mira')).toBeNull();
});

test('whoever comes back to the window while the list is slow waits no longer for it', async () => {
  let answerFirst = (_answer: object) => {};
  answer.mockReturnValueOnce(new Promise((resolve) => (answerFirst = resolve)));
  answer.mockReturnValueOnce(new Promise(() => {}));
  await shelf.open('mira');
  void shelf.refresh();
  await vi.waitFor(() => expect(answer).toHaveBeenCalledTimes(2));
  answerFirst({ data: [BOOK] });
  await vi.waitFor(() => expect(titles()).toEqual(['Tides (Physics)']));
});

test.each(['<html>', [null, { message: 'Sorry' }]])(
  'an answer that is no list of books is a failure',
  async (data) => {
    answer.mockResolvedValue({ data });
    await shelf.open('mira');
    await vi.waitFor(() => expect([shelf.hasFailed, shelf.entries]).toEqual([true, undefined]));
  },
);

test('odd records hide no other', async () => {
  const odd = { product_id: 8, book_title: 1984, author: {}, book_type: 7, collections: 7 };
  const courses = [null, { course_name: 110 }, { course_name: 'Art' }];
  answer.mockResolvedValue({ data: [null, 5, {}, { ...odd, courses }, BOOK] });
  await shelf.open('mira');
  await vi.waitFor(() => expect(titles()).toEqual(['1984 (110)', '1984 (Art)', 'Tides (Physics)']));
  expect(shelf.entries?.[0]?.author).toBe('');
});
