import { withoutSecrets } from '@velmora/framework/logging';
import { createContext, useCallback, useContext, useEffect, useMemo, useState } from 'react';

import type { StudyAsset } from '../assets/studyAsset.ts';
import {
  type BookmarkRecord,
  createBookmark,
  deleteBookmark,
  fetchBookmarks,
  type Outcome,
} from '../services/userAssets.ts';
import type { ChannelUserProps } from './UserAssetProvider.tsx';

type BookmarksByAsset = Readonly<Record<string, BookmarkRecord>>;
type Marked = Pick<StudyAsset, 'id'>;
type Change = (asset?: Marked) => Promise<Outcome | undefined>;

interface UserBookmarkValue {
  userBookmarks: BookmarksByAsset | null;
  saveBookmark: Change;
  removeBookmark: Change;
  /** Asks for the bookmarks; called by widgets that show them. */
  initBookmarks: () => void;
}

const nothing = () => Promise.resolve(undefined);

const UserBookmarkContext = createContext<UserBookmarkValue>({
  userBookmarks: null,
  saveBookmark: nothing,
  removeBookmark: nothing,
  initBookmarks: () => {},
});

export const useUserBookmarkContext = () => useContext(UserBookmarkContext);

/** The assets of the channel that the user has marked. */
export function UserBookmarkProvider(props: ChannelUserProps) {
  const { env, channelId, userConfig, userData, init, children } = props;
  const [userBookmarks, setBookmarks] = useState<BookmarksByAsset | null>(null);
  const [isWanted, setWanted] = useState(false);
  const { token } = userConfig;
  const isKnown = userData !== null;

  useEffect(() => {
    if (!init || !isWanted || !channelId || !token || !isKnown) return undefined;
    let isCurrent = true;
    fetchBookmarks(env, channelId, token).then(
      ({ bookmarks }) => {
        const named = bookmarks.filter(({ asset }) => asset?.id);
        if (isCurrent) setBookmarks(Object.fromEntries(named.map((one) => [one.asset.id, one])));
      },
      (error: unknown) => console.warn('Bookmarks of study videos are missing:', withoutSecrets(error)),
    );
    return () => {
      isCurrent = false;
    };
  }, [init, isWanted, env, channelId, token, isKnown]);

  const saveBookmark = useCallback<Change>(
    async (asset) => {
      if (!asset || !token || !isKnown) return undefined;
      const outcome = await createBookmark(env, channelId, asset.id, token);
      if (outcome.success) {
        setBookmarks((all) => ({ ...all, [asset.id]: { createdAt: Date.now(), asset } }));
      }
      return outcome;
    },
    [env, channelId, token, isKnown],
  );
  const removeBookmark = useCallback<Change>(
    async (asset) => {
      if (!asset || !token || !isKnown) return undefined;
      const outcome = await deleteBookmark(env, channelId, asset.id, token);
      if (outcome.success) {
        setBookmarks((all) => {
          const { [asset.id]: _, ...others } = all ?? {};
          return others;
        });
      }
      return outcome;
    },
    [env, channelId, token, isKnown],
  );
  const initBookmarks = useCallback(() => setWanted(true), []);
  const value = useMemo(
    () => ({ userBookmarks, saveBookmark, removeBookmark, initBookmarks }),
    [userBookmarks, saveBookmark, removeBookmark, initBookmarks],
  );
  return <UserBookmarkContext value={value}>{children}</UserBookmarkContext>;
}
