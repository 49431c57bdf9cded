import type { Route, ServiceReply, ServiceRequest } from '../http.ts';
import { type Account, Accounts } from './accounts.ts';
import { Sessions } from './sessions.ts';

export const SIGNED_OUT: ServiceReply = { status: 401, body: { message: 'Sign in first.' } };

/** The accounts and sessions of a service, shared by all its parts. */
export class Identity {
  readonly accounts: Accounts;
  readonly sessions: Sessions;

  constructor(dataFolder: string) {
    this.accounts = new Accounts(dataFolder);
    this.sessions = new Sessions(dataFolder);
  }

  /** The account whose access token the request carries; undefined calls for the answer `SIGNED_OUT`. */
  findAccount(request: Pick<ServiceRequest, 'headers'>): Account | undefined {
    return this.accounts.find(this.sessions.userOf(readAccessToken(request)));
  }

  /** The answer to signed-in users; others are told to sign in. */
  answer(
    answer: (account: Account, request: ServiceRequest) => ServiceReply | Promise<ServiceReply>,
  ): Route['answer'] {
    return (request) => {
      const account = this.findAccount(request);
      return account ? answer(account, request) : SIGNED_OUT;
    };
  }
}

export function readAccessToken({ headers }: Pick<ServiceRequest, 'headers'>): string {
  const header = headers.authorization ?? String(headers['x-authorization'] ?? '');
  return header.replace(/^Bearer /i, '');
}
