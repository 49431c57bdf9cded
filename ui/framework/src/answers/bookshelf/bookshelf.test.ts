import { beforeAll, beforeEach, describe, expect, test } from 'vitest';

import { loadSampleEnvironment } from '../../../../../tests/support/sampleEnvironment.ts';
import { getStore, storeRegistry } from '../../platform/stores/pageStores.ts';
import { CommonUtils } from '../commonUtils.ts';
import { HOME_STORES } from '../home/homeStores.ts';

beforeAll(async () => {
  await loadSampleEnvironment();
  for (const descriptor of HOME_STORES) storeRegistry.register(descriptor);
});

const book = (id: string, start_date: string, more: object = {}) => ({
  id,
  book_id: id,
  product_id: `p-${id}`,
  course_id: 'c',
  product_entitlements: { start_date, expired: false },
  ...more,
});
const expired = (id: string, start_date: string) =>
  book(id, start_date, { product_entitlements: { start_date, expired: true } });

describe('the shelf', () => {
  test('puts the newest active book first and the ended ones last', () => {
    const bookList = [
      book('21', '2021-01-01'),
      book('23', '2023-01-01'),
      book('22', '2022-01-01'),
      expired('24', '2024-01-01'),
    ];
    const { bannerBook, bookList: sorted } = CommonUtils.sortBooksOnStartDateAndStatus({ bookList });
    expect(sorted.map(({ id }) => id)).toEqual(['23', '22', '21', '24']);
    expect(bannerBook.id).toBe('23');
    expect(CommonUtils.sortBooksOnStartDateAndStatus({})).toEqual({ bannerBook: {}, bookList: [] });
  });

  test('counts books by their entitlement', () => {
    const books = [book('1', ''), expired('2', ''), book('3', '', { course_expired: true }), {}];
    expect(CommonUtils.getBooksLength(books)).toEqual({ activeBooksLength: 1, inactiveBooksLength: 2 });
    expect(CommonUtils.getBooksLength(undefined)).toEqual({ activeBooksLength: 0, inactiveBooksLength: 0 });
  });

  test('keeps opened books in shelf order and sorts the new ones', () => {
    const books = [
      book('a', '2021-01-01', { last_accessed_time: 5 }),
      book('b', '2022-01-01', { last_accessed_time: 9 }),
      book('c', ''),
      book('d', '2020-01-01'),
      book('e', '2023-01-01', { isArchived: true }),
    ];
    const ids = (accessed: boolean) =>
      CommonUtils.getConditionalActiveBooks(books, accessed).books.map(({ id }) => id);
    expect(ids(true)).toEqual(['a', 'b']);
    expect(ids(false)).toEqual(['d', 'c']);
    expect(CommonUtils.getConditionalActiveBooks([], true).firstBook).toBeNull();
  });
});

describe('course groups', () => {
  const entry = (id: string) => ({
    bookId: id,
    productId: `p-${id}`,
    courseId: 'c',
    title: id,
    coverImageUrl: `${id}.png`,
  });
  const groups = () => [
    { id: 'Physics', collection: [entry('x')] },
    { id: 'Biology', collection: [entry('y'), entry('b'), entry('z')] },
  ];
  const shelf = () => getStore('bookshelf')!;
  const opened = book('b', '2020-01-01', { last_accessed_time: Date.UTC(2026, 4, 1) });
  beforeEach(() => shelf().setBooks([opened, book('x', '2026-04-01')]));

  test('the book opened last comes to the front of its group', () => {
    const list = groups();
    expect(CommonUtils.getLastAccessedBookIdx(list)).toBe(1);
    expect(list[1]).toMatchObject({ title: 'b', image: 'b.png' });
    expect(list[1]?.collection.map(({ bookId }) => bookId)).toEqual(['b', 'y', 'z']);
  });

  test('a book or course that came later wins', () => {
    shelf().setBooks([opened, book('x', '2026-05-02')]);
    expect(CommonUtils.getLastAccessedBookIdx(groups())).toBe(0);
    const courses = [
      { name: 'Physics', createdDate: '2026-01-01' },
      { name: 'Biology', createdDate: '2026-06-01' },
    ];
    expect(CommonUtils.getLastAccessedBookIdx(groups(), courses)).toBe(1);
  });

  test('without any candidate no group is chosen', () => {
    shelf().setBooks([]);
    expect(CommonUtils.getLastAccessedBookIdx([...groups(), { id: 'Empty', collection: [] }])).toBe(-1);
    expect(CommonUtils.getLastAccessedBookIdx()).toBe(-1);
  });

  test.each([
    ['/courses/c/books/y', 1],
    ['/home?bookId=x', 0],
    ['/courses/c', 0],
    ['/courses/50%/books/x', -1],
    ['/courses/other/books/y', -1],
    ['/home', -1],
  ])('the route %s names group %i', (route, index) => {
    expect(CommonUtils.getORVIXbookIdxIfAvailable(groups(), route, true)).toBe(index);
    expect(CommonUtils.getORVIXbookIdxIfAvailable(groups(), route)).toBe(-1);
  });
});

test('notes each service to sync once', () => {
  CommonUtils.updateServicesNeedToSync('notes');
  CommonUtils.updateServicesNeedToSync('notes');
  CommonUtils.updateServicesNeedToSync();
  expect(CommonUtils.servicesNeedToSync).toEqual(['notes']);
  CommonUtils.updateServicesNeedToSync('notes', false);
  expect(CommonUtils.isServiceNeedToSync('notes')).toBe(false);
});
