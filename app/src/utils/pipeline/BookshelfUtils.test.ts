/*
 * Checks how items of the bookshelf service become shelf entries, and how these split into one
 * entry per course with display flags. The bench supplies the product and the stored cover
 * mappings, and a fixed clock decides which entitlements have ended. A test for the other product
 * has to replace the bench that the hook started.
 */
import type { BookshelfEntry } from '@velmora/contract';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { type PipelineBench, startPipelineBench } from '../../../../tests/support/pipelineBench.ts';
import { bookListModifier, contructCourseBook } from './BookshelfUtils.ts';

let bench: PipelineBench;

/**
 * Each mapping reads "source##target". The clock stands at noon of 1 May 2026 in local time, the
 * time that end dates are compared with.
 */
const start = async (product: 'kestro' | 'zintra') => {
  bench = await startPipelineBench(product);
  bench.storage.set('KESTRO_EPUB', 'books.example/epub##https://cdn1.example');
  bench.storage.set('KESTRO_PDF', 'books.example/spdf##https://cdn2.example');
  vi.useFakeTimers({ now: new Date('2026-05-01T12:00:00') });
};

beforeEach(() => start('kestro'));
afterEach(async () => {
  vi.useRealTimers();
  await bench.close();
});

/**
 * The path holds 7 whatever the product number, which is why book 8 below also gets a cover under
 * /7/.
 */
const cover = (path: string) => `https://books.example/${path}/7/cover.jpg`;

test('shapes the books of the Kestro shelf', () => {
  const [epub, pages] = bookListModifier([
    {
      product_id: '7',
      book_id: '42',
      bookId: '',
      book_title: 'Waves',
      book_type: 'EPUB',
      author: 'N/A',
      cover_image_url: cover('epub'),
      audio_book_supported: 'On',
    },
    { product_id: 8, cover_image_url: cover('spdf') },
  ]);
  expect(epub).toMatchObject({
    id: '7',
    book_id: '7',
    bookId: '42',
    title: 'Waves',
    author: '',
    cover_image_url: 'https://cdn1.example/7/cover.jpg',
    product_model: 'EPUB',
    audio_book_supported: 'Off',
    study_guide_available: false,
  });
  // Without a book_type the item counts as SPDF, so its cover goes through the KESTRO_PDF mapping.
  // The number 8 becomes text.
  expect(pages).toMatchObject({
    id: '8',
    cover_image_url: 'https://cdn2.example/7/cover.jpg',
    product_model: 'SPDF',
  });
  expect(pages).not.toHaveProperty('title');
});

test('leaves covers, models and audio of Zintra books as they are', async () => {
  // The hook has already started a Kestro bench; it must be closed before the variable is
  // overwritten, or nothing could close it later.
  await bench.close();
  await start('zintra');
  const item = { cover_image_url: cover('epub'), product_model: 'PDF', audio_book_supported: 'On' };
  expect(bookListModifier([{ product_id: '7', ...item }])[0]).toMatchObject(item);
});

test('makes an entry for each course, by name', () => {
  const book: BookshelfEntry = {
    id: '7',
    book_id: '7',
    courses: [
      { course_name: 'Waves', course_id: 'c2', registrationCounts: 0 },
      { course_name: 'Algebra', user_role: 'instructor' },
    ],
  };
  const entries = contructCourseBook([book, { id: '8' }]);
  // Algebra moves ahead of Waves and, having no course_id, takes the book's number. Waves has no
  // role and becomes 'student', and its count of 0 becomes null.
  expect(entries).toMatchObject([
    { id: '7', course_id: '7', courseName: 'Algebra', courseUserRole: 'instructor', hasMultipleCourse: true },
    { id: '7', course_id: 'c2', courseUserRole: 'student', registrationCounts: null },
    { id: '8', channel_id: null, isNestTest: false },
  ]);
  expect(entries[0]?.courses).toHaveLength(1);
  expect(entries[2]).not.toHaveProperty('hasMultipleCourse');
});

// The expired flag is asked first: with false, even an end in January 2026 leaves the book active.
// Only with true does the end date count against 1 May.
test.each([
  { name: 'no entitlement record', entitlements: undefined, isActive: true },
  {
    name: 'an entitlement that runs',
    entitlements: { expired: false, end_date: '2026-01-01' },
    isActive: true,
  },
  { name: 'an end still to come', entitlements: { expired: true, end_date: '2026-06-01' }, isActive: true },
  {
    name: 'an entitlement that is over',
    entitlements: { expired: true, end_date: '2026-04-30' },
    isActive: false,
  },
])('shows the tools of a book with $name: $isActive', ({ entitlements, isActive }) => {
  // Spreading undefined adds no key, so the first case has no entitlement member at all.
  const book = {
    id: '7',
    audio_book_supported: 'On',
    ...(entitlements && { product_entitlements: entitlements }),
  };
  expect(contructCourseBook([book])[0]).toMatchObject({
    showAudio: isActive,
    showBookmark: isActive,
    showFlashcard: isActive,
  });
});

test('tells archived books', () => {
  expect(contructCourseBook([{ id: '7', collections: ['archived'] }])[0]).toMatchObject({
    isArchived: true,
    showArchive: false,
    showUnArchive: true,
  });
});
