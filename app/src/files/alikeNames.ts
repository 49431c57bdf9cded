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
  const forms = formsOf(basename(path));
  const formsInSmall = forms.map((form) => form.toLowerCase());
  const names = await readdir(folder).catch((): string[] => []);
  const name =
    names.find((one) => formsOf(one).some((form) => forms.includes(form))) ??
    names.find((one) => formsOf(one).some((form) => formsInSmall.includes(form.toLowerCase())));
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

/** A name as it is written, and without its escapes. */
function formsOf(name: string): string[] {
  return [name, decodePath(name)].map((form) => form.normalize());
}

/** The path as it is where its escapes make no sense. */
export function decodePath(path: string): string {
  try {
    return decodeURIComponent(path);
  } catch {
    return path;
  }
}
