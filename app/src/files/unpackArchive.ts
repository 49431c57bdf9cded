import { cp, mkdir, stat } from 'node:fs/promises';
import { availableParallelism } from 'node:os';
import { dirname, join, resolve } from 'node:path';
import { text } from 'node:stream/consumers';
import { Worker } from 'node:worker_threads';

import { type Entry, openPromise, type ZipFile } from 'yauzl';

import { isInside } from './confinement.ts';

export class ArchiveEntryRefusedError extends Error {
  constructor(name: string) {
    super(`The archive holds an entry that leads out of its folder: ${name}`);
    this.name = 'ArchiveEntryRefusedError';
  }
}

/** An entry as a worker unpacks it. */
interface PackedFile {
  place: string;
  offset: number;
  packedSize: number;
  size: number;
  method: number;
  sum: number;
}

interface Link {
  place: string;
  target: string;
}

const MEBIBYTE = 1024 * 1024;
/** One more worker for so much archive: starting one costs more than it saves on less. */
const BYTES_PER_WORKER = 8 * MEBIBYTE;
const MAX_WORKERS = 4;
/** Entries are handed out in portions, by whichever measure is reached first. */
const PORTION = { files: 32, bytes: 2 * MEBIBYTE };

const FILE_TYPE_MASK = 0o170000;
const LINK_TYPE = 0o120000;
const MAX_LINK_LENGTH = 4096;

/** Unpacks every entry of a zip archive into the folder and answers their number. Files in the way are replaced. */
export async function unpackArchive(archivePath: string, folder: string): Promise<number> {
  const archive = await openPromise(archivePath);
  const workers = new Workers(archivePath, archive.fileSize);
  try {
    await mkdir(folder, { recursive: true });
    const links = await handOut(archive, resolve(folder), workers);
    await workers.finish();
    for (const link of links) await copyLinked(link);
    return archive.entryCount;
  } finally {
    archive.close();
    await workers.stop();
  }
}

/** Gives the files to the workers and makes the folders; answers the links, whose targets may still be missing. */
async function handOut(archive: ZipFile, folder: string, workers: Workers): Promise<Link[]> {
  const links: Link[] = [];
  let portion: PackedFile[] = [];
  let bytes = 0;
  for await (const entry of archive.eachEntry()) {
    const place = join(folder, entry.fileName);
    if (!isInside(place, folder)) throw new ArchiveEntryRefusedError(entry.fileName);
    if (entry.fileName.endsWith('/')) {
      await mkdir(place, { recursive: true });
    } else if (isLink(entry)) {
      links.push({ place, target: await readLink(archive, entry, place, folder) });
    } else {
      portion.push(toPackedFile(entry, place));
      bytes += entry.uncompressedSize;
    }
    if (portion.length >= PORTION.files || bytes >= PORTION.bytes) {
      await workers.give(portion);
      portion = [];
      bytes = 0;
    }
  }
  if (portion.length > 0) await workers.give(portion);
  return links;
}

function toPackedFile(entry: Entry, place: string): PackedFile {
  if (!entry.canDecodeFileData()) throw new Error(`This archive can't be read at ${entry.fileName}`);
  return {
    place,
    offset: entry.relativeOffsetOfLocalHeader,
    packedSize: entry.compressedSize,
    size: entry.uncompressedSize,
    method: entry.compressionMethod,
    sum: entry.crc32,
  };
}

function isLink(entry: Entry): boolean {
  return ((entry.externalFileAttributes >>> 16) & FILE_TYPE_MASK) === LINK_TYPE;
}

async function readLink(archive: ZipFile, entry: Entry, place: string, folder: string): Promise<string> {
  if (entry.uncompressedSize > MAX_LINK_LENGTH) throw new ArchiveEntryRefusedError(entry.fileName);
  const target = resolve(dirname(place), await text(await archive.openReadStreamPromise(entry)));
  if (!isInside(target, folder)) throw new ArchiveEntryRefusedError(entry.fileName);
  return target;
}

/** A link becomes a copy of what it names: without links in it, a folder can't lead anywhere else. */
async function copyLinked({ place, target }: Link): Promise<void> {
  const found = await stat(target).catch(() => null);
  if (!found || isInside(place, target)) return;
  await cp(target, place, { recursive: true });
}

/** Worker threads that share an archive's files, each with a file handle of its own. */
class Workers {
  private readonly workers: Worker[];
  private readonly idle: Worker[];
  private wake: () => void = () => {};
  private failure: Error | undefined;

  constructor(archivePath: string, archiveSize: number) {
    const wanted = 1 + Math.floor(archiveSize / BYTES_PER_WORKER);
    const count = Math.min(wanted, availableParallelism(), MAX_WORKERS);
    this.workers = Array.from({ length: count }, () => this.start(archivePath));
    this.idle = [...this.workers];
  }

  /** Hands the files to the next worker that has nothing to do. */
  async give(files: PackedFile[]): Promise<void> {
    await this.until(() => this.idle.length > 0);
    this.idle.pop()?.postMessage(files);
  }

  async finish(): Promise<void> {
    await this.until(() => this.idle.length === this.workers.length);
  }

  async stop(): Promise<void> {
    await Promise.all(this.workers.map((worker) => worker.terminate()));
  }

  private async until(isReached: () => boolean): Promise<void> {
    while (!this.failure && !isReached()) await new Promise<void>((wake) => (this.wake = wake));
    if (this.failure) throw this.failure;
  }

  private start(archivePath: string): Worker {
    const worker = new Worker(new URL('./unpackWorker.mjs', import.meta.url), {
      workerData: { archivePath },
      // What the main thread loads its modules with would only slow the start.
      execArgv: [],
    });
    worker.on('message', () => {
      this.idle.push(worker);
      this.wake();
    });
    worker.on('error', (error: Error) => {
      this.failure ??= error;
      this.wake();
    });
    return worker;
  }
}
