import { isRecord } from '@velmora/framework/values';

import { pathOf, service } from './classClient.ts';
import type { Answer, Attempt, ChapterQuestions, ClassRecord, ClassReport, Student } from './classRecords.ts';
import { readClass, readQuestions, readReports, readStudents } from './readRecords.ts';

/**
 * The whole class for its instructor; for a student the assignments and what the student has answered. It is asked for
 * on each return to the window: services are expected to tag their answer, of which the browser then fetches only news.
 */
export async function fetchClass(courseId: string, bookId: string): Promise<ClassRecord> {
  const { data } = await service().get<unknown>(pathOf(courseId, bookId));
  if (
    !isRecord(data) ||
    !['students', 'assignments', 'attempts', 'reports'].every((name) => Array.isArray(data[name]))
  ) {
    throw new Error(`The service sent no class of the book ${bookId}.`);
  }
  return readClass(data);
}

/** What can be asked about a book, by chapter. */
export async function fetchQuestions(bookId: string): Promise<ChapterQuestions[]> {
  const { data } = await service().get<unknown>(`/books/${encodeURIComponent(bookId)}/questions`);
  if (!Array.isArray(data)) throw new Error(`The service sent no questions of the book ${bookId}.`);
  return readQuestions(data);
}

/**
 * Keeps an answer of the signed-in student. Until it has arrived it can be sent again under the same id. Sent
 * with other help or confidence later on, it takes these over; what was chosen stays as it was.
 */
export async function saveAnswer(courseId: string, bookId: string, answer: Answer): Promise<Attempt> {
  const path = `${pathOf(courseId, bookId)}/attempts/${encodeURIComponent(answer.id)}`;
  const { data } = await service().put<unknown>(path, answer);
  if (!isRecord(data) || data.id !== answer.id) throw new Error('The service did not take the answer.');
  return data as unknown as Attempt;
}

/** Reports a question, in place of what the user reported of it before. Gives all reports that the user may see. */
export async function reportQuestion(
  courseId: string,
  bookId: string,
  { questionId, reasons, comment }: Omit<ClassReport, 'role'>,
): Promise<ClassReport[]> {
  const path = `${pathOf(courseId, bookId)}/reports/${encodeURIComponent(questionId)}`;
  const { data } = await service().put<unknown>(path, { reasons, comment });
  if (!Array.isArray(data)) throw new Error('The service did not take the report.');
  return readReports(data);
}

/** Takes a student out of a class, whose instructor asks for it. Gives those who remain. */
export async function removeStudent(courseId: string, bookId: string, studentId: string): Promise<Student[]> {
  const path = `${pathOf(courseId, bookId)}/students/${encodeURIComponent(studentId)}`;
  const { data } = await service().delete<unknown>(path);
  if (!Array.isArray(data)) throw new Error('The service did not take the student out.');
  return readStudents(data);
}
