import { expect, test } from 'vitest';

import { CookieStore } from './cookieStore.ts';
import type { DevtoolsPipe, Params } from './devtoolsPipe.ts';
import { PageSession } from './pageSession.ts';

const COOKIES = [
  { name: 'key', value: 'domain', domain: '.velmora.test', path: '/', secure: true },
  { name: 'key', value: 'host', domain: 'cdn.velmora.test', path: '/books', secure: false },
  { name: 'other', value: 'o', domain: 'cdn.velmora.test', path: '/', secure: false },
];

const storeOf = (cookies: typeof COOKIES) => {
  const removed: Params[] = [];
  const send = (method: string, params: Params) => {
    if (method === 'Network.deleteCookies') removed.push(params);
    return Promise.resolve({ cookies });
  };
  const pipe = { send } as unknown as DevtoolsPipe;
  return { store: new CookieStore(pipe, () => new PageSession(pipe, 'page')), removed };
};

test.each([
  { address: 'https://cdn.velmora.test/books/1', header: 'key=domain; key=host; other=o' },
  { address: 'http://cdn.velmora.test/books', header: 'key=host; other=o' },
  { address: 'https://cdn.velmora.test/bookshelf', header: 'key=domain; other=o' },
  { address: 'https://velmora.test/', header: 'key=domain' },
  { address: 'https://evilvelmora.test/', header: '' },
])('sends to $address the cookies that are meant for it', async ({ address, header }) => {
  expect(await storeOf(COOKIES).store.headerFor(address)).toBe(header);
});

test('removes a cookie that is meant for the whole domain, too', async () => {
  const { store, removed } = storeOf(COOKIES);
  await store.remove('https://cdn.velmora.test/books/1', 'key');
  expect(removed).toEqual([
    { name: 'key', domain: '.velmora.test', path: '/' },
    { name: 'key', domain: 'cdn.velmora.test', path: '/books' },
  ]);
});
