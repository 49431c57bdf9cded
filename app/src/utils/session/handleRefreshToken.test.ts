import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { SyncManager } from '@velmora/annotations/sync';
import { eventBus } from '@velmora/framework/bus';
import { clientManager } from '@velmora/framework/clients';
import { installMainProcess } from '@velmora/framework/connection';
import { loadEnvironment, loadFrameworkConfig } from '@velmora/framework/environment';
import { storeRegistry } from '@velmora/framework/stores';
import { SIGNED_OUT_USER, TarvikUser, User } from '@velmora/framework/user';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';

import { type Fault, type Service, startService } from '../../../../sandbox/src/index.ts';
import { createNodeMainProcess } from '../../../../tests/support/nodeMainProcess.ts';
import { readSampleSettings } from '../../../../tests/support/settings.ts';
import { handleRefreshToken } from './handleRefreshToken.ts';
import type { TokenAnswer } from './storedSession.ts';

const WEBTOKEN = '/v1/orielapi-int/login/webtoken';
const productToken = { fetch: vi.fn() };
const storage = new Map<string, string>();
const validationError = vi.fn();

let dataFolder: string;
let service: Service;
let signedIn: TokenAnswer;

beforeAll(async () => {
  dataFolder = await mkdtemp(join(tmpdir(), 'velmora-refresh-'));
  service = await startService({ dataFolder, port: 0 });
  storeRegistry.register({ name: 'user', spec: User, initialState: SIGNED_OUT_USER });
  storeRegistry.register({
    name: 'tarvikUsers',
    spec: TarvikUser,
    initialState: { ...SIGNED_OUT_USER, id: 'user1' },
  });
  storeRegistry.stores.set('productToken', productToken);
  eventBus.on('TOKEN_VALIDATION_ERROR', validationError);
});

afterAll(async () => {
  await service.close();
  await rm(dataFolder, { recursive: true });
});

beforeEach(async () => {
  vi.stubGlobal('navigator', { onLine: true });
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => storage.get(key) ?? null,
    setItem: (key: string, value: string) => void storage.set(key, value),
  });
  for (const output of ['log', 'warn', 'error'] as const) {
    vi.spyOn(console, output).mockImplementation(() => {});
  }
  await runAs('kestro');
  const body = new URLSearchParams({ username: 'student@northfield.example', password: 'sample-student' });
  const answer = await fetch(service.origin + WEBTOKEN, { method: 'POST', body });
  signedIn = (await answer.json()) as TokenAnswer;
  storage.set('ulmetAuthenticationResponse', JSON.stringify({ data: signedIn }));
});

afterEach(() => {
  service.faults.set([]);
  storage.clear();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  vi.clearAllMocks();
});

async function runAs(application: 'corvane' | 'kestro'): Promise<void> {
  const settings = readSampleSettings(service.origin);
  installMainProcess(
    createNodeMainProcess({
      folder: dataFolder,
      values: { USER_DATA_ENV_CONFIG: 'stg', USER_DATA_CURRENT_APP: application },
      answers: { 'get-settings': () => settings },
    }),
  );
  await loadEnvironment();
  await loadFrameworkConfig();
}

test('renews session, stored answer and user stores, and starts the sync at the page start only', async () => {
  const sync = vi.spyOn(SyncManager, 'syncAnnotations').mockImplementation(() => {});
  const before = Date.now();
  await handleRefreshToken(false);
  const session = JSON.parse(storage.get('orielSession')!);
  const answer = JSON.parse(storage.get('ulmetAuthenticationResponse')!);
  const { access_token: token, userId, sessionId, deviceId } = answer.data.data;
  expect(session).toEqual({
    currentToken: token,
    userId,
    sessionId,
    deviceId,
    expiresAt: expect.stringMatching(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}Z$/),
  });
  const lifetime = Date.parse(session.expiresAt) - before;
  expect(lifetime).toBeGreaterThanOrEqual(3_600_000);
  expect(lifetime).toBeLessThan(3_630_000);
  expect(token).not.toBe(signedIn.data?.access_token);
  expect(storeRegistry.getStore('user')).toMatchObject({ id: userId, token, isAuthenticated: true });
  expect(storeRegistry.getStore('tarvikUsers')?.token).toBe(token);
  expect(sync).not.toHaveBeenCalled();
  expect(productToken.fetch).not.toHaveBeenCalled();

  await runAs('corvane');
  await handleRefreshToken(true);
  await vi.waitFor(() => expect(sync).toHaveBeenCalledExactlyOnceWith('user1', expect.any(Function)));
  expect(productToken.fetch).toHaveBeenCalledExactlyOnceWith('1');
});

test('shares one refresh among all who ask at once', async () => {
  service.faults.set([
    { path: WEBTOKEN, delay: 50, times: 1 },
    { path: WEBTOKEN, status: 401 },
  ]);
  await Promise.all([handleRefreshToken(false), handleRefreshToken(false), handleRefreshToken(false)]);
  expect(validationError).not.toHaveBeenCalled();
});

const noConnection = () => vi.stubGlobal('navigator', { onLine: false });

test.each<{ name: string; prepare?: () => void; fault?: Fault; rejects: boolean; announces: boolean }>([
  { name: 'the machine is offline', prepare: noConnection, rejects: true, announces: false },
  {
    name: 'the stored answer has no token record',
    prepare: () => storage.set('ulmetAuthenticationResponse', '{"data":{"status":"success"}}'),
    rejects: true,
    announces: true,
  },
  { name: 'the service is down', fault: { path: WEBTOKEN, status: 503 }, rejects: false, announces: false },
  { name: 'the service is busy', fault: { path: WEBTOKEN, status: 429 }, rejects: false, announces: false },
  { name: 'the answer is empty', fault: { path: WEBTOKEN, body: 'null' }, rejects: false, announces: false },
  { name: 'the service refuses', fault: { path: WEBTOKEN, status: 401 }, rejects: true, announces: true },
  {
    name: 'the answer is no success',
    fault: { path: WEBTOKEN, status: 200 },
    rejects: false,
    announces: false,
  },
])('leaves the stored records alone when $name', async ({ prepare, fault, rejects, announces }) => {
  prepare?.();
  service.faults.set(fault ? [fault] : []);
  const stored = [...storage];
  const outcome = await handleRefreshToken(true).then(
    () => 'fulfilled',
    (reason: unknown) => reason,
  );
  expect(outcome).toBe(rejects ? undefined : 'fulfilled');
  expect([...storage]).toEqual(stored);
  expect(validationError.mock.calls).toEqual(announces ? [['failed']] : []);
});

test.each([
  { code: 'ERR_INTERNET_DISCONNECTED', announces: false },
  { code: 'ETIMEDOUT', announces: false },
  { code: 'ERR_CERT_INVALID', announces: true },
])('takes the failure $code for what it is', async ({ code, announces }) => {
  const client = clientManager.get('ulmet-oriel');
  const post = vi.spyOn(client, 'post').mockRejectedValue({ code, message: 'gone' });
  const outcome = await handleRefreshToken(false).then(
    () => 'fulfilled',
    () => 'rejected',
  );
  expect(outcome).toBe(announces ? 'rejected' : 'fulfilled');
  expect(post.mock.calls[0]![1]).toBe(
    `isMobile=true&refresh=true&client_id=SampleStagingClient0000000000000&OrielAuthSession=${signedIn.data?.refresh_token}`,
  );
  expect(validationError).toHaveBeenCalledTimes(announces ? 1 : 0);
});

test('reports its own time-out under the time-out code', async () => {
  await handleRefreshToken(false);
  const client = clientManager.get('ulmet-oriel');
  const { config } = await client.get('/login/js/v2/session.js', { responseType: 'text' });
  expect(config).toMatchObject({ timeout: 20_000, transitional: { clarifyTimeoutError: true } });
});
