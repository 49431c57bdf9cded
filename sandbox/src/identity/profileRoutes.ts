import { randomBytes } from 'node:crypto';

import type { Route, ServiceReply, ServiceRequest } from '../http.ts';
import type { Profile } from './accounts.ts';
import type { Identity } from './identity.ts';

/** The signed-in user's profile and product tokens. */
export function profileRoutes(identity: Identity): Route[] {
  const { accounts } = identity;

  /** Users see and change their own profile only. */
  const answerOwn = (
    answer: (profile: Profile, request: ServiceRequest) => ServiceReply | Promise<ServiceReply>,
  ) =>
    identity.answer(({ profile }, request) => {
      const { userId } = request.params;
      if (userId && userId !== profile.id) return { status: 403, body: { message: 'Not your profile.' } };
      return answer(profile, request);
    });

  return [
    {
      method: 'GET',
      path: '/api/1.0/users/:userId',
      answer: answerOwn((profile) => ({ body: profile })),
    },
    {
      method: 'POST',
      path: '/api/1.0/users/:userId',
      answer: answerOwn(async ({ id }, request) => {
        accounts.changeProfile(id, await request.json<object>());
        return { body: accounts.find(id)?.profile };
      }),
    },
    {
      method: 'GET',
      path: '/sarvel/api/1.0/producttoken/:productId',
      answer: answerOwn((_profile, { params }) => ({
        body: { productId: params.productId, token: randomBytes(32).toString('base64url') },
      })),
    },
  ];
}
