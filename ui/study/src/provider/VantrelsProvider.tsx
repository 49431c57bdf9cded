import { createContext, type ReactNode, useCallback, useContext, useMemo, useState } from 'react';

import { DEFAULT_ENVIRONMENT } from '../services/addresses.ts';
import { UserAssetProvider } from './UserAssetProvider.tsx';
import { UserBookmarkProvider } from './UserBookmarkProvider.tsx';
import { type UserConfig, type UserData, useVantrelsUser } from './useVantrelsUser.ts';

interface VantrelsContextValue {
  env: string;
  channelId: string;
  userConfig: UserConfig | null;
  userData: UserData | null;
  /** Asks for what the user has done with the channel's assets; called by widgets that show it. */
  initProvider: () => void;
}

const VantrelsContext = createContext<VantrelsContextValue>({
  env: DEFAULT_ENVIRONMENT,
  channelId: '',
  userConfig: null,
  userData: null,
  initProvider: () => {},
});

export const useVantrelsContext = () => useContext(VantrelsContext);

interface VantrelsProviderProps {
  env?: string;
  channelId?: string;
  user: UserConfig;
  children: ReactNode;
}

/** Tells all widgets below it the channel and its user, and what the user has done there. */
export function VantrelsProvider({
  env = DEFAULT_ENVIRONMENT,
  channelId = '',
  user: { userId, token },
  children,
}: VantrelsProviderProps) {
  const [init, setInit] = useState(false);
  // A new record of the same user changes nothing.
  const userConfig = useMemo(() => ({ userId, token }), [userId, token]);
  const getUserConfig = useCallback(() => userConfig, [userConfig]);
  const { userData } = useVantrelsUser(getUserConfig, env, init);
  const initProvider = useCallback(() => setInit(true), []);
  const value = useMemo(
    () => ({ env, channelId, userConfig, userData, initProvider }),
    [env, channelId, userConfig, userData, initProvider],
  );
  const shared = { env, channelId, userConfig, userData, init };
  return (
    <VantrelsContext value={value}>
      <UserAssetProvider {...shared}>
        <UserBookmarkProvider {...shared}>{children}</UserBookmarkProvider>
      </UserAssetProvider>
    </VantrelsContext>
  );
}
