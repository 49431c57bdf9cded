interface CookieRecord {
  name: string;
  value: string;
  domain?: string;
}

/** A cookie that the servers of some media ask for. */
export function setCookie(page: Document, cookie: CookieRecord | boolean | undefined): void {
  if (!cookie || cookie === true) return;
  const { name, value, domain } = cookie;
  page.cookie = `${name}=${value}; path=/${domain ? `; domain=${domain}` : ''}`;
}

/** Takes the cookie of that name from the page's address, and nothing else that stands there. */
export function takeCookie(page: Document, name: string | false | undefined): void {
  const value = name && new URL(page.URL).searchParams.get(name);
  // What follows a semicolon would be a setting of the cookie.
  if (name && value && !/[;,\s]/.test(value)) setCookie(page, { name, value });
}
