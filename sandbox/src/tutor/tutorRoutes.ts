import { randomUUID } from 'node:crypto';
import { Readable } from 'node:stream';
import { setTimeout as pause } from 'node:timers/promises';

import { openLibrary, readBookPages } from '../../library/index.ts';
import type { Route } from '../http.ts';
import type { Identity } from '../identity/identity.ts';
import { findAnswer } from './findAnswer.ts';

/** Milliseconds between two pieces of an answer. */
const PACE = 40;

interface Question {
  bookId: string;
  /** What the reader has marked or asked. */
  text: string;
}

/** The tutor: whether it knows a book, and its answers, which come piece by piece. */
export function tutorRoutes(identity: Identity): Route[] {
  const readPages = async (bookId: string) => readBookPages(await openLibrary(), bookId);
  return [
    {
      method: 'GET',
      path: '/stream/api/tutor/:bookId',
      answer: identity.answer(async (_account, { params }) => ({
        body: { isOffered: (await readPages(params.bookId ?? '')).length > 0 },
      })),
    },
    {
      method: 'POST',
      path: '/stream/api/answers',
      answer: identity.answer(async (_account, request) => {
        const { bookId, text } = await request.json<Question>();
        const answer = findAnswer(text, await readPages(bookId));
        return {
          headers: { 'content-type': 'text/event-stream; charset=utf-8', 'cache-control': 'no-store' },
          body: Readable.from(stream(answer)),
        };
      }),
    },
  ];
}

/** One event for every few words, cut also within tags as any stream may be, and a last one that says "done". */
async function* stream(answer: string): AsyncGenerator<string> {
  const requestId = randomUUID();
  for (const text of answer.match(/.{1,24}/gs) ?? []) {
    yield toEvent({ requestId, streamStatus: 'streaming', text });
    await pause(PACE);
  }
  yield toEvent({ requestId, streamStatus: 'done', text: '' });
}

function toEvent(content: object): string {
  return `data: ${JSON.stringify(content)}\n\n`;
}
