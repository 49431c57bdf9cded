import { existsSync } from 'node:fs';
import { readdir } from 'node:fs/promises';
import { basename, dirname, join } from 'node:path';

import { confine } from './confinement.ts';

/**
 * The file or folder at the path, or else one whose path is written otherwise: books name their files escaped or
 * plain, some archives hold letters and accents apart, and many makers have disks to which the case of letters is
 * nothing. A name stays a name: none becomes a way to elsewhere.
 */
export async function findAlike(path: string): Promise<string | undefined> {
  if (existsSync(path)) return path;
  const above = dirname(path);
  const folder = above === path ? undefined : await findAlike(above);
  if (!folder) return undefined;
  const wanted = toPlainName(basename(path));
  const names = await readdir(folder).catch((): string[] => []);
  const alike = names.filter((name) => toPlainName(name).toLowerCase() === wanted.toLowerCase());
  const name = alike.find((one) => toPlainName(one) === wanted) ?? alike[0];
  return name && join(folder, name);
}

/** As `findAlike`; none outside the folders. */
export async function findInFolders(path: string, folders: readonly string[]): Promise<string | undefined> {
  try {
    const found = await findAlike(await confine(path, folders));
    return found && (await confine(found, folders));
  } catch {
    return undefined;
  }
}

function toPlainName(name: string): string {
  try {
    return decodeURIComponent(name).normalize();
  } catch {
    return name.normalize();
  }
}
