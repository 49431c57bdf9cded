interface SessionOptions {
  monitorUserActivity: boolean;
  sessionIdleTimeoutWarningSeconds: number;
  /** Spelt so by the session script. */
  useDefaultIdleTimoutWarningPopup: boolean;
  requireLogin: boolean;
  useJwt: boolean;
  checkSessionMilliseconds: number;
  sessionIdleTimeoutSeconds: number;
  autoRefresh: boolean;
}

interface SessionEvents {
  /** A new token, under `data`. */
  RefreshEvent: { data?: string } | undefined;
  /** Its value is taken as the wish to leave the page. */
  SessionTimedOutEvent: unknown;
}

/** The page object that the identity service's session script provides. */
export interface OrielSession {
  readonly Success: unknown;
  initialize(clientId: string | null, options: SessionOptions): void;
  login(address: string, level: number, callback: (status: unknown, token: string) => void): void;
  logout(address: string): void;
  getToken(callback: (error: unknown, token?: string) => void): void;
  userId(): string;
  getContextId(): string;
  on<Name extends keyof SessionEvents>(name: Name, handler: (event: SessionEvents[Name]) => void): void;
}

/** The session as the page's local storage keeps it, under the same name. */
export interface SessionRecord {
  currentToken: string;
  userId: string;
  sessionId: string;
  deviceId: string;
  /** ISO 8601, in UTC. */
  expiresAt: string;
}

declare global {
  interface Window {
    orielSession?: OrielSession;
    /** Set by pages of the shop site, whose sign-in page a sign-out leads to. */
    isSSIEnabled?: boolean;
  }
}
