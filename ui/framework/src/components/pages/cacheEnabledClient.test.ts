import { afterEach, expect, test, vi } from 'vitest';

import { CacheEnabledClient } from './cacheEnabledClient.ts';
import { prefetchOtherPages } from './prefetchOtherPages.ts';

afterEach(() => void vi.useRealTimers());

function createClient() {
  const get = vi.fn(async (address: string) => `page ${address}`);
  return { get, client: new CacheEnabledClient({ get }) };
}

test('serves a page for two hours from its storing, however often it is read', async () => {
  vi.useFakeTimers();
  const { get, client } = createClient();
  await client.get('/1');
  vi.advanceTimersByTime(7_100_000);
  expect(await client.get('/1')).toBe('page /1');
  expect(get).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(100_002);
  await client.get('/1');
  expect(get).toHaveBeenCalledTimes(2);
});

test('drops the page that was stored or read least recently', async () => {
  const { get, client } = createClient();
  for (let page = 1; page <= 10; page++) await client.get(`/${page}`);
  await client.get('/1');
  await client.get('/11');
  get.mockClear();
  await client.get('/1');
  await client.get('/2');
  expect(get.mock.calls).toEqual([['/2']]);
});

test.each([
  { contentType: 'TESSIK', requests: 1 },
  { contentType: 'epub', requests: 2 },
])('makes $requests request(s) for two simultaneous $contentType readers', async (row) => {
  const { get, client } = createClient();
  const pages = await Promise.all([client.get('/1', row.contentType), client.get('/1', row.contentType)]);
  expect(pages).toEqual(['page /1', 'page /1']);
  expect(get).toHaveBeenCalledTimes(row.requests);
});

test('hands a failure to every reader and lets the next one try again', async () => {
  const { get, client } = createClient();
  get.mockRejectedValueOnce(new Error('offline'));
  const [first, second] = [client.get('/1', 'tessik'), client.get('/1', 'tessik')];
  await expect(first).rejects.toThrow('offline');
  await expect(second).rejects.toThrow('offline');
  client.prefetch('/1', 'tessik');
  expect(get).toHaveBeenCalledTimes(1);
  expect(await client.get('/1', 'tessik')).toBe('page /1');

  get.mockRejectedValueOnce(new Error('offline'));
  await expect(client.get('/2')).rejects.toThrow('offline');
  expect(await client.get('/2')).toBe('page /2');
});

test.each([
  { shown: 5, fetched: ['u4', 'u6', 'h7'], options: {} },
  { shown: 0, fetched: ['u1', 'u2'], options: {} },
  { shown: 9, fetched: ['u8'], options: {} },
  { shown: 2, fetched: ['u1', 'u4'], options: {} },
  { shown: 5, fetched: ['h4', 'h6', 'h7'], options: { versionId: 'v1' } },
])('prefetches the neighbours of page $shown with $options', ({ shown, fetched, options }) => {
  const playlist = Array.from({ length: 10 }, (_, index) => ({
    type: index === 3 ? 'chapter' : 'page',
    uri: index === 7 ? undefined : `u${index}`,
    href: `h${index}`,
  }));
  const prefetch = vi.fn();
  prefetchOtherPages({ prefetch }, playlist, shown, { ...options, contentType: 'epub' });
  expect(prefetch.mock.calls).toEqual(fetched.map((address) => [address, 'epub']));
});
