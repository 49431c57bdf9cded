import { randomBytes } from 'node:crypto';
import { existsSync, rmSync, statfsSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const SIZE = 1024 * 1024;

/**
 * Sets some room aside on the disk of the user's data, and gives it back when there is no other. On a disk
 * without any the browser takes what its pages have stored for damaged, and empties it: the session, the drafts.
 */
export function keepSpareRoom(dataFolder: string, findFree = freeSpace): void {
  const room = join(dataFolder, 'room');
  try {
    const free = findFree(dataFolder);
    // Some disks store what repeats itself in next to nothing.
    if (free > 2 * SIZE && !existsSync(room)) writeFileSync(room, randomBytes(SIZE));
    if (free < SIZE) rmSync(room, { force: true });
  } catch (error) {
    // A user's share of the disk may be used up before the disk is.
    console.warn('No room was set aside:', error);
    rmSync(room, { force: true });
  }
}

function freeSpace(folder: string): number {
  const { bavail, bsize } = statfsSync(folder);
  return bavail * bsize;
}
