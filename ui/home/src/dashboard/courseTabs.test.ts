import { expect, test } from 'vitest';

import { sampleBook } from '../shelf/sampleShelf.ts';
import { listCourseTabs } from './courseTabs.ts';

const tides = { course_id: 'c1', courseName: 'Tides' };
const books = [
  sampleBook({ id: '1', bookId: 'b1', ...tides }),
  sampleBook({ id: '2', bookId: 'b2', ...tides }),
  sampleBook({ id: '3', bookId: 'b3' }),
  sampleBook({ id: '4', course_id: 'c2', courseName: 'Over', course_expired: true }),
];
const channels = [{ channelId: 'physics', title: 'Physics' }];

const list = (latest: string[], active: Parameters<typeof listCourseTabs>[3] = null) => {
  const read = latest.map((id) => books.find((book) => book.id === id)!);
  return listCourseTabs(books, read, channels, active).map(
    ({ title, active: isActive, collection }) =>
      `${title}${isActive ? '*' : ''}: ${collection.map(({ productId = '-' }) => productId).join(' ')}`,
  );
};

test('the courses stay in their order, whatever was read last', () => {
  const tabs = ['Tides: 1 2', 'undefined: 3', 'Physics: -'];
  expect(list(['3', '1', '2'])).toEqual(tabs);
  expect(list(['2', '1', '3'])).toEqual(['Tides: 2 1', ...tabs.slice(1)]);
});

test('the book that is shown stands first in the open tab', () => {
  expect(list(['1', '2', '3'], { productId: '2', bookId: 'b2', courseId: 'c1' })[0]).toBe('Tides*: 2 1');
  expect(list(['1', '2', '3'], { channelId: 'physics' })[2]).toBe('Physics*: -');
});
