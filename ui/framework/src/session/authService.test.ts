import axios, { type AxiosInstance, AxiosError, type InternalAxiosRequestConfig } from 'axios';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { eventBus } from '../platform/bus/eventBus.ts';
import { StoreRegistry } from '../platform/stores/storeRegistry.ts';
import { AuthService } from './authService.ts';
import { SIGNED_OUT_USER, User } from './user/user.ts';

const ADDRESS = 'https://reader.example/book/7?chapter=2#p3';
const strategy = {
  init: vi.fn((callback: () => void) => callback()),
  login: vi.fn(),
  logout: vi.fn(),
  getToken: vi.fn(async () => 'fresh token'),
};

let service: AuthService;
let cancel: (() => void)[];

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('location', { href: ADDRESS });
  vi.spyOn(console, 'info').mockImplementation(() => {});
  const registry = new StoreRegistry();
  registry.register({ name: 'user', spec: User, initialState: SIGNED_OUT_USER });
  service = new AuthService(registry);
  service.register('ulmet', strategy);
  cancel = [];
});

afterEach(() => {
  for (const end of cancel) end();
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.clearAllMocks();
});

function record(...topics: (keyof BusTopics)[]): [topic: string, payload: unknown][] {
  const events: [string, unknown][] = [];
  for (const topic of topics) {
    cancel.push(eventBus.on(topic, (...[payload]) => events.push([topic, payload])));
  }
  return events;
}

/** A client whose requests are answered with the status, and its requests. */
function createClient(status = 200, validateStatus?: () => boolean) {
  const requests: InternalAxiosRequestConfig[] = [];
  const client: AxiosInstance = axios.create({
    adapter: async (config) => {
      requests.push(config);
      const response = { data: null, status, statusText: '', headers: {}, config };
      if (status < 400 || validateStatus?.()) return response;
      throw new AxiosError('refused', 'ERR_BAD_REQUEST', config, null, response);
    },
  });
  return { client, requests };
}

test('gives every request a fresh token and a correlation id of its own', async () => {
  const { client, requests } = createClient();
  service.setAuthStrategy('Ulmet', 'client', 'READER').register('Ulmet', strategy);
  service.intercept('Authorization', 'Bearer ', client);
  await client.get('/a');
  await client.get('/b');
  const [first, second] = requests.map(({ headers }) => headers.get('Correlation-Id') as string);
  expect(requests[0]!.headers.get('Authorization')).toBe('Bearer fresh token');
  expect(first).toMatch(/^READER-[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/);
  expect(first).not.toBe(second);
});

test('takes the last token without asking a strategy of another type', async () => {
  const { client, requests } = createClient();
  const bare = createClient();
  service.setAuthStrategy('other', 'client', 'READER');
  service.setUserToken('last token');
  service.intercept('x-authorization', '', client, false);
  service.intercept(null, '', bare.client, false);
  await client.get('/a');
  await bare.client.get('/a');
  expect(requests[0]!.headers.toJSON()).toMatchObject({ 'x-authorization': 'last token' });
  expect(requests[0]!.headers.has('Correlation-Id')).toBe(false);
  expect(bare.requests[0]!.headers.has('x-authorization')).toBe(false);
  expect(strategy.getToken).not.toHaveBeenCalled();
});

test('fails a request whose token cannot be obtained', async () => {
  const { client, requests } = createClient();
  service.setAuthStrategy('ulmet', 'client', 'READER').intercept('Authorization', 'Bearer ', client);
  strategy.getToken.mockRejectedValueOnce(new Error('no token'));
  await expect(client.get('/a')).rejects.toThrow('no token');
  expect(requests).toEqual([]);
});

test('asks for a login 2000 ms after each 401 answer, also after one that counts as a success', async () => {
  const events = record('AUTH_LOGIN_REQUESTED');
  const failing = createClient(401);
  const tolerant = createClient(401, () => true);
  const ignored = createClient(401);
  service.intercept(null, '', failing.client);
  service.intercept(null, '', tolerant.client);
  service.intercept(null, '', ignored.client, true, false);

  await expect(failing.client.get('/a')).rejects.toMatchObject({ response: { status: 401 } });
  await expect(ignored.client.get('/a')).rejects.toThrow('refused');
  vi.advanceTimersByTime(100);
  await tolerant.client.get('/a');
  vi.stubGlobal('location', { href: 'https://reader.example/elsewhere' });
  vi.advanceTimersByTime(1899);
  expect(events).toHaveLength(0);
  vi.advanceTimersByTime(1);
  expect(events).toEqual([['AUTH_LOGIN_REQUESTED', { location: ADDRESS }]]);
  vi.advanceTimersByTime(5000);
  expect(events).toHaveLength(2);
});

test.each([
  { status: 403, moves: [['HISTORY_REPLACE_REQUESTED', { path: '/errors/HTTP_403' }]] },
  { status: 500, moves: [] },
])('acts on a $status answer', ({ status, moves }) => {
  const events = record('HISTORY_REPLACE_REQUESTED');
  service.handleErrors(null, { status });
  service.handleErrors(new Error('no answer'), undefined);
  expect(events).toEqual(moves);
});

test('announces the first authentication only, and the profile after it', () => {
  const events = record('AUTH_AUTHENTICATED', 'ulmet_USER_PROFILE_REQUESTED');
  service.setAuthStrategy('ulmet', 'client', 'READER');
  service.setAuthenticated('user1', 'token1', 'context1');
  service.setAuthenticated('user1', 'token2');
  vi.runAllTimers();
  expect(events).toEqual([
    ['AUTH_AUTHENTICATED', { userId: 'user1' }],
    ['ulmet_USER_PROFILE_REQUESTED', { userId: 'user1' }],
  ]);
  const user = service.storeRegistry.getStore('user');
  expect(user).toMatchObject({ id: 'user1', token: 'token2', contextId: '', isAuthenticated: true });
});

test('is configured until the strategy has started, and then passes logins on', () => {
  service.setAuthStrategy('ulmet', 'client', 'READER', 0, true);
  expect(service.getSessionDuration()).toBe(7200);
  service.setAuthStrategy('ulmet', 'client', 'READER', 600);
  expect(service.enableSessionTimedOutEvent).toBe(false);
  service.init().init().setAuthStrategy('other', 'other client', 'OTHER', 1);
  expect(strategy.init).toHaveBeenCalledTimes(1);
  expect([service.type, service.getClientId(), service.getSessionDuration()]).toEqual([
    'ulmet',
    'client',
    600,
  ]);
  eventBus.publish('AUTH_LOGIN_REQUESTED', { location: ADDRESS });
  expect(strategy.login).toHaveBeenCalledExactlyOnceWith(ADDRESS);
});
