import { realpath } from 'node:fs/promises';
import { dirname, isAbsolute, relative, resolve } from 'node:path';

export class PathRefusedError extends Error {
  readonly path: string;

  constructor(path: string) {
    super(`Path outside the application's folders: ${path}`);
    this.name = 'PathRefusedError';
    this.path = path;
  }
}

/** Whether the path is the folder itself or lies inside it, as written. */
export function isInside(path: string, folder: string): boolean {
  const way = relative(folder, path);
  return way === '' || (!isAbsolute(way) && way !== '..' && !/^\.\.[\\/]/.test(way));
}

/**
 * The path without detours when it lies inside one of the folders, links followed. What does not exist yet
 * counts by the nearest folder above it that does.
 */
export async function confine(path: string, folders: readonly string[]): Promise<string> {
  if (!isAbsolute(path) || path.includes('\0')) throw new PathRefusedError(path);
  const wanted = resolve(path);
  const real = await realPlace(wanted);
  for (const folder of folders) {
    if (isInside(wanted, resolve(folder)) && isInside(real, await realPlace(resolve(folder)))) return wanted;
  }
  throw new PathRefusedError(path);
}

async function realPlace(path: string): Promise<string> {
  try {
    return await realpath(path);
  } catch {
    const above = dirname(path);
    return above === path ? path : resolve(await realPlace(above), relative(above, path));
  }
}
