import { getActiveBooks, type ShelfBook } from '@velmora/framework/books';
import { isOrvixSubscription, moveBookToFirstPosition } from '@velmora/framework/bookshelf';
import type { ActiveCourseTab } from '@velmora/framework/home';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import type { ChannelRecord } from '@velmora/study/services';

import { arrangeByCourse } from '../shelf/courseShelves.ts';
import type { CourseTab } from './stores/courseCollection.ts';

/**
 * The courses of the shelf in its order, each with the book ahead that was read last, then the study-video courses that
 * were taken without a book. In the tab that is open, the book that is shown stands first.
 */
export function listCourseTabs(
  entries: readonly CourseEntry[],
  latest: readonly ShelfBook[],
  channels: readonly ChannelRecord[],
  active: ActiveCourseTab | null,
): CourseTab[] {
  const order = new Map(latest.map(({ id }, index) => [id, index]));
  const shelves = arrangeByCourse(getActiveBooks(entries)).shelves.map((shelf): CourseTab => ({
    id: shelf.id,
    title: shelf.name,
    isOrvixcourse: shelf.books.some(({ course_id, product_entitlements }) =>
      isOrvixSubscription(course_id, product_entitlements?.business_model_code as string | undefined),
    ),
    collection: shelf.books
      .toSorted((a, b) => (order.get(a.id) ?? 0) - (order.get(b.id) ?? 0))
      .map((book) => ({
        productId: book.id,
        bookId: book.bookId ?? null,
        courseId: book.course_id ?? null,
        title: book.title,
        coverImageUrl: book.cover_image_url,
      })),
  }));
  const taken = channels.map(({ channelId, title, thumbnailUrl }): CourseTab => ({
    id: channelTabId(channelId),
    title,
    image: thumbnailUrl,
    collection: [{ channelId, title } as CourseTab['collection'][number]],
  }));
  return [...shelves, ...taken].map((tab) => {
    const isActive = isOpen(tab, active);
    // The tab keeps the name of its course.
    const { title } = tab;
    if (isActive) moveBookToFirstPosition(tab, active ?? {});
    return { ...tab, title, active: isActive };
  });
}

function isOpen({ id, collection }: CourseTab, active: ActiveCourseTab | null): boolean {
  if (!active?.productId) return Boolean(active?.channelId) && id === channelTabId(active?.channelId);
  return collection.some(
    ({ productId, courseId }) =>
      productId === String(active.productId) && (courseId ?? null) === (active.courseId ?? null),
  );
}

/** No course of the shelf has such an id. */
function channelTabId(channelId?: string | null): string {
  return `channel:${channelId ?? ''}`;
}
