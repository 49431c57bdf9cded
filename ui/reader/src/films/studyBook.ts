import type { ShelfBook } from '@velmora/framework/books';
import { env } from '@velmora/framework/environment';
import { withoutSecrets } from '@velmora/framework/logging';
import { getSignedIn } from '@velmora/framework/storage';
import { getStore } from '@velmora/framework/stores';
import {
  getChannelAccess as readChannelAccess,
  showKorvathInEReader,
} from '@velmora/framework/subscriptions';
import { downloadManager } from '@velmora/pipeline/downloads';
import { getChannelAccess } from '@velmora/study/services';

/** The book as one of the user's courses has it, through which its study videos can be used. */
export function findStudyBook(bookId: string): ShelfBook | undefined {
  return listEntries(bookId).find(
    (book) => book.channel_id && showKorvathInEReader(readChannelAccess(book, book.course_id)),
  );
}

/** Asks the service for the courses of which that isn't known yet. */
export async function askForAccess(bookId: string): Promise<void> {
  const books = getStore('bookshelves');
  const open = listEntries(bookId).filter(
    (book) => book.channel_id && book.course_id && !books?.isVantrelsAccessKnown(book),
  );
  const { token = '' } = getSignedIn();
  const userId = getStore('user')?.id;
  await Promise.all(
    open.map(async (book) => {
      const { product_id: productId = '', course_id: courseId = '' } = book;
      try {
        const { hasAccess } = await getChannelAccess(env.ENVIRONMENT, token, {
          productId: String(productId),
          courseId: String(courseId),
        });
        if (userId === getStore('user')?.id) books?.setVantrelsAccess(book, hasAccess);
      } catch (error) {
        console.warn('Nobody knows whether the book has study videos:', withoutSecrets(error));
      }
    }),
  );
}

/** The shelf has an entry for each course; one is stored with the book, which may be open before the shelf is there. */
function listEntries(bookId: string): ShelfBook[] {
  const books = getStore('bookshelves');
  const listed = books?.getAllBooks().filter(({ id }) => id === bookId) ?? [];
  const stored = downloadManager.findStored(bookId)?.entry;
  if (listed.length > 0 || !stored) return listed;
  return [books?.withVantrelsAccess(stored) ?? stored];
}
