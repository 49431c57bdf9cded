import { randomBytes } from 'node:crypto';
import { rmSync, statfsSync, statSync, truncateSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** What the browser needs for one start. */
const SIZE = 1024 * 1024;
const STARTS = 8;

/**
 * Sets room for some starts aside on the disk of the user's data, and gives back that for one when there is no
 * other. On a disk without any the browser takes what its pages have stored for damaged, and empties it: the
 * session, the drafts.
 */
export function keepSpareRoom(dataFolder: string, findFree = freeSpace): void {
  const room = join(dataFolder, 'room');
  try {
    const free = findFree(dataFolder);
    const kept = statSync(room, { throwIfNoEntry: false })?.size ?? 0;
    // Some disks store what repeats itself in next to nothing.
    if (free > 2 * STARTS * SIZE && kept < STARTS * SIZE) writeFileSync(room, randomBytes(STARTS * SIZE));
    if (free < SIZE && kept > 0) truncateSync(room, Math.max(0, kept - SIZE));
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
