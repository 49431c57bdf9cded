import { keepAsking } from '@velmora/framework/clients';
import { withoutSecrets } from '@velmora/framework/logging';
import { isEmpty } from '@velmora/framework/values';
import { useEffect, useState } from 'react';

import { getUser } from '../services/userAssets.ts';

/** Who uses the widgets, as the host tells it; empty fields stand for nobody. */
export interface UserConfig {
  userId: string;
  token: string;
}

export type UserCallback = () => UserConfig | null | undefined;

export type UserData = Record<string, unknown>;

/** The user's profile on the study-video site; null until it is there. */
export function useVantrelsUser(
  getUserConfig: UserCallback | undefined,
  env: string,
  init = true,
): { userData: UserData | null } {
  const [userData, setUserData] = useState<UserData | null>(null);
  useEffect(() => {
    const { userId, token } = getUserConfig?.() ?? {};
    if (!init || !userId || !token) return undefined;
    return keepAsking(
      () => getUser(userId, token, env),
      (profile) => !isEmpty(profile) && setUserData({ ...profile }),
      (error) => console.error('fail to get user', withoutSecrets(error)),
    );
  }, [getUserConfig, env, init]);
  return { userData };
}
