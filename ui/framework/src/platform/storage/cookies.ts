const TEN_HOURS = 36_000_000;

/** When a cookie that is set now ends. */
export function getExpireTime(): string {
  return new Date(Date.now() + TEN_HOURS).toUTCString();
}

export function getCookie(name: string): string | null {
  const start = `${name}=`;
  const cookie = document.cookie
    .split(';')
    .map((piece) => piece.trimStart())
    .find((piece) => piece.startsWith(start));
  return cookie === undefined ? null : cookie.slice(start.length);
}
