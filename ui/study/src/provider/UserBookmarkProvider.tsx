import { keepAsking } from '@velmora/framework/clients';
import { withoutSecrets } from '@velmora/framework/logging';
import { createContext, useCallback, useContext, useEffect, useMemo, useRef, useState } from 'react';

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

/** One bookmark more, or one less. */
function withChange(
  all: BookmarksByAsset | null,
  [id, bookmark]: readonly [string, BookmarkRecord | undefined],
): BookmarksByAsset {
  const { [id]: _, ...others } = all ?? {};
  return bookmark ? { ...others, [id]: bookmark } : others;
}

/** The assets of the channel that the user has marked. */
export function UserBookmarkProvider(props: ChannelUserProps) {
  const { env, channelId, userConfig, userData, init, children } = props;
  const [userBookmarks, setBookmarks] = useState<BookmarksByAsset | null>(null);
  const [isWanted, setWanted] = useState(false);
  /** Changes that the service took after it was asked for all bookmarks. */
  const newer = useRef(new Map<string, BookmarkRecord | undefined>());
  const { token } = userConfig;
  const isKnown = userData !== null;

  useEffect(() => {
    if (!init || !isWanted || !channelId || !token || !isKnown) return undefined;
    newer.current.clear();
    return keepAsking(
      () => fetchBookmarks(env, channelId, token),
      ({ bookmarks }) => {
        const named = bookmarks.filter(({ asset }) => asset?.id);
        const all = Object.fromEntries(named.map((one) => [one.asset.id, one]));
        setBookmarks([...newer.current].reduce(withChange, all));
      },
      (error) => console.warn('Bookmarks of study videos are missing:', withoutSecrets(error)),
    );
  }, [init, isWanted, env, channelId, token, isKnown]);

  const change = useCallback((id: string, bookmark?: BookmarkRecord) => {
    newer.current.set(id, bookmark);
    setBookmarks((all) => withChange(all, [id, bookmark]));
  }, []);
  const saveBookmark = useCallback<Change>(
    async (asset) => {
      if (!asset || !token || !isKnown) return undefined;
      const outcome = await createBookmark(env, channelId, asset.id, token);
      if (outcome.success) change(asset.id, { createdAt: Date.now(), asset });
      return outcome;
    },
    [env, channelId, token, isKnown, change],
  );
  const removeBookmark = useCallback<Change>(
    async (asset) => {
      if (!asset || !token || !isKnown) return undefined;
      const outcome = await deleteBookmark(env, channelId, asset.id, token);
      if (outcome.success) change(asset.id);
      return outcome;
    },
    [env, channelId, token, isKnown, change],
  );
  const initBookmarks = useCallback(() => setWanted(true), []);
  const value = useMemo(
    () => ({ userBookmarks, saveBookmark, removeBookmark, initBookmarks }),
    [userBookmarks, saveBookmark, removeBookmark, initBookmarks],
  );
  return <UserBookmarkContext value={value}>{children}</UserBookmarkContext>;
}
