import { env } from '../environment/env.ts';

/** The query without the parameters of this name; "?" alone when nothing else is left. */
export function removeQueryParameterbyName(name: string, query = location.search): string {
  if (!name) return query;
  const text = query.split('?')[1];
  if (!text) return '';
  const kept = text.split('&').filter((parameter) => parameter.split('=')[0] !== name);
  return `?${kept.join('&')}`;
}

/** Takes a parameter "name=value" whose value is encoded already. */
export function addQueryParameter(parameter: string, address = location.href): string {
  if (!parameter) return address;
  const [page, query] = address.split('?');
  return `${page}?${query ? `${query}&` : ''}${parameter}`;
}

export function getQueryParameterbyName(name: string, query = location.search): string | null {
  return new URLSearchParams(query).get(name);
}

export function isQueryParamAvailable(name: string, value: string): boolean {
  return getQueryParameterbyName(name) === value;
}

/** A content path as an address of the web application, with a closing "/". */
export function getAbsolutePath(path?: string | null): string | null {
  if (!path) return null;
  const start = path.startsWith('/') ? '' : '/';
  const end = path.endsWith('/') ? '' : '/';
  return env.PLUS_URL + start + path + end;
}
