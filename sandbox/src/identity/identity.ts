import type { ServiceRequest } from '../http.ts';
import { type Account, Accounts } from './accounts.ts';
import { Sessions } from './sessions.ts';

export interface Identity {
  accounts: Accounts;
  sessions: Sessions;
}

const opened = new Map<string, Identity>();

/** The accounts and sessions of a service, shared by all its parts. */
export function openIdentity(dataFolder: string): Identity {
  const known = opened.get(dataFolder);
  if (known) return known;
  const identity = { accounts: new Accounts(dataFolder), sessions: new Sessions(dataFolder) };
  opened.set(dataFolder, identity);
  return identity;
}

/** The account whose access token the request carries; undefined calls for the answer 401. */
export function findAccount(
  dataFolder: string,
  { headers }: Pick<ServiceRequest, 'headers'>,
): Account | undefined {
  const { accounts, sessions } = openIdentity(dataFolder);
  const header = headers.authorization ?? String(headers['x-authorization'] ?? '');
  return accounts.find(sessions.userOf(header.replace(/^Bearer /i, '')));
}
