import { type Service, startService } from '@velmora/sandbox';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { type PipelineBench, startPipelineBench } from '../../../../tests/support/pipelineBench.ts';
import { type Answer, isTutorOffered, streamAnswer } from './streamAnswer.ts';

const STUDENT = '5d1e7a0c4b9f4e21a1c0d3b2f4a60001';

let service: Service;
let bench: PipelineBench;

beforeAll(async () => {
  service = await startService();
  bench = await startPipelineBench('kestro', service.origin);
  const { access_token: currentToken } = service.identity.sessions.open(STUDENT);
  bench.storage.set('orielSession', JSON.stringify({ currentToken }));
});
afterAll(async () => {
  await bench.close();
  await service.close();
});

async function follow(signal = new AbortController().signal) {
  const answers: Answer[] = [];
  const read = async () => {
    for await (const answer of streamAnswer('1101', 'What is the pitch of a note?', signal))
      answers.push(answer);
  };
  const failure = await read().catch((error: unknown) => error);
  return { last: answers.at(-1), count: answers.length, failure };
}

test('gives an answer as it grows', async () => {
  expect([await isTutorOffered('1101'), await isTutorOffered('no such book')]).toEqual([true, false]);
  const { last, count, failure } = await follow();
  expect(failure).toBeUndefined();
  expect(count).toBeGreaterThan(5);
  expect(last?.streamStatus).toBe('done');
  expect(last?.text).toMatch(/^<p><strong>pitch<\/strong>: .*<\/ul>$/);
});

test.each([
  { name: 'breaks off', fault: { cutAfter: 400 }, hasBegun: true },
  { name: 'is refused', fault: { status: 500 }, hasBegun: false },
  { name: 'is no stream of events', fault: { body: '<html>' }, hasBegun: false },
])('fails when the answer $name', async ({ fault, hasBegun }) => {
  service.faults.set([{ path: '/stream/api/answers', times: 1, ...fault }]);
  const { last, failure } = await follow();
  expect(failure).toBeInstanceOf(Error);
  expect(last !== undefined).toBe(hasBegun);
});
