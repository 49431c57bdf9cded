import { joinPath, pathSeparator } from '@velmora/framework/connection';

/**
 * The path below the folder, one name a level. Names come from the service: none may hold a further level
 * or lead out of the folder.
 */
export function pathBelow(folder: string, ...names: (string | number | undefined)[]): string {
  const texts = names.map((name) => String(name ?? ''));
  const refused = texts.find((name) => name === '' || name === '.' || name === '..' || /[\\/\0]/.test(name));
  if (refused !== undefined) throw new Error(`Not a name for a file or folder: "${refused}"`);
  return joinPath(folder, ...texts);
}

/** Whether the path is the folder itself or lies below it. */
export function liesIn(path: string, folder: string): boolean {
  const isBelow = path.startsWith(folder + pathSeparator(folder));
  return path === folder || (isBelow && !path.split(/[\\/]/).includes('..'));
}

/** The last segment of the address's path as it is written there; empty without one. */
export function nameInAddress(address: string): string {
  return new URL(address).pathname.split('/').findLast(Boolean) ?? '';
}
