import { defineService } from '@velmora/framework/clients';
import { env } from '@velmora/framework/environment';
import { isRecord } from '@velmora/framework/values';

import type { ChapterQuestions, ClassRecord } from './classRecords.ts';

const service = defineService({
  address: () => env.IDC_API_BASE_URL,
  timeout: () => env.IDC_API_TIMEOUT,
  headers: ({ token = '' }) => ({ Authorization: `Bearer ${token}` }),
});

export async function fetchClass(courseId: string, bookId: string): Promise<ClassRecord> {
  const path = `/classes/${encodeURIComponent(courseId)}/${encodeURIComponent(bookId)}`;
  const { data } = await service().get<unknown>(path);
  if (
    !isRecord(data) ||
    !['students', 'assignments', 'attempts'].every((name) => Array.isArray(data[name]))
  ) {
    throw new Error(`The service sent no class of the book ${bookId}.`);
  }
  return data as unknown as ClassRecord;
}

/** What can be asked about a book, by chapter. */
export async function fetchQuestions(bookId: string): Promise<ChapterQuestions[]> {
  const { data } = await service().get<unknown>(`/books/${encodeURIComponent(bookId)}/questions`);
  if (!Array.isArray(data)) throw new Error(`The service sent no questions of the book ${bookId}.`);
  return data as ChapterQuestions[];
}
