import type { Route, ServiceRequest } from '../../http.ts';
import type { Account } from '../../identity/accounts.ts';
import type { Identity } from '../../identity/identity.ts';
import { listAssets } from '../assets/assets.ts';
import { findChannel } from '../channelRecords.ts';
import type { MarkBook } from './MarkBook.ts';

const DONE = { success: true };

/** Keeps what students do with the films and questions of a channel. */
export function markRoutes(api: string, identity: Identity, marks: MarkBook): Route[] {
  const course = `${api}/user/courses/:channelId`;
  const route = (
    method: Route['method'],
    path: string,
    answer: (account: Account, request: ServiceRequest) => unknown,
  ): Route => ({
    method,
    path,
    answer: identity.answer(async (account, request) => ({ body: await answer(account, request) })),
  });
  const bookmark =
    (bookmarkedAt: () => number | undefined) => (account: Account, request: ServiceRequest) => {
      marks.mark(account.profile.id, request.params.assetId ?? '', { bookmarkedAt: bookmarkedAt() });
      return DONE;
    };

  return [
    route('GET', `${api}/users/:userId`, ({ profile }) => ({ id: profile.id, name: profile.firstName })),
    route('GET', course, ({ profile }, { params }) => ({
      assets: Object.fromEntries(marks.list(profile.id, params.channelId ?? '')),
    })),
    route('GET', `${course}/bookmarks`, ({ profile }, { params }) => ({
      bookmarks: marks
        .list(profile.id, params.channelId ?? '')
        .flatMap(([id, { bookmarkedAt }]) =>
          bookmarkedAt ? [{ asset: { id }, createdAt: bookmarkedAt }] : [],
        ),
    })),
    route('POST', `${course}/bookmarks/:assetId`, bookmark(Date.now)),
    route(
      'DELETE',
      `${course}/bookmarks/:assetId`,
      bookmark(() => undefined),
    ),
    route('PUT', `${course}/assets/:assetId/answer`, async ({ profile }, request) => {
      const { answerId } = await request.json<{ answerId: string }>();
      marks.mark(profile.id, request.params.assetId ?? '', { answerId, completed: true });
      return DONE;
    }),
    route('PUT', `${course}/assets/:assetId/completed`, async ({ profile }, request) => {
      const { completed } = await request.json<{ completed: boolean }>();
      marks.mark(profile.id, request.params.assetId ?? '', { completed });
      return DONE;
    }),
    route('PUT', `${course}/assets/:assetId/rank`, async ({ profile }, request) => {
      const { channelId, assetId = '' } = request.params;
      const { vote } = await request.json<{ vote: number }>();
      marks.mark(profile.id, assetId, { userRank: vote });
      const channel = findChannel(channelId);
      const asset = channel && listAssets(channel).find(({ id }) => id === assetId);
      return { userRank: vote, rank: asset && marks.countVotes(asset).params.metadata.rank };
    }),
  ];
}
