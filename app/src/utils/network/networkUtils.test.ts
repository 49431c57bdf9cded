/*
 * Tests the online check against a real local service whose health page can be made to fail. Each
 * test gets a fresh service, so the checked address is set anew every time.
 */
import { env } from '@velmora/framework/environment';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { startService, type Service } from '../../../../sandbox/src/index.ts';
import { NetworkUtils } from './networkUtils.ts';

let service: Service;

beforeEach(async () => {
  service = await startService();
  Object.assign(env, { ONLINE_CHECK_URL: `${service.origin}/health/index.html` });
  // isOnline looks at this flag first and would answer false without a request if it weren't set.
  vi.stubGlobal('navigator', { onLine: true });
});
afterEach(async () => {
  vi.unstubAllGlobals();
  await service.close();
});

test('is online when the health page answers, whatever it answers', async () => {
  expect(await NetworkUtils.isOnline()).toBe(true);
  service.faults.set([{ path: '/health', status: 500 }]);
  expect(await NetworkUtils.isOnline()).toBe(true);
  // A cut connection makes fetch reject, which isOnline turns into false, whereas status 500 is
  // still an answer.
  service.faults.set([{ path: '/health', cutAfter: 0 }]);
  expect(await NetworkUtils.isOnline()).toBe(false);
});

test('asks nobody when the machine has no connection', async () => {
  vi.stubGlobal('navigator', { onLine: false });
  vi.stubGlobal('fetch', vi.fn());
  expect(await NetworkUtils.isOnline()).toBe(false);
  expect(fetch).not.toHaveBeenCalled();
});

test('gives up on a page that does not answer in time', async () => {
  service.faults.set([{ path: '/health', silent: true }]);
  // Calls ping directly because isOnline would swallow the error, and with 50 ms instead of the
  // default 5000.
  await expect(NetworkUtils.ping(env.ONLINE_CHECK_URL, 50)).rejects.toThrow('Ping timeout');
});
