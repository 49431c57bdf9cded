import type { DevtoolsPipe } from './devtoolsPipe.ts';
import type { PageSession } from './pageSession.ts';

export interface Cookie {
  url: string;
  name: string;
  value: string;
  domain?: string;
  path?: string;
  /** Seconds since 1970; a session cookie without it. */
  expires?: number;
  sameSite?: 'None' | 'Lax' | 'Strict';
  httpOnly?: boolean;
}

interface StoredCookie {
  name: string;
  value: string;
  domain: string;
  path: string;
  secure: boolean;
}

/** The cookies that all windows share. */
export class CookieStore {
  private readonly pipe: DevtoolsPipe;
  /** Single cookies are removed through a page. */
  private readonly anyPage: () => PageSession;

  constructor(pipe: DevtoolsPipe, anyPage: () => PageSession) {
    this.pipe = pipe;
    this.anyPage = anyPage;
  }

  async set(cookie: Cookie): Promise<void> {
    const isSecure = cookie.url.startsWith('https:');
    // The browser drops a cookie for other sites' pages unless it is secure, and reports success.
    const sameSite = cookie.sameSite === 'None' && !isSecure ? undefined : cookie.sameSite;
    await this.pipe.send('Storage.setCookies', { cookies: [{ ...cookie, sameSite, secure: isSecure }] });
  }

  /** Removes the cookies of that name that the browser would send to the address. */
  async remove(address: string, name: string): Promise<void> {
    // Asked by address, the browser would leave those that are meant for a whole domain.
    for (const { domain, path, ...cookie } of await this.findFor(address)) {
      if (cookie.name !== name) continue;
      await this.anyPage().send('Network.deleteCookies', { name, domain, path });
    }
  }

  async valueFor(address: string, name: string): Promise<string | undefined> {
    return (await this.findFor(address)).find((cookie) => cookie.name === name)?.value;
  }

  /** The Cookie header that the browser would send to the address; empty without any. */
  async headerFor(address: string): Promise<string> {
    return (await this.findFor(address)).map(({ name, value }) => `${name}=${value}`).join('; ');
  }

  private async findFor(address: string): Promise<StoredCookie[]> {
    const { hostname, pathname, protocol } = new URL(address);
    const { cookies } = await this.pipe.send<{ cookies: StoredCookie[] }>('Storage.getCookies');
    return cookies.filter(({ domain, path, secure }) => {
      const isHost = domain.startsWith('.')
        ? hostname === domain.slice(1) || hostname.endsWith(domain)
        : hostname === domain;
      const isPath = path === '/' || pathname === path || pathname.startsWith(path.replace(/\/?$/, '/'));
      return isHost && isPath && (!secure || protocol === 'https:');
    });
  }
}
