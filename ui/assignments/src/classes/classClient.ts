import { defineService } from '@velmora/framework/clients';
import { env } from '@velmora/framework/environment';

export const service = defineService({
  address: () => env.IDC_API_BASE_URL,
  timeout: () => env.IDC_API_TIMEOUT,
  headers: ({ token = '' }) => ({ Authorization: `Bearer ${token}` }),
});

/** A course can have two books, and a book two courses. */
export function pathOf(courseId: string, bookId: string): string {
  return `/classes/${encodeURIComponent(courseId)}/${encodeURIComponent(bookId)}`;
}
