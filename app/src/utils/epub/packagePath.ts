import { decodeEscapes } from '@velmora/framework/connection';

/**
 * A path inside a publication with its dot segments and repeated separators resolved. Parent segments that
 * climb above the top are kept.
 */
export function normalizePackagePath(path: string): string {
  const segments: string[] = [];
  for (const segment of path.split(/[\\/]/)) {
    if (segment === '' || segment === '.') continue;
    if (segment === '..' && segments.length > 0 && segments.at(-1) !== '..') segments.pop();
    else segments.push(segment);
  }
  return segments.join('/');
}

/** What a document of the package refers to, as a path from the package root; a fragment stays. */
export function resolveFromDocument(documentHref: string, reference: string): string {
  const isOnTheWeb = /^[a-z][a-z\d+.-]*:/i.test(reference);
  if (isOnTheWeb) return reference;
  const [, path = '', fragment = ''] = /^([^#]*)(.*)$/s.exec(reference) ?? [];
  if (path === '') return normalizePackagePath(documentHref) + fragment;
  return normalizePackagePath(`${documentHref}/../${path}`) + fragment;
}

/** The path of a file of the publication from its top, above which nothing leads. */
export function toFilePath(path: string): string {
  return normalizePackagePath(path).replace(/^(\.\.(\/|$))+/, '');
}

/**
 * The names under which a file may be stored that the package names in this way: as written, without dot
 * segments, and without percent-escapes and loose accents.
 */
export function storedNames(name: string): string[] {
  const direct = toFilePath(name);
  return [...new Set([name, direct, decodeEscapes(direct).normalize()])];
}
