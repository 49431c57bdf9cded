import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Service, startService } from '../index.ts';

let service: Service;

beforeAll(async () => {
  service = await startService();
});

afterAll(async () => {
  await service.close();
});

test('gives tokens the lifetime that was asked for, and refuses them afterwards', async () => {
  const ask = (path: string, options?: RequestInit) => fetch(service.origin + path, options);
  const signIn = new URLSearchParams({
    username: 'instructor@northfield.example',
    password: 'sample-instructor',
  });
  await ask('/token-lifetime', { method: 'POST', body: '0' });
  const answer = await ask('/v1/orielapi/login/webtoken', { method: 'POST', body: signIn });
  await ask('/token-lifetime', { method: 'POST', body: '3600' });
  const {
    access_token: token,
    refresh_token: refreshToken,
    expires_in: seconds,
  } = (await answer.json()).data;
  expect(seconds).toBe(0);
  const headers = { authorization: `Bearer ${token}` };
  expect((await ask('/v1/orielapi/login/session', { headers })).status).toBe(401);
  const refresh = new URLSearchParams({ refresh: 'true', OrielAuthSession: refreshToken });
  expect((await ask('/v1/orielapi/login/webtoken', { method: 'POST', body: refresh })).status).toBe(200);
});

test('hands a sign-in to pages of this machine only', async () => {
  const body = new URLSearchParams({ username: 'student@northfield.example', password: 'sample-student' });
  const signInFor = async (target: string) => {
    const address = `${service.origin}/v1/orielapi-int/login/signin?goto=${encodeURIComponent(target)}&state=s1`;
    return (await fetch(address, { method: 'POST', body, redirect: 'manual' })).headers.get('location');
  };
  expect(await signInFor('http://reader.localhost/book?a=b%20c#p1')).toMatch(
    /^http:\/\/reader\.localhost\/book\?a=b%20c&orielCode=[\w-]+&orielState=s1#p1$/,
  );
  expect(await signInFor('https://elsewhere.example/')).toBeNull();
  expect(await signInFor('http://127.0.0.1.elsewhere.example/')).toBeNull();
});
