const NOWHERE = 'https://nowhere.invalid';

/** The parameters of a query, without those that have no value. */
export type AddressQuery = Readonly<Record<string, string | number | null | undefined>>;

/**
 * An address below another one: names from outside become segments of the path, and the query joins the one that
 * is there. Takes paths of a site as well as whole addresses.
 */
export function buildAddress(
  base: string,
  segments: readonly (string | null | undefined)[] = [],
  query: AddressQuery = {},
): string {
  const address = new URL(base, NOWHERE);
  const names = segments.flatMap((name) => (name ? [encodeSegment(name)] : []));
  if (names.length > 0) address.pathname = [address.pathname.replace(/\/$/, ''), ...names].join('/');
  for (const [name, value] of Object.entries(query)) {
    if (value !== undefined && value !== null && value !== '') address.searchParams.set(name, String(value));
  }
  return address.origin === NOWHERE ? address.href.slice(NOWHERE.length) : address.href;
}

/** Dots alone would lead up or nowhere, however they are escaped. */
function encodeSegment(name: string): string {
  return /^\.+$/.test(name) ? '_' : encodeURIComponent(name);
}
