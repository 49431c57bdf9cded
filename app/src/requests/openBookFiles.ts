import { join, relative, sep } from 'node:path';

import { findInFolders } from '../files/alikeNames.ts';
import { isInside } from '../files/confinement.ts';
import type { MainValues } from '../settings/mainValues.ts';

/**
 * The addresses of a book end at its root: one that climbs higher means a file below the root, as on the web.
 * Here such an address has led out of the open book's folder.
 */
export async function findClimbedFile(values: MainValues, path: string): Promise<string | undefined> {
  const folder = values.get('bookContentPath');
  if (!folder || isInside(path, folder)) return undefined;
  const names = relative(folder, path).split(sep);
  return findInFolders(join(folder, ...names.filter((name) => name !== '..')), [folder]);
}

/** The file itself, or the one that the open book names in its place since no browser shows it. */
export async function findShownFile(values: MainValues, file: string): Promise<string> {
  const folder = values.get('bookContentPath');
  const { standIns = {} } = values.get('CURRENT_BOOK') ?? {};
  if (!folder || !isInside(file, folder)) return file;
  const name = relative(folder, file).replaceAll(sep, '/');
  const standIn = Object.hasOwn(standIns, name) ? standIns[name] : undefined;
  return (standIn && (await findInFolders(join(folder, standIn), [folder]))) || file;
}
