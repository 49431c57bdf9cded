import { afterAll, beforeAll, expect, test } from 'vitest';

import type { ChapterQuestions } from '../../library/index.ts';
import { type Service, startService } from '../service.ts';
import type { ClassRecord } from './classRecord.ts';

let service: Service;

beforeAll(async () => {
  service = await startService();
});

afterAll(() => service.close());

function signIn(role: 'instructor' | 'student' = 'instructor') {
  const { id } = service.identity.accounts.findByRole(role)!.profile;
  return { authorization: `Bearer ${service.identity.sessions.open(id).access_token}` };
}

async function ask<Answer>(path: string, role?: 'instructor' | 'student', sent?: object) {
  const headers = signIn(role);
  const answer = await fetch(`${service.origin}/instructor/api${path}`, {
    headers,
    ...(sent && { method: 'PUT', body: JSON.stringify(sent) }),
  });
  return { status: answer.status, body: (await answer.json()) as Answer };
}

test.each(['1101-book', '1201-book'])(
  'a class of %s answers questions of its assignments',
  async (bookId) => {
    const { body } = await ask<ClassRecord>(`/classes/phys-110/${bookId}`);
    const { body: chapters } = await ask<ChapterQuestions[]>(`/books/${bookId}/questions`);
    expect(body.students).toHaveLength(27);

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
  { name: 'another course with the book', path: 'sci-101/1101-book', student: 'Zoe Anderson' },
  { name: 'another book of the course', path: 'phys-110/1104-book', student: 'Yusuf Demir' },
])('$name has a class of its own', async ({ path, student }) => {
  const { body } = await ask<ClassRecord>(`/classes/${path}`);
  expect(body).toMatchObject({ assignments: [], attempts: [] });
  expect(body.students.at(-1)?.name).toBe(student);
});

test('sends a class again only when it has changed', async () => {
  const room = '/classes/phys-110/1101-book';
  const address = `${service.origin}/instructor/api${room}`;
  const headers = new Headers(signIn());
  headers.set('if-none-match', (await fetch(address, { headers })).headers.get('etag')!);
  expect((await fetch(address, { headers })).status).toBe(304);
  await ask(`${room}/reports/q1`, 'instructor', { reasons: ['other'], comment: 'Odd' });
  expect((await fetch(address, { headers })).status).toBe(200);
});

test('tells students of themselves alone, and takes their answers once', async () => {
  const room = '/classes/phys-110/1101-book';
  const own = (await ask<ClassRecord>(room, 'student')).body;
  const id = own.students[0]!.id;
  expect(own.students).toHaveLength(1);
  expect(new Set(own.attempts.map(({ studentId }) => studentId))).toEqual(new Set([id]));

  const [question] = (await ask<ChapterQuestions[]>('/books/1101-book/questions', 'student')).body[0]!
    .questions;
  const wrong = question!.options.find((option) => option.correct_choice === 'No')!;
  const answer = { assignmentId: null, questionId: question!.questionId, optionId: wrong.id };
  const send = (changes: object) => ask(`${room}/attempts/a1`, 'student', { ...answer, ...changes });
  // Who answers, and whether it is right, is not for the sender to say.
  await send({ studentId: 'somebody', isCorrect: true });
  const { body } = await send({ confidence: 'okay', optionId: question!.options.at(-1)!.id });
  expect(body).toMatchObject({ ...answer, id: 'a1', studentId: id, isCorrect: false, confidence: 'okay' });
  const { attempts } = (await ask<ClassRecord>(room)).body;
  expect(attempts.filter((attempt) => attempt.id === 'a1')).toEqual([body]);

  const refused = [
    { assignmentId: 'none' },
    { optionId: 'none' },
    { confidence: {} },
    { helpOpened: 'ai' },
    { helpOpened: ['ai', 7] },
  ];
  for (const changes of refused) expect(await send(changes)).toMatchObject({ status: 400 });
  for (const report of [{ reasons: 'other' }, { reasons: [{}] }, { comment: 7 }, { reasons: [] }]) {
    expect(await ask(`${room}/reports/q1`, 'student', report)).toMatchObject({ status: 400 });
  }
  expect((await ask<ClassRecord>(room, 'student')).body).toMatchObject({ reports: [] });
});

test('tells nobody else', async () => {
  expect((await ask('/classes/phys-110/1101-book/attempts/a2', 'instructor', {})).status).toBe(403);
  expect((await ask('/classes/phys-110/1102-book')).status).toBe(404);
  expect((await fetch(`${service.origin}/instructor/api/books/1101-book/questions`)).status).toBe(401);
});
