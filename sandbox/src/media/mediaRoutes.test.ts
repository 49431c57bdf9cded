import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Service, startService } from '../service.ts';

const PAGE = 'http://velmora.localhost';

let service: Service;

beforeAll(async () => {
  service = await startService();
});

afterAll(async () => {
  await service.close();
});

const ask = (path: string) => fetch(service.origin + path, { headers: { origin: PAGE } });

test.each([
  { name: 'the media server', path: '/assets/_pmd.true/standing-wave?player=qor' },
  {
    name: 'the package service',
    path: '/API/PackageExtractor/v1.0/ExtractVideo?format=json&Package=standing-wave',
  },
])('$name describes a medium whose files play in pages of other origins', async ({ path }) => {
  const medium = (await (await ask(path)).json()) as { src: string; transcript: { src: string }[] };
  const film = await fetch(medium.src, { headers: { origin: PAGE, range: 'bytes=0-9' } });
  expect(film.status).toBe(206);
  expect(film.headers.get('access-control-allow-origin')).toBe(PAGE);
  expect(film.headers.get('access-control-allow-credentials')).toBe('true');
  expect(await (await fetch(medium.transcript[0]!.src)).text()).toMatch(/^WEBVTT/);
});

test('fails on request: with a status, without JSON, and with nothing', async () => {
  const path = '/assets/_pmd.true/four-things-to-hear';
  expect((await ask('/assets/_pmd.true/unknown')).status).toBe(404);
  const answers = [{ status: 500 }, { body: '<html>' }, { body: 'null' }];
  service.faults.set(answers.map((fault) => ({ path, ...fault, times: 1 })));
  expect((await ask(path)).status).toBe(500);
  await expect((await ask(path)).json()).rejects.toThrow(SyntaxError);
  expect(await (await ask(path)).json()).toBeNull();
  expect(await (await ask(path)).json()).toMatchObject({ title: 'Four things to hear' });
});
