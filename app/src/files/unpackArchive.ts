import { createWriteStream } from 'node:fs';
import { mkdir } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { pipeline } from 'node:stream/promises';

import { openPromise, type Entry } from 'yauzl';

import { isInside } from './confinement.ts';

export class ArchiveEntryRefusedError extends Error {
  constructor(name: string) {
    super(`The archive holds an entry that leads out of its folder: ${name}`);
    this.name = 'ArchiveEntryRefusedError';
  }
}

/** Unpacks every entry of a zip archive into the folder, each as a stream, and answers their number. */
export async function unpackArchive(archivePath: string, folder: string): Promise<number> {
  const archive = await openPromise(archivePath);
  try {
    let entries = 0;
    for await (const entry of archive.eachEntry()) {
      const place = join(folder, entry.fileName);
      if (!isInside(place, folder)) throw new ArchiveEntryRefusedError(entry.fileName);
      if (isFolder(entry)) {
        await mkdir(place, { recursive: true });
      } else {
        await mkdir(dirname(place), { recursive: true });
        await pipeline(await archive.openReadStreamPromise(entry), createWriteStream(place));
      }
      entries += 1;
    }
    return entries;
  } finally {
    archive.close();
  }
}

function isFolder(entry: Entry): boolean {
  return entry.fileName.endsWith('/');
}
