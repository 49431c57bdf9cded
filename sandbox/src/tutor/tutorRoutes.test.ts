import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Service, startService } from '../service.ts';

const STUDENT = '5d1e7a0c4b9f4e21a1c0d3b2f4a60001';

let service: Service;

beforeAll(async () => {
  service = await startService();
});

afterAll(async () => {
  await service.close();
});

function ask(text: string, bookId = '1101') {
  return fetch(`${service.origin}/stream/api/answers`, {
    method: 'POST',
    headers: { authorization: `Bearer ${service.identity.sessions.open(STUDENT).access_token}` },
    body: JSON.stringify({ bookId, text }),
  });
}

async function read(answer: Response): Promise<{ streamStatus: string; text: string }[]> {
  const events = (await answer.text()).split('\n\n').filter(Boolean);
  return events.map((event) => JSON.parse(event.replace('data: ', '')) as never);
}

test('answers out of the book, piece by piece, with its places', async () => {
  const events = await read(await ask('What happens to the wavelength when I shake the rope faster?'));
  expect(events.length).toBeGreaterThan(5);
  expect(events.at(-1)).toMatchObject({ streamStatus: 'done' });
  const answer = events.map(({ text }) => text).join('');
  expect(answer).toContain('<strong>wavelength</strong>');
  expect(answer).toContain('href="OPS/text/glossary.xhtml#wavelength"');
  expect(answer).toContain('every point of the rope swings twice a second.');
  expect((await read(await ask('Medieval tax law')))[0]?.text).toContain('<p>This book says');
});

test('breaks off on request', async () => {
  service.faults.set([{ path: '/stream/api/answers', cutAfter: 600, times: 1 }]);
  await expect((await ask('frequency')).text()).rejects.toThrow(/./);
  expect((await ask('frequency')).status).toBe(200);
});
