import { randomBytes } from 'node:crypto';

import type { Route, ServiceReply, ServiceRequest } from '../http.ts';
import type { Profile } from './accounts.ts';
import { type Identity, SIGNED_OUT } from './identity.ts';

/** The signed-in user's profile and product tokens. */
export function profileRoutes(identity: Identity): Route[] {
  const { accounts } = identity;

  /** Users see and change their own profile only. */
  const answerOwn = async (
    request: ServiceRequest,
    answer: (profile: Profile) => ServiceReply | Promise<ServiceReply>,
  ): Promise<ServiceReply> => {
    const account = identity.findAccount(request);
    if (!account) return SIGNED_OUT;
    const { userId } = request.params;
    if (userId && userId !== account.profile.id)
      return { status: 403, body: { message: 'Not your profile.' } };
    return answer(account.profile);
  };

  return [
    {
      method: 'GET',
      path: '/api/1.0/users/:userId',
      answer: (request) => answerOwn(request, (profile) => ({ body: profile })),
    },
    {
      method: 'POST',
      path: '/api/1.0/users/:userId',
      answer: (request) =>
        answerOwn(request, async ({ id }) => {
          accounts.changeProfile(id, await request.json<object>());
          return { body: accounts.find(id)?.profile };
        }),
    },
    {
      method: 'GET',
      path: '/sarvel/api/1.0/producttoken/:productId',
      answer: (request) =>
        answerOwn(request, () => ({
          body: { productId: request.params.productId, token: randomBytes(32).toString('base64url') },
        })),
    },
  ];
}
