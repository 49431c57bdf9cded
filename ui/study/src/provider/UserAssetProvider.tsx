import { keepAsking } from '@velmora/framework/clients';
import { withoutSecrets } from '@velmora/framework/logging';
import {
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useRef,
  useState,
} from 'react';

import { type AssetMarks, fetchUserCourse } from '../services/userAssets.ts';
import type { UserConfig, UserData } from './useVantrelsUser.ts';

export interface ChannelUserProps {
  env: string;
  channelId: string;
  userConfig: UserConfig;
  userData: UserData | null;
  /** A widget wants to know. */
  init: boolean;
  children: ReactNode;
}

type MarksByAsset = Readonly<Record<string, AssetMarks>>;

interface UserAssetValue {
  userAssetMetadata: MarksByAsset | null;
  updateAssetMetadata: (assetId: string, marks: AssetMarks) => void;
}

const UserAssetContext = createContext<UserAssetValue>({
  userAssetMetadata: null,
  updateAssetMetadata: () => {},
});

export const useUserAssetContext = () => useContext(UserAssetContext);

const withMarks = (all: MarksByAsset | null, [id, marks]: readonly [string, AssetMarks]) => ({
  ...all,
  [id]: { ...all?.[id], ...marks },
});

/** What the user has done with the assets of the channel. */
export function UserAssetProvider({ env, channelId, userConfig, init, children }: ChannelUserProps) {
  const [userAssetMetadata, setMetadata] = useState<MarksByAsset | null>(null);
  /** Marks that the service had after it was asked for them all. */
  const newer = useRef(new Map<string, AssetMarks>());
  const { token } = userConfig;

  useEffect(() => {
    if (!init || !channelId || !token) return undefined;
    newer.current.clear();
    return keepAsking(
      () => fetchUserCourse(env, token, channelId),
      ({ assets }) => setMetadata([...newer.current].reduce(withMarks, assets ?? null)),
      (error) => console.warn('Marks on study videos are missing:', withoutSecrets(error)),
    );
  }, [init, env, channelId, token]);

  const updateAssetMetadata = useCallback((id: string, marks: AssetMarks) => {
    newer.current.set(id, { ...newer.current.get(id), ...marks });
    setMetadata((all) => withMarks(all, [id, marks]));
  }, []);
  const value = useMemo(
    () => ({ userAssetMetadata, updateAssetMetadata }),
    [userAssetMetadata, updateAssetMetadata],
  );
  return <UserAssetContext value={value}>{children}</UserAssetContext>;
}
