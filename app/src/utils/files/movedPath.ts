import { lastSegment, pathSeparator } from '@velmora/framework/connection';

/**
 * Where the path leads now. Paths were stored whole, and the folder that they lead into may have moved since: a
 * restored backup, a renamed account. The name is that of what lies in the folder and above the file.
 */
export function findMovedPath(path: string, folder: string, name: string): string {
  const start = folder + pathSeparator(folder);
  if (path.startsWith(start)) return path;
  const formerStart = `/${lastSegment(folder)}/`;
  const place = path.replaceAll('\\', '/').indexOf(formerStart + name);
  return place < 0 ? path : start + path.slice(place + formerStart.length);
}
