import { appendFile, mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { afterEach, beforeEach, expect, test } from 'vitest';

import { type Service, startService } from '../service.ts';
import type { Note } from './noteBook.ts';

const MIRA = '5d1e7a0c4b9f4e21a1c0d3b2f4a60001';
const NOAH = '5d1e7a0c4b9f4e21a1c0d3b2f4a60002';

let dataFolder: string;
let service: Service;

beforeEach(async () => {
  dataFolder = await mkdtemp(join(tmpdir(), 'notes-'));
  // Only a new service writes the sample notes.
  await writeFile(join(dataFolder, 'notes.jsonl'), '');
  service = await startService({ dataFolder, port: 0 });
});

afterEach(async () => {
  await service.close();
  await rm(dataFolder, { recursive: true });
});

async function ask(
  userId: string,
  method: string,
  query = '',
  notes?: object[],
  headers = {},
  content: object | undefined = notes && { notes },
) {
  const token = service.identity.sessions.open(userId).access_token;
  const response = await fetch(`${service.origin}/ombrin/api/v4/annotations${query}`, {
    method,
    headers: {
      apikey: 'k',
      'x-tenantkey': 't',
      'x-tenantid': 'i',
      'x-authorization': token,
      userid: userId,
      ...headers,
    },
    body: content && JSON.stringify(content),
  });
  return { status: response.status, body: (await response.json()) as Record<string, unknown> };
}

async function list(userId: string, query: string): Promise<Note[]> {
  return (await ask(userId, 'GET', query)).body.response as Note[];
}

test('keeps the notes of each user apart, and those of a run for the next', async () => {
  const created = await ask(MIRA, 'POST', '?bookId=b', [{ annotationType: 'Highlight', color: 'Pink' }]);
  const [{ id }] = created.body.successResults as [{ id: string }];
  expect(await ask(NOAH, 'PUT', '?bookId=b', [{ noteId: id, color: 'Blue' }])).toMatchObject({
    body: { status: 'FAILURE' },
  });
  expect(await list(NOAH, '')).toEqual([]);

  const restart = async () => {
    await service.close();
    service = await startService({ dataFolder, port: 0 });
  };
  // An ended service may leave a part of a line.
  await appendFile(join(dataFolder, 'notes.jsonl'), '\n{"noteId":"n2","us');
  await restart();
  await ask(MIRA, 'POST', '?bookId=b', [{ annotationType: 'Highlight', color: 'Blue' }]);
  await restart();
  expect(await list(MIRA, '?annotationType=Highlight')).toMatchObject([
    { noteId: id, color: 'Pink', userId: MIRA },
    { noteId: 'n2', color: 'Blue', userId: MIRA },
  ]);
});

test('tells a device what changed since its last question, deletions included', async () => {
  await ask(MIRA, 'POST', '?bookId=b', [{ bookId: 'b' }, { bookId: 'b' }, { bookId: 'b' }]);
  const notes = await list(MIRA, '?limit=2&offset=0');
  expect(notes).toHaveLength(2);
  const since = encodeURIComponent(notes[1]!.serverUpdatedTime);
  expect(await list(MIRA, `?lastSyncTime=${since}`)).toEqual([]);

  await ask(MIRA, 'DELETE', `?noteId=${notes[0]!.noteId}`);
  expect(await list(MIRA, `?lastSyncTime=${since}`)).toMatchObject([
    { noteId: notes[0]!.noteId, status: 'Deleted' },
  ]);
  expect(await list(MIRA, '?bookId=b')).toHaveLength(2);
});

test('shows a course the notes that are shared with it', async () => {
  const shared = { annotationType: 'Highlight', courseId: '11', shared: true };
  await ask(MIRA, 'POST', '', [shared, { ...shared, shared: false }, { ...shared, courseId: '12' }]);
  expect(await list(NOAH, '?annotationType=Highlight&shared=true&courseId=11')).toHaveLength(1);
});

test('takes a note back from a course that no longer shares it', async () => {
  const note = { annotationType: 'Highlight', courseId: '11', shared: true, color: 'Blue' };
  await ask(NOAH, 'POST', '', [note]);
  const query = '?annotationType=Highlight&shared=true&courseId=';
  const [{ noteId, serverUpdatedTime }] = (await list(MIRA, `${query}11`)) as [Note];
  await ask(NOAH, 'PUT', '', [{ ...note, noteId, courseId: '12' }]);

  expect(await list(MIRA, `${query}12`)).toMatchObject([{ noteId, color: 'Blue' }]);
  const changes = await list(MIRA, `${query}11&lastSyncTime=${encodeURIComponent(serverUpdatedTime)}`);
  expect(changes).toMatchObject([{ noteId, status: 'Deleted' }]);
  expect(changes[0]).not.toHaveProperty('color');
  await ask(NOAH, 'PUT', '', [{ ...note, noteId }]);
  expect(await list(MIRA, `${query}11`)).toMatchObject([{ noteId, shared: true }]);
});

test('exports the notes of a filter as a page that opens without keys', async () => {
  const content = [{ type: 'text', content: { text: 'x < y' } }];
  const note = { bookId: 'b', pageId: 'p1', color: 'Pink', highlight: { noteText: 'Why?', content } };
  const place = { bookId: 'b', pageId: 'p1', color: 'Pink' };
  const bookmark = { annotationType: 'Bookmark', data: { title: 'Two kinds' } };
  await ask(MIRA, 'POST', '', [
    note,
    { ...note, color: 'Blue' },
    { ...note, bookId: 'c' },
    { ...place, ...bookmark, highlight: { noteText: '', selectedText: 'On the rope…' } },
    { ...place, flashcard: { term: 'Crest', definition: 'The top' }, highlight: { selectedText: 'crest' } },
  ]);
  const request = { bookId: 'b', color: 'Pink', title: 'My notes', pages: { p1: 'Waves' } };
  const { body } = await ask(MIRA, 'POST', '/export', undefined, {}, request);
  expect(body).toMatchObject({ status: 'SUCCESS', total: 3 });
  const { downloadLink } = (await ask(MIRA, 'GET', `/export/${String(body.exportId)}`)).body;
  const page = await (await fetch(String(downloadLink))).text();
  expect(page).toContain('<h2>Waves</h2>');
  expect(page).toContain('<blockquote>x &lt; y</blockquote><p>Why?</p>');
  expect(page).toContain('<h3>Two kinds</h3><blockquote>On the rope…</blockquote>');
  expect(page).toContain('<h3>Crest</h3><blockquote>The top</blockquote>');
  expect((await ask(MIRA, 'GET', '/export/unknown')).body).toMatchObject({ status: 'FAILURE' });
});

test("a new service has the instructor's notes, and shows students those of a course", async () => {
  await service.close();
  await rm(join(dataFolder, 'notes.jsonl'));
  service = await startService({ dataFolder, port: 0 });
  const shared = await list(MIRA, '?annotationType=Highlight&shared=true&courseId=phys-110&bookId=1101');
  expect(shared.map(({ pageId }) => pageId)).toEqual(['ch1-what.xhtml', 'ch1-speed.xhtml', 'ch2-lab.xhtml']);
  expect(await list(MIRA, '')).toEqual([]);
  expect((await list(NOAH, '?bookId=1101')).length).toBeGreaterThan(shared.length);
});

test.each([
  { name: 'without a session', headers: { 'x-authorization': 'made-up' }, status: 401 },
  { name: 'without a key', headers: { apikey: '' }, status: 403 },
  { name: 'for another user', headers: { userid: 'someone' }, status: 403 },
])('refuses a request $name', async ({ headers, status }) => {
  expect((await ask(MIRA, 'GET', '', undefined, headers)).status).toBe(status);
});

test('counts and tags for the filters of the notes panel', async () => {
  const tags = [{ tagId: 'exam', tagName: 'exam' }];
  await ask(MIRA, 'POST', '', [
    { color: 'Pink', pageId: 'p1', tags },
    { color: 'Pink', pageId: 'p2', tags },
  ]);
  expect((await ask(MIRA, 'GET', '/aggregate')).body).toEqual({
    total: 2,
    colors: [{ value: 'Pink', count: 2 }],
    chapters: [
      { value: 'p1', count: 1 },
      { value: 'p2', count: 1 },
    ],
  });
  expect(await list(MIRA, '/tags')).toEqual(tags);
});
