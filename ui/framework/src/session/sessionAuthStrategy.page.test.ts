import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { leavePage } from '../platform/addresses/leavePage.ts';
import { FrameworkConfig } from '../platform/environment/frameworkConfig.ts';
import { StoreRegistry } from '../platform/stores/storeRegistry.ts';
import { AuthService } from './authService.ts';
import { SessionAuthStrategy } from './sessionAuthStrategy.ts';
import { SIGNED_OUT_USER, User } from './user/user.ts';

vi.mock('../platform/addresses/leavePage.ts', () => ({ leavePage: vi.fn() }));

type Handler = (event: unknown) => void;

const pageAddress = location.href;
const handlers: Record<string, Handler[]> = {};
let answerLogin: (status: string, token: string) => void;

const session = {
  Success: 'success',
  initialize: vi.fn(),
  login: vi.fn((_address: string, _level: number, callback: typeof answerLogin) => {
    answerLogin = callback;
  }),
  logout: vi.fn(),
  getToken: vi.fn(),
  userId: () => 'user1',
  getContextId: () => 'context1',
  on: (name: string, handler: Handler) => void (handlers[name] ??= []).push(handler),
};

let strategy: SessionAuthStrategy;
let service: AuthService;
const user = () => service.storeRegistry.getStore('user')!;

beforeEach(() => {
  sessionStorage.clear();
  for (const name of Object.keys(handlers)) Reflect.deleteProperty(handlers, name);
  vi.spyOn(console, 'info').mockImplementation(() => {});
  // Nobody waits for a deletion: it would end in the middle of a later test.
  vi.spyOn(indexedDB, 'deleteDatabase').mockImplementation(() => new EventTarget() as IDBOpenDBRequest);
  FrameworkConfig.choose('stg', {
    base: {
      ULMET_BASE_URL: 'https://id.example',
      CP_URL: 'https://cp.example',
      VOKKER_SIGNIN_URL: 'https://shop.example/logout',
      SSI_VOKKER_SIGNIN_URL: 'https://shop.example/login',
    },
  });
  const registry = new StoreRegistry();
  registry.register({ name: 'user', spec: User, initialState: SIGNED_OUT_USER });
  service = new AuthService(registry);
  strategy = new SessionAuthStrategy(service);
  service.register('ulmet', strategy);
  service.setAuthStrategy('ulmet', 'client1', 'READER', undefined, true);
});

afterEach(() => {
  delete window.orielSession;
  delete window.isSSIEnabled;
  history.replaceState(null, '', pageAddress);
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.clearAllMocks();
});

test('loads the session script once, starts the session and signs in', async () => {
  const append = vi.spyOn(document.head, 'append').mockImplementation((script) => {
    window.orielSession = session as never;
    (script as HTMLElement).dispatchEvent(new Event('load'));
  });
  const callback = vi.fn();
  strategy.init(callback);
  strategy.init(callback);
  await vi.waitFor(() => expect(callback).toHaveBeenCalledTimes(1));
  expect(append).toHaveBeenCalledTimes(1);
  expect((append.mock.calls[0]![0] as HTMLScriptElement).src).toBe(
    'https://id.example/login/js/v2/session.js',
  );
  expect(session.initialize).toHaveBeenCalledExactlyOnceWith('client1', {
    monitorUserActivity: true,
    sessionIdleTimeoutWarningSeconds: 300,
    useDefaultIdleTimoutWarningPopup: false,
    requireLogin: true,
    useJwt: true,
    checkSessionMilliseconds: 3000,
    sessionIdleTimeoutSeconds: 7200,
    autoRefresh: true,
  });
  expect(session.login).toHaveBeenCalledExactlyOnceWith(location.href, 100, expect.any(Function));
});

test('refuses a session script that comes unprotected from elsewhere', () => {
  FrameworkConfig.choose('stg', { base: { ULMET_BASE_URL: 'http://id.example' } });
  expect(() => strategy.init(vi.fn())).toThrow('https');
});

test('signs in at once through a session that the page has, and follows its tokens', () => {
  window.orielSession = session as never;
  const callback = vi.fn();
  strategy.init(callback);
  expect(callback).toHaveBeenCalledTimes(1);
  strategy.login('https://reader.example/while-pending');
  expect(session.login).toHaveBeenCalledTimes(1);

  answerLogin('success', 'token1');
  expect(user()).toMatchObject({ id: 'user1', token: 'token1', contextId: 'context1' });
  strategy.login('https://reader.example/again');
  answerLogin('success', 'token2');
  expect(handlers).toEqual({
    RefreshEvent: [expect.any(Function)],
    SessionTimedOutEvent: [expect.any(Function)],
  });
  handlers.RefreshEvent![0]!({});
  handlers.RefreshEvent![0]!(undefined);
  expect(user().token).toBe('token2');
  handlers.RefreshEvent![0]!({ data: 'token3' });
  expect(user().token).toBe('token3');
});

test.each([
  { name: 'nowhere', isSSIEnabled: false, query: '', target: '' },
  { name: 'to the shop', isSSIEnabled: true, query: '', target: 'https://shop.example/login' },
  {
    name: 'to the ghost account sign-out',
    isSSIEnabled: true,
    query: '?isTpi=Y',
    target: 'https://id.example/login/showIdpLogout?client_id=client1',
  },
])('ends the session after a failed login, leading $name', ({ isSSIEnabled, query, target }) => {
  window.orielSession = session as never;
  window.isSSIEnabled = isSSIEnabled;
  history.replaceState(null, '', `/${query}`);
  strategy.login(pageAddress);
  answerLogin('failed', '');
  expect(session.logout).toHaveBeenCalledExactlyOnceWith(target);
  expect(user().isAuthenticated).toBe(false);
  expect(sessionStorage).toHaveLength(0);
});

test('leads nobody away for a request that was refused before the sign-out', () => {
  window.orielSession = session as never;
  strategy.logout();
  strategy.login(pageAddress);
  expect(session.login).not.toHaveBeenCalled();
  user().setToken('token1');
  strategy.login(pageAddress);
  expect(session.login).toHaveBeenCalledTimes(1);
});

const GHOST = 'https://id.example/login/showIdpLogout?client_id=client1';

test.each([
  { query: '', isPellumUser: false, target: '' },
  { query: '?cp=1', isPellumUser: false, target: 'https://cp.example' },
  { query: '?cp=1', isPellumUser: true, target: 'https://shop.example/logout' },
  { query: '?cp=1&isTpi=y', isPellumUser: true, target: GHOST },
  { query: '?cp=1', isPellumUser: true, isSSIEnabled: true, target: 'https://shop.example/login' },
  { query: '?isTpi=Y', isPellumUser: false, isSSIEnabled: true, target: GHOST },
])('signs out towards "$target" for $query', ({ query, isPellumUser, isSSIEnabled, target }) => {
  window.orielSession = session as never;
  window.isSSIEnabled = isSSIEnabled;
  history.replaceState(null, '', `/${query}`);
  user().set({ isPellumUser });
  strategy.logout();
  expect(session.logout).toHaveBeenCalledExactlyOnceWith(target);
  expect(leavePage).not.toHaveBeenCalled();
  if (!target) return;
  strategy.logout(true);
  expect(leavePage).toHaveBeenCalledExactlyOnceWith(target);
});

test('clears what the page keeps of the session, each sorting value only with its sorting', () => {
  window.isSSIEnabled = true;
  const kept = { activeValue: '1', somethingElse: '2' };
  const cleared = {
    sortByInactive: 'a',
    inactiveValue: 'b',
    orielLoginPending: 'true',
    orielLoginState: 'c',
  };
  for (const [key, value] of Object.entries({ ...kept, ...cleared })) sessionStorage.setItem(key, value);
  const deletion = vi.spyOn(indexedDB, 'deleteDatabase');
  strategy.logout(true);
  expect(Object.fromEntries(Object.entries(sessionStorage))).toEqual(kept);
  expect(deletion).toHaveBeenCalledExactlyOnceWith('DalvoSyllabusDB');
  expect(leavePage).not.toHaveBeenCalled();
});

test('delivers the session token, and the failure when there is none', async () => {
  await expect(strategy.getToken()).rejects.toThrow('no identity session');
  window.orielSession = session as never;
  session.getToken.mockImplementationOnce((callback) => callback(null, 'token1'));
  expect(await strategy.getToken()).toBe('token1');
  session.getToken.mockImplementationOnce((callback) => callback(new Error('out of reach')));
  await expect(strategy.getToken()).rejects.toThrow('out of reach');
});

test('lets no request wait for good for a session script that never comes', async () => {
  vi.useFakeTimers();
  vi.spyOn(document.head, 'append').mockImplementation(() => {});
  strategy.init(vi.fn());
  const refusal = strategy.getToken().catch(String);
  await vi.runAllTimersAsync();
  expect(await refusal).toContain('no identity session');
});
