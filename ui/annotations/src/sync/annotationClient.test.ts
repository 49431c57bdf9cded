/*
 * Runs the annotation client against a fake axios adapter, so addresses, bodies and errors are
 * made by axios itself while nothing goes over the network. `createClient` records each request
 * and answers it from a function, often by shifting the next prepared page. The tests cover
 * paging, the sorting out of malformed notes, the time from which the next reading starts, sending
 * changes, and what a failure reveals.
 */
import axios, { AxiosError, type InternalAxiosRequestConfig } from 'axios';
import { expect, test, vi } from 'vitest';

import { AnnotationClient, type NoteFilter } from './annotationClient.ts';
import type { NoteRecord } from './annotationRecord.ts';
import type { NoteList } from './pagedNotes.ts';

/**
 * Sent as a header with each request, so that the last test can look for it in failures and logs.
 */
const TOKEN = 'secret-token';

/** A client whose requests are answered by a function; a status from 400 on fails the request. */
function createClient(
  answer: (config: InternalAxiosRequestConfig) => unknown,
  status = 200,
  elapsed = () => 0,
) {
  const requests: { method?: string; url: string; timeout?: number; body?: unknown }[] = [];
  // Axios calls this in place of the network, with the settings already merged and the body
  // already turned to JSON, hence the parsing.
  const adapter = async (config: InternalAxiosRequestConfig) => {
    const { method, timeout, data } = config;
    requests.push({
      method,
      url: axios.getUri(config),
      timeout,
      ...(data && { body: JSON.parse(data as string) }),
    });
    // The answer function is called once per request; tests that shift pages from an array depend
    // on that.
    const response = { data: answer(config), status, statusText: '', headers: {}, config };
    // An adapter of one's own has to reject by itself, since the check of the status is part of
    // axios's built-in adapters.
    if (status >= 400) throw new AxiosError('Refused', undefined, config, {}, response);
    return response;
  };
  const api = () => axios.create({ adapter, headers: { 'x-authorization': TOKEN } });
  return { client: new AnnotationClient(api, () => elapsed), requests };
}

/**
 * Notes `from` up to but without `to`. Id and date rise together: n0 is of 1 January 2026, n249 of
 * day 250, 7 September.
 */
function page(from: number, to: number, isLast: boolean) {
  const response = Array.from({ length: to - from }, (_, index) => ({
    noteId: `n${from + index}`,
    serverUpdatedTime: new Date(Date.UTC(2026, 0, 1 + from + index)).toISOString(),
  }));
  return { total: 250, response, isLast };
}

/**
 * Turns the callback into a pair of error and list. The starting value would show that the
 * callback was never called.
 */
async function get(client: AnnotationClient, filter: NoteFilter): Promise<[unknown, NoteList | null]> {
  let answer: [unknown, NoteList | null] = [undefined, null];
  await client.get(filter, (error, list) => (answer = [error, list]));
  return answer;
}

test('gathers the pages of a type, the newest note first', async () => {
  // Three pages mean three requests with offsets 0, 100 and 200; the third ends the loop by
  // `isLast`.
  const pages = [page(0, 100, false), page(100, 200, false), page(200, 250, true)];
  const { client, requests } = createClient(() => pages.shift());
  const [error, result] = await get(client, { annotationType: 'Highlight', lastSyncTime: 5 });
  expect(error).toBeNull();
  expect(result?.list.map(({ noteId }) => noteId)).toEqual(
    Array.from({ length: 250 }, (_, i) => `n${249 - i}`),
  );
  expect(result?.lastUpdatedTime).toBe('2026-09-07T00:00:00.000Z');
  expect(requests.map(({ url }) => url)).toEqual([
    'annotations?limit=100&offset=0&annotationType=Highlight&lastSyncTime=5',
    'annotations?limit=100&offset=100&annotationType=Highlight&lastSyncTime=5',
    'annotations?limit=100&offset=200&annotationType=Highlight&lastSyncTime=5',
  ]);
  expect(requests[0]?.timeout).toBe(15_000);
});

// Drawings come ten at a time. The second case shows one type split into three parameters:
// highlight, shared and the course.
test.each([
  { type: 'Drawing', url: 'annotations?limit=10&offset=0&annotationType=Drawing' },
  {
    type: 'SharedNote_8842',
    url: 'annotations?limit=100&offset=0&annotationType=Highlight&shared=true&courseId=8842',
  },
])('asks for the type $type', async ({ type, url }) => {
  const { client, requests } = createClient(() => page(0, 1, true));
  await get(client, { annotationType: type });
  expect(requests.map((request) => request.url)).toEqual([url]);
});

/**
 * A page that announces more to come.
 */
const days = (from: number, to: number) => page(from, to, false);

// Both cases keep the notes of the first page. Only the second has an error, which is the odd
// answer itself.
test.each([
  { name: 'a page without notes ends the list', pages: [days(0, 2), { response: [] }], error: null },
  { name: 'an answer of another kind is a failure', pages: [days(0, 2), '<html>'], error: '<html>' },
])('$name', async ({ pages, error }) => {
  const { client } = createClient(() => pages.shift());
  expect(await get(client, {})).toMatchObject([error, { list: [{ noteId: 'n1' }, { noteId: 'n0' }] }]);
});

/**
 * Each entry has one part of the wrong kind, and each is expected to cost the note its content but
 * not its place in the list.
 */
const ODD_CONTENTS = [
  { type: 'media', content: { caption: [null] } },
  { type: 'media', content: { label: {} } },
  { type: 'mathml', content: { text: 7 } },
  { type: 'paragraph', content: { contentList: [{ type: 'text', text: {} }] } },
];

test('odd notes keep no other from coming, and bring nothing that a list can’t show', async () => {
  // Only the id and the note text are usable here, so only they are expected back.
  const odd = { noteId: 'n5', color: null, tags: {}, data: 7, highlight: { noteText: 'Tides' } };
  // The unknown colour is expected to become Green, while page number, place and the malformed
  // highlight parts vanish.
  const emptied = {
    noteId: 'n6',
    color: 'Teal',
    pageNo: {},
    data: { title: 'Tides', place: {} },
    highlight: { content: {}, ranges: [null], rects: [] },
  };
  // Well formed throughout, this note must come back unchanged, which shows that the checks don't
  // remove too much.
  const whole = {
    noteId: 'n7',
    pageNo: 12,
    data: { place: { path: [0, 3], part: 0.5 } },
    highlight: {
      content: [
        { type: 'paragraph', content: { contentList: [{ type: 'text', text: 'Tides' }] } },
        { type: 'text', content: { text: 'rise' } },
        {
          type: 'media',
          content: { src: 'a.png', label: 'Fig. 1', caption: [{ type: 'text', text: 'Low' }] },
        },
      ],
      ranges: [{ start: '/p[1]', end: '/p[2]', startOffset: 0, endOffset: 5 }],
      rects: [{ left: 1, top: 9, right: 5, bottom: 2 }],
    },
  };
  // The first three have no usable id and are dropped. `whole` goes in as a clone, so a change
  // made to it in place couldn't also alter the expected value.
  const response = [
    null,
    'note',
    { noteId: 7 },
    odd,
    ...ODD_CONTENTS.map((entry, index) => ({ noteId: `odd${index}`, highlight: { content: [entry] } })),
    emptied,
    structuredClone(whole),
    ...page(0, 1, true).response,
  ];
  const { client } = createClient(() => ({ total: response.length, response, isLast: true }));
  const [error, result] = await get(client, {});
  expect(error).toBeNull();
  // The dated note leads, and those without a date follow in the order they arrived.
  expect(result?.list).toEqual([
    expect.objectContaining({ noteId: 'n0' }),
    { noteId: 'n5', highlight: { noteText: 'Tides' } },
    ...ODD_CONTENTS.map((_entry, index) => ({ noteId: `odd${index}`, highlight: {} })),
    { noteId: 'n6', color: 'Green', data: { title: 'Tides' }, highlight: {} },
    whole,
  ]);
});

// The expected dates follow from a clock that gains three days per answer. In the third case the
// newest note is of 9 April, and two answers took six days, which leaves 3 April. In the second
// the same sum gives 3 January, earlier than the first page's newest, so 4 January stands.
test.each([
  { name: 'all of a single page', pages: [page(0, 9, true)], syncTime: '2026-01-09' },
  {
    name: 'no more than the first of several',
    pages: [days(0, 4), page(4, 9, true)],
    syncTime: '2026-01-04',
  },
  {
    name: 'more once it is older than the reading',
    pages: [days(0, 4), page(4, 99, true)],
    syncTime: '2026-04-03',
  },
  {
    name: 'nothing of a list that grew shorter meanwhile',
    pages: [days(0, 2), { ...page(2, 4, true), total: 249 }],
    syncTime: undefined,
  },
  {
    name: 'nothing when a note changed its place',
    pages: [
      days(0, 2),
      { ...page(2, 4, true), response: [{ noteId: 'n1', serverUpdatedTime: '2026-02-01' }] },
    ],
    syncTime: undefined,
  },
])('the next reading leaves out $name', async ({ pages, syncTime }) => {
  const THREE_DAYS = 3 * 86_400_000;
  let now = 0;
  const { client } = createClient(
    () => {
      // The clock moves while the answer is being made, as if the service had been slow.
      now += THREE_DAYS;
      return pages.shift();
    },
    200,
    () => now,
  );
  expect((await client.read({})).syncTime?.toString().slice(0, 10)).toBe(syncTime);
});

test.each([
  {
    name: 'a note made here',
    note: { noteId: 'local3', bookId: 'b 1' },
    request: { method: 'post', url: 'annotations?bookId=b%201', body: { notes: [{ bookId: 'b 1' }] } },
    result: { noteId: 's1', bookId: 'b 1' },
  },
  {
    name: 'a note of the service',
    note: { noteId: 's1', bookId: 'b' },
    request: { method: 'put', url: 'annotations?bookId=b', body: { notes: [{ noteId: 's1', bookId: 'b' }] } },
    result: null,
  },
])('sends $name', async ({ note, request, result }) => {
  // The same reply serves both cases: a creation takes `s1` from it, an update ignores it.
  const { client, requests } = createClient(() => ({ status: 'SUCCESS', successResults: [{ id: 's1' }] }));
  // `update` changes the note that it is given, so each call gets a copy and the row stays intact
  // for the next.
  expect(await client.update({ ...note })).toEqual(result);
  expect(requests).toMatchObject([request]);

  const answer = (reply: object) => createClient(() => reply).client.update({ ...note });
  // The status is in small letters here, as its case must not matter.
  expect(await answer({ status: 'failure' })).toBe('failed');
  // An update is known by the note's own id.
  expect(await answer({ status: 'SUCCESS', successResults: [] })).toBe(result && 'failed');
});

test('a failure tells the status, and neither it nor the log holds the token', async () => {
  // Keeps the log out of the test output and records what was written.
  const log = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const { client } = createClient(() => ({ message: 'Expired' }), 401);
  const failure = await client.update({ noteId: 's1' } satisfies NoteRecord);
  expect(failure).toMatchObject({ response: { status: 401, data: { message: 'Expired' } } });
  expect(log.mock.calls.flat().join(' ')).toContain('###syncAnnotation annotation error');
  // An error becomes `{}` in JSON, because its message and stack aren't enumerable; listing its
  // own property names brings them into the text.
  const reach = (value: unknown) => JSON.stringify(value, Object.getOwnPropertyNames(Object(value)));
  expect([failure, ...log.mock.calls.flat()].map(reach).join(' ')).not.toContain(TOKEN);
});
