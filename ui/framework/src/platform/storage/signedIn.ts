import { getObjectInStorage } from './bookStorage.ts';

export interface SignedIn {
  userId: string | undefined;
  /** The access token as it is now: it changes while the page is open. */
  token: string | undefined;
}

/** Who is signed in, by the records that every window of the user shares. Nobody's fields are undefined. */
export function getSignedIn(): SignedIn {
  const session = getObjectInStorage<{ currentToken?: string }>('orielSession');
  const user = getObjectInStorage<{ id?: string }>('tarvikUsers');
  return { userId: user?.id || undefined, token: session?.currentToken || undefined };
}
