import type { SessionRecord } from '@velmora/framework/session';
import { getObjectInStorage, setObjectInStorage } from '@velmora/framework/storage';

const SESSION = 'orielSession';
const ANSWER = 'ulmetAuthenticationResponse';

export interface TokenRecord {
  access_token: string;
  refresh_token: string;
  userId: string;
  sessionId: string;
  deviceId: string;
  contextId?: string;
  /** Seconds. */
  expires_in: number;
}

/** The identity service's answer to a sign-in or a refresh. */
export interface TokenAnswer {
  status: string;
  data?: TokenRecord;
}

interface StoredAnswer {
  data?: TokenAnswer;
}

/**
 * Keeps the session for the next refresh and for everyone who reads the token from it. Of the client's answer
 * only what the service sent is kept: the rest holds the request, and with it the password.
 */
export function keepSession(
  { data, status }: { data: TokenAnswer; status: number },
  token: TokenRecord,
): void {
  const session: SessionRecord = {
    currentToken: token.access_token,
    userId: token.userId,
    sessionId: token.sessionId,
    deviceId: token.deviceId,
    expiresAt: new Date(Date.now() + token.expires_in * 1000).toISOString(),
  };
  setObjectInStorage(SESSION, session);
  setObjectInStorage(ANSWER, { data, status });
}

export function readSession(): SessionRecord | null {
  return getObjectInStorage<SessionRecord>(SESSION);
}

export function readToken(): TokenRecord | undefined {
  return getObjectInStorage<StoredAnswer>(ANSWER)?.data?.data;
}

export function removeSession(): void {
  localStorage.removeItem(SESSION);
  localStorage.removeItem(ANSWER);
}
