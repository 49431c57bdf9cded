import { readFileSync } from 'node:fs';

import type { Route, ServiceReply } from '../http.ts';
import { type Identity, readAccessToken } from './identity.ts';
import type { TokenRecord } from './sessions.ts';

const SESSION_SCRIPT = readFileSync(new URL('./session.js', import.meta.url));

/** What pages and their scripts ask of the identity service; each environment has its own first path segment. */
export function tokenRoutes({ accounts, sessions }: Identity): Route[] {
  return [
    {
      method: 'GET',
      path: '/v1/:environment/login/js/v2/session.js',
      answer: () => ({ headers: { 'content-type': 'text/javascript' }, body: SESSION_SCRIPT }),
    },
    {
      // Signs in with a password, with the code of the sign-in page, or with the last refresh token.
      method: 'POST',
      path: '/v1/:environment/login/webtoken',
      answer: async (request) => {
        const form = await request.form();
        if (form.get('refresh') === 'true') {
          return answerToken(sessions.refresh(form.get('OrielAuthSession') ?? ''));
        }
        if (form.has('code')) return answerToken(sessions.redeem(form.get('code') ?? ''));
        const account = accounts.signIn(form.get('username') ?? '', form.get('password') ?? '');
        return answerToken(account && sessions.open(account.profile.id));
      },
    },
    {
      // Whether the token that the request carries is still good.
      method: 'GET',
      path: '/v1/:environment/login/session',
      answer: (request) => {
        const userId = sessions.userOf(readAccessToken(request));
        return userId ? { body: { userId } } : { status: 401, body: { message: 'The session is over.' } };
      },
    },
    {
      method: 'POST',
      path: '/v1/:environment/login/logout',
      answer: async (request) => {
        const form = await request.form();
        const token = form.get('token') || String(request.headers.newrelic ?? '') || readAccessToken(request);
        if (token) sessions.end(token);
        return { body: { status: 'success' } };
      },
    },
    {
      // For tests, and for looking at what happens when tokens run out: the lifetime of new ones, in seconds.
      method: 'POST',
      path: '/token-lifetime',
      answer: async (request) => {
        sessions.lifetime = Number(await request.text());
        return { status: 204 };
      },
    },
  ];
}

function answerToken(data: TokenRecord | undefined): ServiceReply {
  if (!data) return { status: 401, body: { status: 'failure', message: 'The sign-in was refused.' } };
  return { headers: { 'cache-control': 'no-store' }, body: { status: 'success', data } };
}
