import { leavePage } from '../platform/addresses/leavePage.ts';
import { FrameworkConfig } from '../platform/environment/frameworkConfig.ts';
import { getLogger } from '../platform/logging/logger.ts';
import { isGhostAccount } from './account.ts';
import type { AuthService, AuthStrategy } from './authService.ts';
import type { OrielSession } from './orielSession.ts';
import { sessionScriptAddress } from './sessionScriptAddress.ts';
import { clearDalvoSyllabusDB } from './syllabusDatabase.ts';

const LOGIN_LEVEL = 100;
const SCRIPT_RETRY_DELAY = 30_000;
/** Milliseconds that requests wait for the session script, which a silent service never sends. */
const SCRIPT_PATIENCE = 30_000;

/** What a sign-in under way leaves: this mark, and the secret by which the session script knows its answer. */
const LOGIN_KEYS = ['orielLoginPending', 'orielLoginState'] as const;

/** Each pair holds one sorting of the shelf: the second entry means nothing without the first. */
const SORTING_KEYS = [
  ['sortByActive', 'activeValue'],
  ['sortByInactive', 'inactiveValue'],
] as const;

/** Whether this window left for the identity service's sign-in page and has not taken up the answer yet. */
export function isLoginPending(): boolean {
  return sessionStorage.getItem(LOGIN_KEYS[0]) !== null;
}

/** Signs in and out through the identity service's session script. */
export class SessionAuthStrategy implements AuthStrategy {
  isInitialized = false;
  clientId: string | null = null;
  readonly authService: AuthService;
  private scriptLoaded: Promise<void> = Promise.resolve();
  private isLoggingIn = false;
  private isSubscribed = false;
  /** Answers to what was asked before a sign-out come too late. */
  private signOuts = 0;

  constructor(authService: AuthService) {
    this.authService = authService;
  }

  init(callback: () => void): void {
    if (this.isInitialized) return;
    this.isInitialized = true;
    this.clientId = this.authService.getClientId();
    if (window.orielSession) {
      this.login(location.href);
      callback();
      return;
    }
    this.start(callback);
  }

  login(address: string): void {
    const session = window.orielSession;
    // Requests that are refused together ask for one login each; the running one serves them all.
    if (!session || this.isLoggingIn || this.isSignedOut()) return;
    this.isLoggingIn = true;
    sessionStorage.setItem(LOGIN_KEYS[0], 'true');
    const asked = this.signOuts;
    session.login(address, LOGIN_LEVEL, (status, token) => {
      if (asked !== this.signOuts) return;
      this.isLoggingIn = false;
      if (status === session.Success) this.adoptLogin(session, token);
      else this.endFailedLogin(session);
    });
  }

  logout(redirect: unknown = false): void {
    this.signOuts += 1;
    this.isLoggingIn = false;
    const session = window.orielSession;
    for (const [key, value] of SORTING_KEYS) {
      if (sessionStorage.getItem(key) === null) continue;
      sessionStorage.removeItem(key);
      sessionStorage.removeItem(value);
    }
    for (const key of LOGIN_KEYS) sessionStorage.removeItem(key);
    this.clearDalvoSyllabusDB();

    if (window.isSSIEnabled && !session) return;
    const target = window.isSSIEnabled ? this.getShopTarget() : this.getSignOutTarget();
    if (session) session.logout(target);
    else if (target) leavePage(target);
    if (redirect) this.redirectURL(target);
  }

  async getToken(): Promise<string> {
    await this.scriptLoaded;
    const session = window.orielSession;
    if (!session) throw new Error('There is no identity session to take a token from.');
    return new Promise((resolve, reject) => {
      session.getToken((error, token) => {
        if (token) resolve(token);
        else reject(error instanceof Error ? error : new Error('The identity session gave no token.'));
      });
    });
  }

  redirectURL(address: string): void {
    if (address) leavePage(address);
    else location.reload();
  }

  getGhostAccountLogoutUrl(): string {
    return FrameworkConfig.get('TPI_LOGOUT_URL')
      .replaceAll('{ULMET_BASE_URL}', () => FrameworkConfig.get('ULMET_BASE_URL'))
      .replaceAll('{CLIENT_ID}', () => this.authService.getClientId() ?? '');
  }

  clearDalvoSyllabusDB(): void {
    clearDalvoSyllabusDB();
  }

  /** A request that was refused before the sign-out leads nobody away from the sign-in page. */
  private isSignedOut(): boolean {
    return this.signOuts > 0 && !this.authService.storeRegistry.getStore('user')?.isAuthenticated;
  }

  private start(callback: () => void): void {
    const loaded = this.loadScript().then(
      () => {
        this.startSession();
        callback();
      },
      (error: unknown) => {
        getLogger('SessionAuthStrategy').warn(error);
        // The kept session serves until the network is back.
        setTimeout(() => this.start(callback), SCRIPT_RETRY_DELAY);
      },
    );
    const patience = new Promise<void>((resolve) => void setTimeout(resolve, SCRIPT_PATIENCE));
    this.scriptLoaded = Promise.race([loaded, patience]);
  }

  private loadScript(): Promise<void> {
    const script = document.createElement('script');
    script.src = sessionScriptAddress(FrameworkConfig.get('ULMET_BASE_URL'));
    return new Promise((resolve, reject) => {
      script.addEventListener('load', () => resolve());
      script.addEventListener('error', () => {
        script.remove();
        reject(new Error('The identity session script cannot be loaded.'));
      });
      document.head.append(script);
    });
  }

  private startSession(): void {
    window.orielSession?.initialize(this.clientId, {
      monitorUserActivity: true,
      sessionIdleTimeoutWarningSeconds: 300,
      useDefaultIdleTimoutWarningPopup: false,
      requireLogin: true,
      useJwt: true,
      checkSessionMilliseconds: 3000,
      sessionIdleTimeoutSeconds: this.authService.getSessionDuration(),
      autoRefresh: true,
    });
    this.login(location.href);
  }

  private adoptLogin(session: OrielSession, token: string): void {
    sessionStorage.removeItem(LOGIN_KEYS[0]);
    this.authService.setAuthenticated(session.userId(), token, session.getContextId());
    if (this.isSubscribed) return;
    this.isSubscribed = true;
    session.on('RefreshEvent', (event) => {
      const isSignedIn = this.authService.storeRegistry.getStore('user')?.isAuthenticated;
      if (event?.data && isSignedIn) this.authService.setUserToken(event.data);
    });
    if (this.authService.enableSessionTimedOutEvent) {
      session.on('SessionTimedOutEvent', (redirect) => this.logout(redirect));
    }
  }

  private endFailedLogin(session: OrielSession): void {
    sessionStorage.removeItem(LOGIN_KEYS[0]);
    session.logout(window.isSSIEnabled ? this.getShopTarget() : '');
  }

  private getShopTarget(): string {
    return isGhostAccount() ? this.getGhostAccountLogoutUrl() : FrameworkConfig.get('SSI_VOKKER_SIGNIN_URL');
  }

  private getSignOutTarget(): string {
    const user = this.authService.storeRegistry.getStore('user');
    if (isGhostAccount()) return this.getGhostAccountLogoutUrl();
    if (user?.isPellumUser) return FrameworkConfig.get('VOKKER_SIGNIN_URL');
    return new URLSearchParams(location.search).get('cp') === '1' ? FrameworkConfig.get('CP_URL') : '';
  }
}
