import { fileURLToPath } from 'node:url';

import { type Browser, chromium, type Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test } from 'vitest';

import { type Service, startService } from '../../../../sandbox/src/index.ts';
import { type PageServer, servePage } from '../../../../tests/support/pageServer.ts';
import { readSampleSettings } from '../../../../tests/support/settings.ts';
import { findBrowser } from '../../shell/findBrowser.mjs';
import type { Reader } from './session.testPage.ts';

declare const reader: Reader;

const ENTRY = fileURLToPath(new URL('./session.testPage.ts', import.meta.url));
const STUDENT = ['student@northfield.example', 'sample-student'] as const;
const INSTRUCTOR = ['instructor@northfield.example', 'sample-instructor'] as const;

let service: Service;
let pages: PageServer;
let browser: Browser;
let page: Page;

beforeAll(async () => {
  service = await startService({ crossOrigin: true });
  pages = await servePage(ENTRY, readSampleSettings(service.origin));
  browser = await chromium.launch({ executablePath: findBrowser() });
});

afterAll(async () => {
  await browser?.close();
  pages?.close();
  await service?.close();
});

beforeEach(async () => {
  page = await (await browser.newContext()).newPage();
  await open('/');
});

afterEach(() => page.context().close());

async function open(path: string): Promise<void> {
  await page.goto(pages.origin + path);
  await page.waitForFunction(() => 'reader' in window);
}

async function signIn([username, password]: readonly [string, string] = STUDENT): Promise<void> {
  await page.evaluate(([name, word]) => reader.signIn(name, word), [username, password] as const);
  await page.waitForFunction(() => reader.Framework.getAuthService().isFirstTime === false);
}

/** All but the document database's own. */
async function storedKeys(): Promise<string[]> {
  const keys = await page.evaluate(() => [...Object.keys(localStorage), ...Object.keys(sessionStorage)]);
  return keys.filter((key) => !key.startsWith('_pouch'));
}

test.each([
  { account: STUDENT, name: 'Mira Okafor', role: 'student' },
  { account: INSTRUCTOR, name: 'Jonas Lindqvist', role: 'instructor' },
])('signs in the $role and fetches profile and notes', async ({ account, name, role }) => {
  const notes = page.waitForRequest((request) => request.url().includes('/ombrin/'));
  await signIn(account);
  await page.waitForFunction((fullName) => reader.userName() === fullName, name);
  const { session, kept } = await page.evaluate(() => ({
    session: JSON.parse(localStorage.getItem('orielSession')!),
    kept: JSON.parse(localStorage.getItem('tarvikUsers')!),
  }));
  expect(Object.keys(session).toSorted()).toEqual([
    'currentToken',
    'deviceId',
    'expiresAt',
    'sessionId',
    'userId',
  ]);
  expect(kept).toMatchObject({ id: session.userId, token: session.currentToken, role });
  await notes;
});

test('refuses a wrong password and keeps no password anywhere', async () => {
  const findReason = () =>
    page.evaluate(
      (name) => reader.signIn(name, 'wrong').catch((error: { reason: string }) => error.reason),
      STUDENT[0],
    );
  expect(await findReason()).toBe('credentials');
  // A network that wants a sign-in of its own answers for everybody.
  service.faults.set([{ path: '/v1/', body: '<html>Welcome to our café</html>', times: 1 }]);
  expect(await findReason()).toBe('service');
  expect(await storedKeys()).not.toContain('orielSession');
  await signIn();
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain('sample-student');
});

test('fetches the token for interactive content with every new session', async () => {
  const isThere = () => page.waitForFunction(() => reader.productToken()).then((token) => token.jsonValue());
  await open('/?product=corvane');
  await signIn();
  const first = await isThere();
  await open('/?product=corvane');
  expect(await isThere()).not.toBe(first);
});

test('renews an expired token once for ten requests at once', async () => {
  await signIn();
  await page.waitForFunction(() => reader.userName() === 'Mira Okafor');
  let refreshes = 0;
  page.on('request', (request) => (refreshes += request.url().endsWith('/login/webtoken') ? 1 : 0));
  const statuses = await page.evaluate(async () => {
    const client = reader.Framework.getClientManager().get('user-profile');
    const session = JSON.parse(localStorage.getItem('orielSession')!);
    localStorage.setItem(
      'orielSession',
      JSON.stringify({ ...session, expiresAt: '2020-01-01T00:00:00.000Z' }),
    );
    const answers = Array.from({ length: 10 }, () => client.get(`/users/${session.userId}`));
    return (await Promise.all(answers)).map(({ status }) => status);
  });
  expect(statuses).toEqual(Array.from({ length: 10 }, () => 200));
  expect(refreshes).toBe(1);
});

test('asks for a new sign-in after 401 answers and comes back to the same address', async () => {
  await open('/book/7?chapter=2#p3');
  await signIn();
  await page.evaluate(async (origin) => {
    const { refresh_token: token } = JSON.parse(localStorage.getItem('ulmetAuthenticationResponse')!).data
      .data;
    await fetch(`${origin}/v1/orielapi-int/login/logout`, {
      method: 'POST',
      body: new URLSearchParams({ token }),
    });
    const client = reader.Framework.getClientManager().get('user-profile');
    await Promise.allSettled([client.get('/users/1'), client.get('/users/1'), client.get('/users/1')]);
  }, service.origin);

  await page.getByLabel('E-mail address').fill(STUDENT[0]);
  await page.getByLabel('Password').fill('wrong');
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.getByRole('alert').waitFor();
  await page.getByLabel('Password').fill(STUDENT[1]);
  const notes = page.waitForRequest((request) => request.url().includes('/ombrin/'));
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.waitForFunction(
    () => 'reader' in window && reader.Framework.getAuthService().isFirstTime === false,
  );
  expect(page.url()).toBe(`${pages.origin}/book/7?chapter=2#p3`);
  await notes;
});

test('leads to the error page after a 403 answer', async () => {
  await signIn();
  service.faults.set([{ path: '/auth/', status: 403, times: 1 }]);
  const path = await page.evaluate(
    () =>
      new Promise((resolve) => {
        reader.Framework.getEventManager().on('HISTORY_REPLACE_REQUESTED', (event: { path: string }) =>
          resolve(event.path),
        );
        const client = reader.Framework.getClientManager().get('integration');
        reader.Framework.getAuthService().intercept(null, '', client);
        client.get('/').catch(() => {});
      }),
  );
  expect(path).toBe('/errors/HTTP_403');
});

test('leaves no key of the session after signing out, and ends it at the service', async () => {
  await signIn();
  await page.evaluate(() => {
    sessionStorage.setItem('sortByActive', 'title');
    sessionStorage.setItem('activeValue', '1');
  });
  const token = await page.evaluate(() => JSON.parse(localStorage.getItem('orielSession')!).currentToken);
  const ended = page.waitForResponse((response) => response.url().includes('/login/logout'));
  await page.evaluate(() => reader.signOut());
  await ended;
  expect(await storedKeys()).toEqual([]);
  const headers = { authorization: `Bearer ${token}` };
  expect((await fetch(`${service.origin}/v1/orielapi-int/login/session`, { headers })).status).toBe(401);
  await page.reload();
  await page.waitForFunction(() => 'reader' in window);
  expect(await page.evaluate(() => reader.wasSignedIn)).toBe(false);
});

test.each([
  { name: 'a refresh', ask: () => reader.handleRefreshToken(false) },
  { name: "a refresh of the session script's", ask: () => window.orielSession?.getToken(() => {}) },
  { name: 'a login', ask: () => reader.signIn('student@northfield.example', 'sample-student') },
])('an answer to $name that comes after the sign-out signs nobody in', async ({ ask }) => {
  await signIn();
  await page.evaluate(() => {
    const session = JSON.parse(localStorage.getItem('orielSession')!);
    localStorage.setItem(
      'orielSession',
      JSON.stringify({ ...session, expiresAt: '2020-01-01T00:00:00.000Z' }),
    );
  });
  // The service has answered, but its answer is on the way for long.
  let deliver = () => {};
  const held = new Promise<void>((resolve) => {
    void page.route('**/login/webtoken', async (route) => {
      const response = await route.fetch();
      await new Promise<void>((arrive) => {
        deliver = arrive;
        resolve();
      });
      await route.fulfill({ response });
    });
  });
  await page.evaluate(`void (${String(ask)})()`);
  await held;
  await page.evaluate(() => reader.signOut());
  const delivered = page.waitForEvent('requestfinished', (request) => request.url().endsWith('/webtoken'));
  deliver();
  await delivered;
  await page.unrouteAll();
  expect(await page.evaluate(() => reader.userName())).toBe('...');
  expect(await storedKeys()).toEqual([]);
  await page.reload();
  await page.waitForFunction(() => 'reader' in window);
  expect(await page.evaluate(() => reader.wasSignedIn)).toBe(false);
});

test('shows the next user nothing of the one before', async () => {
  await signIn();
  await page.waitForFunction(() => reader.userName() === 'Mira Okafor');
  await page.evaluate(() => reader.signOut());
  expect(await page.evaluate(() => reader.userName())).toBe('...');
  await signIn(INSTRUCTOR);
  await page.waitForFunction(() => reader.userName() === 'Jonas Lindqvist');
  const kept = await page.evaluate(() => JSON.parse(localStorage.getItem('tarvikUsers')!));
  expect(kept).toMatchObject({
    firstName: 'Jonas',
    studyLevel: null,
    gpsSubscriptions: [{ subscriptionId: 'northfield-multi-2' }],
  });
});

test('goes on with the session of the last run without a network, and renews it later', async () => {
  await signIn();
  await page.waitForFunction(() => reader.userName() === 'Mira Okafor');
  const token = await page.evaluate(() => JSON.parse(localStorage.getItem('orielSession')!).currentToken);
  await page.route(`${service.origin}/**`, (route) => route.abort('internetdisconnected'));
  await open('/home');
  expect(await page.evaluate(() => [reader.wasSignedIn, reader.userName()])).toEqual([true, 'Mira Okafor']);
  expect(await page.evaluate(() => reader.Framework.getAuthService().accessToken)).toBe(token);
  await page.unroute(`${service.origin}/**`);
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await page.waitForFunction(
    (known) => JSON.parse(localStorage.getItem('orielSession')!).currentToken !== known,
    token,
  );
  await page.waitForFunction(() => reader.Framework.getAuthService().isFirstTime === false);
});
