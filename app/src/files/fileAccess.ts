import { randomUUID } from 'node:crypto';
import { createWriteStream } from 'node:fs';
import { lstat, mkdir, readdir, rename, rm, statfs } from 'node:fs/promises';
import { dirname } from 'node:path';
import type { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';

import type { FileFacts } from '@velmora/contract';

import { confine, isInside } from './confinement.ts';
import { unpackArchive } from './unpackArchive.ts';

export interface FileFolders {
  /** Folders whose files pages may read and change. */
  writable: readonly string[];
  /** Folders whose files pages may only read. */
  readable: readonly string[];
}

/** The pages' access to files, confined to the folders that it is given. */
export class FileAccess {
  private readonly folders: FileFolders;
  /** The folders that are being filled from archives. */
  private readonly drafts = new Set<string>();

  constructor(folders: FileFolders) {
    this.folders = folders;
  }

  async facts(path: string): Promise<FileFacts | null> {
    const place = await this.toRead(path);
    try {
      const found = await lstat(place);
      return { kind: found.isDirectory() ? 'folder' : 'file', size: found.size };
    } catch (error) {
      if (isMissing(error)) return null;
      throw error;
    }
  }

  async list(folder: string): Promise<string[]> {
    return readdir(await this.toRead(folder));
  }

  /** How many bytes the disk of the path has left. */
  async freeSpace(path: string): Promise<number> {
    const { bavail, bsize } = await statfs(await this.toRead(path));
    return bavail * bsize;
  }

  async makeFolder(path: string): Promise<void> {
    await mkdir(await this.toWrite(path), { recursive: true });
  }

  async remove(path: string): Promise<void> {
    const place = await this.toReplace(path);
    // What is still written to them would be taken for the whole.
    for (const draft of this.drafts) if (isInside(draft, place)) this.drafts.delete(draft);
    await removeAll(place);
  }

  /** Stores the content beside the file and puts it in the file's place when it is whole. */
  async write(path: string, content: Readable): Promise<void> {
    const place = await this.toWrite(path);
    const draft = nameDraft(place);
    await mkdir(dirname(place), { recursive: true });
    try {
      await pipeline(content, createWriteStream(draft));
      await rename(draft, place);
    } catch (error) {
      await rm(draft, { force: true });
      throw error;
    }
  }

  /** Unpacks beside the folder and replaces it when all is there: wherever a run ends, no half of it counts. */
  async unpack(archivePath: string, folder: string): Promise<number> {
    const archive = await this.toRead(archivePath);
    const place = await this.toReplace(folder);
    const [draft, former] = [nameDraft(place), nameDraft(place)];
    this.drafts.add(draft);
    try {
      const count = await unpackArchive(archive, draft);
      if (!this.drafts.has(draft)) throw new Error(`What was unpacked has been removed meanwhile: ${folder}`);
      const isReplaced = (await this.facts(place))?.kind === 'folder';
      if (isReplaced) await rename(place, former);
      try {
        await rename(draft, place);
      } catch (error) {
        if (isReplaced) await rename(former, place);
        throw error;
      }
      return count;
    } finally {
      this.drafts.delete(draft);
      await removeAll(draft);
      await removeAll(former);
    }
  }

  /** The path when pages may read there; fails otherwise. */
  async toRead(path: string): Promise<string> {
    return confine(path, [...this.folders.writable, ...this.folders.readable]);
  }

  private async toWrite(path: string): Promise<string> {
    return confine(path, this.folders.writable);
  }

  private async toReplace(path: string): Promise<string> {
    const place = await this.toWrite(path);
    if (this.folders.writable.includes(place)) throw new Error(`This folder stays: ${place}`);
    return place;
  }
}

/** What a run leaves under such a name is cleared away by the next one. */
function nameDraft(place: string): string {
  return `${place}.${randomUUID()}.part`;
}

function removeAll(place: string): Promise<void> {
  return rm(place, { recursive: true, force: true, maxRetries: 3 });
}

function isMissing(error: unknown): boolean {
  const code = (error as NodeJS.ErrnoException).code;
  return code === 'ENOENT' || code === 'ENOTDIR';
}
