import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { loadSampleEnvironment, sentMessages } from '../../../../tests/support/sampleEnvironment.ts';
import { CommonUtils } from '../answers/commonUtils.ts';
import { eventBus } from '../platform/bus/eventBus.ts';
import { getStore, storeRegistry } from '../platform/stores/pageStores.ts';
import type { OrielSession } from './orielSession.ts';
import { TarvikUser } from './user/tarvikUser.ts';
import { SIGNED_OUT_USER } from './user/user.ts';

const page = location.pathname + location.search;

beforeEach(() => loadSampleEnvironment());
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  history.replaceState(null, '', page);
  delete window.orielSession;
});

test('stores the content-delivery token as a cookie of ten hours', async () => {
  vi.useFakeTimers({ now: Date.UTC(2026, 0, 1), toFake: ['Date'] });
  await CommonUtils.setFennicCDNToken('');
  expect(sentMessages).toEqual([]);

  await CommonUtils.setFennicCDNToken('exp=1~hmac=2');
  expect(sentMessages).toEqual([
    {
      name: 'set-cookie',
      payload: {
        url: 'http://service.example',
        name: 'fennic-cdn-token',
        domain: '.127.0.0.1',
        path: '/',
        value: 'exp=1~hmac=2',
        expirationDate: 'Thu, 01 Jan 2026 10:00:00 GMT',
        sameSite: 'no_restriction',
      },
    },
  ]);
});

test('shows embedded content the live session', () => {
  CommonUtils.createSessionMirror();
  expect('orielToken' in window.toolbar).toBe(false);

  let answer: ((token: string) => void) | undefined;
  let isReady = true;
  window.orielSession = {
    userId: () => 'u1',
    getToken: (callback) => {
      if (isReady) callback(null, 't1');
      else answer = (token) => callback(null, token);
    },
  } as OrielSession;
  CommonUtils.createSessionMirror();
  expect([window.toolbar.orielToken, window.toolbar.orielUserId]).toEqual(['t1', 'u1']);

  isReady = false;
  expect(window.toolbar.orielToken).toBeNull();
  answer?.('late');
});

test('sends the user to the sign-in once the session cannot be renewed', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const initialState = { ...SIGNED_OUT_USER, token: 't1', isAuthenticated: true };
  storeRegistry.register({ name: 'tarvikUsers', spec: TarvikUser, initialState });
  const router = { push: vi.fn() };
  const fail = () => eventBus.publish('TOKEN_VALIDATION_ERROR', 'failed');
  CommonUtils.handleTokenValidationError(router);
  CommonUtils.handleTokenValidationError(router);

  history.replaceState(null, '', '/login');
  fail();
  expect(router.push).not.toHaveBeenCalled();

  history.replaceState(null, '', '/library');
  fail();
  expect(router.push.mock.calls).toEqual([['/login']]);
  const user = getStore('tarvikUsers');
  expect(user).toMatchObject({ token: '', isAuthenticated: false });
});
