import { afterAll, beforeAll, expect, test } from 'vitest';

import type { ChapterQuestions } from '../../library/index.ts';
import { type Service, startService } from '../service.ts';
import type { ClassRecord } from './classRecord.ts';

let service: Service;

beforeAll(async () => {
  service = await startService();
});

afterAll(() => service.close());

async function ask<Answer>(path: string, role: 'instructor' | 'student' = 'instructor') {
  const { id } = service.identity.accounts.findByRole(role)!.profile;
  const token = service.identity.sessions.open(id).access_token;
  const headers = { authorization: `Bearer ${token}` };
  const answer = await fetch(`${service.origin}/instructor/api${path}`, { headers });
  return { status: answer.status, body: (await answer.json()) as Answer };
}

test.each(['1101-book', '1201-book'])(
  'a class of %s answers questions of its assignments',
  async (bookId) => {
    const { body } = await ask<ClassRecord>(`/classes/phys-110/${bookId}`);
    const { body: chapters } = await ask<ChapterQuestions[]>(`/books/${bookId}/questions`);
    expect(body.students).toHaveLength(24);

    const questions = new Map(
      chapters.flatMap((chapter) => chapter.questions).map((question) => [question.questionId, question]),
    );
    const answersOf = body.assignments.map(({ id, textbookCoverage }) => {
      const attempts = body.attempts.filter(({ assignmentId }) => assignmentId === id);
      const odd = attempts.filter(({ questionId, optionId, isCorrect }) => {
        const question = questions.get(questionId);
        const option = question?.options.find((one) => one.id === optionId);
        const isCovered = textbookCoverage.pages.includes(question?.pageId ?? '');
        return !isCovered || (option?.correct_choice === 'Yes') !== isCorrect;
      });
      expect(odd).toEqual([]);
      return attempts.length;
    });
    expect(answersOf.slice(0, 4).every((count) => count > 0)).toBe(true);
    expect(answersOf.at(-1)).toBe(0);
  },
);

test.each([
  { name: 'another course with the book', path: 'sci-101/1101-book', student: 'Aisha Bello' },
  { name: 'another book of the course', path: 'phys-110/1104-book', student: 'Amara Osei' },
])('$name has a class of its own', async ({ path, student }) => {
  const { body } = await ask<ClassRecord>(`/classes/${path}`);
  expect(body).toMatchObject({ assignments: [], attempts: [] });
  expect(body.students[0]?.name).toBe(student);
});

test('tells nobody else', async () => {
  expect((await ask('/classes/phys-110/1101-book', 'student')).status).toBe(403);
  expect((await ask('/classes/phys-110/1102-book')).status).toBe(404);
  expect((await fetch(`${service.origin}/instructor/api/books/1101-book/questions`)).status).toBe(401);
});
