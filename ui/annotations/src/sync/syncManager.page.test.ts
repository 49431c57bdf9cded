/*
 * Tests the page's sync functions with the browser's own locks and storage, while no service can
 * be reached. Before each test a user is signed in through `localStorage` and the service address
 * leads nowhere, so notes stay unsent. The functions keep their timers and runs beyond a single
 * call, so each test must let its runs end before the user and the database are removed.
 */
import { destroyDocumentDatabase, getDocumentDatabase } from '@velmora/framework/documents';
import { env } from '@velmora/framework/environment';
import { Bookshelves } from '@velmora/framework/home';
import { getStore, storeRegistry } from '@velmora/framework/stores';
import type { AxiosAdapter } from 'axios';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { loadSampleEnvironment } from '../../../../tests/support/sampleEnvironment.ts';
import { disableFilters, enableFilters } from './noteFilters.ts';
import { ombrinApi } from './ombrinApi.ts';
import { getUserNotes, syncAnnotations, syncInTime } from './syncManager.ts';

const STATUS = 'lastSyncStatusByMangr2';

beforeEach(async () => {
  await loadSampleEnvironment();
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  vi.spyOn(console, 'info').mockImplementation(() => undefined);
  localStorage.setItem('tarvikUsers', JSON.stringify({ id: 'mira' }));
  localStorage.setItem('orielSession', JSON.stringify({ currentToken: 'token' }));
  // Nothing answers there: the runs end with everything still to be sent.
  Object.assign(env, {
    OMBRIN_API_BASE_URL: 'http://127.0.0.1:9',
    OMBRIN_API_KEY: 'key',
    TENANT_KEY: 't',
    TENANT_ID: 'i',
  });
});

afterEach(async () => {
  // What a refused run was asked for is still done, after the others.
  await navigator.locks.request('annotation sync mira', () => undefined);
  localStorage.clear();
  await destroyDocumentDatabase();
});

/**
 * Resolves with the error instead of rejecting: null for a run that ended, even if the service
 * never answered.
 */
const sync = (force?: boolean) =>
  new Promise((resolve) => syncAnnotations('mira', (error) => resolve(error), force));

test('of two runs at once one is refused, and a forced one comes after the first', async () => {
  // All three start before any has ended. The first gets the lock, the second is turned away, and
  // the forced one waits for its turn.
  expect(await Promise.all([sync(), sync(), sync(true)])).toEqual([null, 'sync processing', null]);
  expect(await getDocumentDatabase().get(STATUS)).toMatchObject({ status: 'completed' });
});

test('a service that fails has not answered in time', async () => {
  // The run itself ends without an error, so the false must come from `isUpToDate`, or from the
  // timer if the refusal takes too long.
  expect(await syncInTime()).toBe(false);
});

test('what a killed run has left does not block the next', async () => {
  // Looks like a run still under way, but nobody holds its lock, and that alone must decide.
  await getDocumentDatabase().put({ _id: STATUS, status: 'processing' } as { _id: string });
  expect(await sync()).toBeNull();
});

test('tries again, less and less often, as long as a note is unsent', async () => {
  // The real timer, kept for delays under ten seconds, which the test's own polling also needs.
  // Longer ones are only collected and run by hand.
  const soon = setTimeout;
  const waiting: { delay: number; run: () => void }[] = [];
  vi.spyOn(globalThis, 'setTimeout').mockImplementation(((run: () => void, delay = 0) =>
    delay < 10_000 ? soon(run, delay) : waiting.push({ delay, run })) as typeof setTimeout);
  await getUserNotes().add({ annotationType: 'Highlight', highlight: { noteText: 'Why?' } });
  // Adding the note sets the first timer to 10 seconds. Each failed run doubles the delay, giving
  // 20 and then 40.
  for (const delay of [10_000, 20_000, 40_000]) {
    await expect.poll(() => waiting[0]?.delay).toBe(delay);
    waiting.shift()!.run();
  }
  // Waits until the third run has ended and set its own timer, so that it does not reach into the
  // cleanup.
  await expect.poll(() => waiting).toHaveLength(1);
});

test('requests carry the keys of the product and the session of the moment', async () => {
  // Stands in for the transport: it records the finished request, and nothing is sent.
  const adapter = vi.fn<AxiosAdapter>().mockRejectedValue(new Error('asked'));
  await expect(ombrinApi().get('/annotations', { adapter })).rejects.toThrow('asked');
  expect(adapter.mock.calls[0]?.[0].headers).toMatchObject({
    apikey: 'key',
    'X-TenantKey': 't',
    'X-TenantId': 'i',
    'x-authorization': 'token',
    userid: 'mira',
  });
});

test('filters that were switched off come back when the machine is online again', () => {
  document.body.innerHTML = `<div id="note-filter-container"><button id="note-filter-colors">Colours</button></div>`;
  const colors = document.querySelector('button');
  disableFilters();
  expect(colors?.disabled).toBe(true);
  window.dispatchEvent(new Event('online'));
  expect(colors?.disabled).toBe(false);
  // Switching on directly must work too, without the network event.
  disableFilters();
  enableFilters();
  expect(colors?.disabled).toBe(false);
});

test("a course's notes are asked for as soon as the shelf is known", async () => {
  await loadSampleEnvironment('http://127.0.0.1:9');
  storeRegistry.register({ name: 'bookshelves', spec: Bookshelves, initialState: {} });
  const request = vi.spyOn(XMLHttpRequest.prototype, 'open');
  const asked = () => request.mock.calls.map(([, address]) => String(address)).join(' ');
  // The shelf is still empty, so the courses are unknown and none is asked for. This run also
  // starts the watch on the shelf.
  expect(await sync()).toBeNull();
  expect(asked()).not.toContain('courseId');
  getStore('bookshelves')?.setBooks([{ id: 'b', course_id: 'phys-110' }]);
  // The run that the new books set off gives the test no promise to await, hence the polling.
  await expect.poll(asked).toContain('annotationType=Highlight&shared=true&courseId=phys-110');
  // That run must not reach into the next test.
  await sync(true);
});
