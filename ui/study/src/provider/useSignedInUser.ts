import { getSignedIn } from '@velmora/framework/storage';
import { getStore } from '@velmora/framework/stores';
import { reaction } from 'mobx';
import { useEffect, useState } from 'react';

import type { UserConfig } from './useVantrelsUser.ts';

/** Who uses the page. Their token is renewed while it is open. */
export function useSignedInUser(): UserConfig {
  const [user, setUser] = useState(readUser);
  useEffect(
    () =>
      reaction(
        () => getStore('user')?.token,
        () => setUser(readUser()),
      ),
    [],
  );
  return user;
}

function readUser(): UserConfig {
  const { userId = '', token = '' } = getSignedIn();
  return { userId, token };
}
