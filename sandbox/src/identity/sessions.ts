import { createHash, randomBytes, randomUUID } from 'node:crypto';

import { State } from '../state.ts';

const DEFAULT_LIFETIME = 3600;
const CODE_LIFETIME = 60_000;
/** So long an expired token still tells which session a sign-out means. */
const TOKEN_MEMORY = 86_400_000;

interface Session {
  userId: string;
  deviceId: string;
  refreshKey: string;
  /** From the hash of each access token to the time at which it expires. */
  tokens: Record<string, number>;
}

export interface TokenRecord {
  access_token: string;
  refresh_token: string;
  userId: string;
  sessionId: string;
  deviceId: string;
  contextId: string;
  expires_in: number;
}

/** Who is signed in. Tokens are kept as hashes only. */
export class Sessions {
  /** Seconds for which new tokens are good. */
  lifetime = DEFAULT_LIFETIME;
  private readonly sessions: State<Record<string, Session>>;
  private readonly codes = new Map<string, { userId: string; expiresAt: number }>();

  constructor(dataFolder: string) {
    this.sessions = new State(dataFolder, 'sessions', {});
  }

  open(userId: string): TokenRecord {
    const sessionId = randomUUID();
    // One refresh token for the whole session: windows that refresh at once do not lock each other out.
    const refreshToken = `${sessionId}.${newSecret()}`;
    return this.sessions.change((sessions) => {
      const session: Session = { userId, deviceId: randomUUID(), refreshKey: hash(refreshToken), tokens: {} };
      sessions[sessionId] = session;
      return this.issue(sessionId, session, refreshToken);
    });
  }

  refresh(refreshToken: string): TokenRecord | undefined {
    const sessionId = this.sessionOf(refreshToken);
    if (!sessionId) return undefined;
    return this.sessions.change((sessions) => this.issue(sessionId, sessions[sessionId]!, refreshToken));
  }

  userOf(accessToken: string): string | undefined {
    const key = hash(accessToken);
    return Object.values(this.sessions.value).find(({ tokens }) => (tokens[key] ?? 0) > Date.now())?.userId;
  }

  /** Ends the session that the access or refresh token belongs to. */
  end(token: string): void {
    const key = hash(token);
    this.sessions.change((sessions) => {
      for (const [id, session] of Object.entries(sessions)) {
        if (session.refreshKey === key || key in session.tokens) delete sessions[id];
      }
    });
  }

  /** A word that the page that asked for the sign-in exchanges for its tokens, once. */
  createCode(userId: string): string {
    const code = newSecret();
    this.codes.set(code, { userId, expiresAt: Date.now() + CODE_LIFETIME });
    return code;
  }

  redeem(code: string): TokenRecord | undefined {
    const known = this.codes.get(code);
    this.codes.delete(code);
    return known && known.expiresAt > Date.now() ? this.open(known.userId) : undefined;
  }

  private sessionOf(refreshToken: string): string | undefined {
    const id = refreshToken.split('.', 1)[0]!;
    return this.sessions.value[id]?.refreshKey === hash(refreshToken) ? id : undefined;
  }

  private issue(sessionId: string, session: Session, refreshToken: string): TokenRecord {
    const accessToken = newSecret();
    const now = Date.now();
    const known = Object.entries(session.tokens).filter(([, expiresAt]) => expiresAt > now - TOKEN_MEMORY);
    session.tokens = { ...Object.fromEntries(known), [hash(accessToken)]: now + this.lifetime * 1000 };
    return {
      access_token: accessToken,
      refresh_token: refreshToken,
      userId: session.userId,
      sessionId,
      deviceId: session.deviceId,
      contextId: `context-${session.userId}`,
      expires_in: this.lifetime,
    };
  }
}

function newSecret(): string {
  return randomBytes(32).toString('base64url');
}

function hash(secret: string): string {
  return createHash('sha256').update(secret).digest('hex');
}
