/**
 * Whether a page may go to an address that came from outside: http, https, or a path of the application.
 * The browser itself reads the address, as it also drops line breaks and takes "\" for "/": "/\example.org"
 * is another host, not a path.
 */
export function isSafeAddress(address: string): boolean {
  if (/^https?:\/\//i.test(address)) return URL.canParse(address);
  if (!address.startsWith('/')) return false;
  const base = 'https://application.invalid';
  return URL.canParse(address, base) && new URL(address, base).origin === base;
}
