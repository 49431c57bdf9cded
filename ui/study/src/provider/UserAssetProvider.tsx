import { withoutSecrets } from '@velmora/framework/logging';
import { createContext, type ReactNode, useCallback, useContext, useEffect, useMemo, useState } from 'react';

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

/** What the user has done with the assets of the channel. */
export function UserAssetProvider({ env, channelId, userConfig, init, children }: ChannelUserProps) {
  const [userAssetMetadata, setMetadata] = useState<MarksByAsset | null>(null);
  const { token } = userConfig;

  useEffect(() => {
    if (!init || !channelId || !token) return undefined;
    let isCurrent = true;
    fetchUserCourse(env, token, channelId).then(
      ({ assets }) => isCurrent && setMetadata(assets ?? null),
      (error: unknown) => console.warn('Marks on study videos are missing:', withoutSecrets(error)),
    );
    return () => {
      isCurrent = false;
    };
  }, [init, env, channelId, token]);

  const updateAssetMetadata = useCallback(
    (id: string, marks: AssetMarks) => setMetadata((all) => ({ ...all, [id]: { ...all?.[id], ...marks } })),
    [],
  );
  const value = useMemo(
    () => ({ userAssetMetadata, updateAssetMetadata }),
    [userAssetMetadata, updateAssetMetadata],
  );
  return <UserAssetContext value={value}>{children}</UserAssetContext>;
}
