import { eventBus } from '@velmora/framework/bus';
import { clientManager } from '@velmora/framework/clients';
import { env, isZintra } from '@velmora/framework/environment';
import { AUTH_AUTHENTICATED, authService } from '@velmora/framework/session';
import { isRecord } from '@velmora/framework/values';
import { type EntitlementItem, loadDeliveryMappings } from '@velmora/pipeline/downloads';

const SESSION_PATIENCE = 15_000;
const SHELF_PATIENCE = 30_000;
const MAPPINGS_PATIENCE = 3000;

type Answered = Record<string, unknown>;

/** What is shown of a book and its courses, or read as a text. */
const TEXTS = [
  'author',
  'bookId',
  'book_id',
  'book_title',
  'book_type',
  'cover_image_url',
  'course_id',
  'course_name',
  'downloadUrl',
  'product_model',
];

/** The books that the user holds for the running product. */
export async function fetchBookshelf(): Promise<EntitlementItem[]> {
  await waitForSession();
  const product = isZintra() ? 'zintra' : 'kestro';
  const [{ data }] = await Promise.all([
    clientManager.get('sarvel').get<unknown>(`${env.SARVEL_BOOKSHELF}/bookshelf`, {
      params: { product },
      timeout: SHELF_PATIENCE,
    }),
    // Covers are found without the newest mappings as well.
    Promise.race([loadDeliveryMappings(), new Promise((resolve) => setTimeout(resolve, MAPPINGS_PATIENCE))]),
  ]);
  const books = Array.isArray(data) ? data.flatMap(readBook) : undefined;
  // Only an empty list says that the user has no books.
  if (!books || (books.length === 0 && (data as unknown[]).length > 0)) {
    throw new Error('The bookshelf service sent no list of books.');
  }
  return books;
}

/** One odd record must not hide all others: without an id it is no book, and values of another kind are left out. */
function readBook(record: unknown): EntitlementItem[] {
  if (!isRecord(record) || !toText(record.product_id)) return [];
  const { courses, collections } = record;
  const book = {
    ...withTexts(record),
    courses: Array.isArray(courses) ? courses.filter(isRecord).map(withTexts) : [],
    collections: Array.isArray(collections) ? collections : [],
  };
  return [book as unknown as EntitlementItem];
}

function withTexts(record: Answered): Answered {
  const texts = TEXTS.filter((name) => name in record).map((name) => [name, toText(record[name])]);
  return { ...record, ...Object.fromEntries(texts) };
}

function toText(value: unknown): string | undefined {
  return typeof value === 'string' || typeof value === 'number' ? String(value) : undefined;
}

/** The identity service confirms the session first. One that is silent may have given a token before. */
function waitForSession(): Promise<void> {
  if (!authService.isFirstTime) return Promise.resolve();
  return new Promise((resolve) => {
    const end = () => {
      clearTimeout(timer);
      stopListening();
      resolve();
    };
    const timer = setTimeout(end, SESSION_PATIENCE);
    const stopListening = eventBus.on(AUTH_AUTHENTICATED, end);
  });
}
