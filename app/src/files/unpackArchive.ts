import { isUtf8 } from 'node:buffer';
import { createWriteStream } from 'node:fs';
import { mkdir, statfs } from 'node:fs/promises';
import { availableParallelism } from 'node:os';
import { dirname, join, resolve } from 'node:path';
import { PassThrough } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import { Worker } from 'node:worker_threads';
import { crc32, createInflateRaw } from 'node:zlib';

import PQueue from 'p-queue';
import { type Entry, fromRandomAccessReaderPromise, type ZipFile } from 'yauzl';

import { ArchiveFile } from './archiveFile.ts';
import { isInside } from './confinement.ts';

class ArchiveEntryRefusedError extends Error {
  constructor(name: string) {
    super(`The archive holds an entry that leads out of its folder: ${name}`);
    this.name = 'ArchiveEntryRefusedError';
  }
}

/** Entries up to this size are unpacked in one piece, larger ones as a stream. */
const PIECE = 1024 * 1024;
const CHUNK = 256 * 1024;
const STREAMS = 4;

const THREADS = Math.min(4, availableParallelism());
/** With fewer files a further thread takes longer to start than it saves. */
const PIECES_PER_THREAD = 200;
const THREAD = new URL('./unpackPieces.mjs', import.meta.url);

const DEFLATED = 8;

const FILE_TYPE_MASK = 0o170000;
const LINK_TYPE = 0o120000;

/**
 * Unpacks a zip archive into the folder and answers the number of its entries. Files in the way are replaced.
 * Links are left out: they could lead anywhere, and books name their files as they lie there.
 */
export async function unpackArchive(archivePath: string, folder: string): Promise<number> {
  const file = new ArchiveFile(archivePath);
  const archive = await fromRandomAccessReaderPromise(file, file.size, { autoClose: false }).catch(
    (error: unknown) => {
      file.close(() => {});
      throw error;
    },
  );
  try {
    await mkdir(folder, { recursive: true });
    await unpackEntries(archivePath, archive, resolve(folder));
    return archive.entryCount;
  } finally {
    archive.close();
  }
}

async function unpackEntries(archivePath: string, archive: ZipFile, folder: string): Promise<void> {
  // Of entries that share a name the last one stays.
  const entries = new Map<string, Entry>();
  for await (const entry of archive.eachEntry()) {
    if (!isLink(entry)) entries.set(findPlace(entry, folder), entry);
  }
  await requireSpace([...entries.values()], folder);

  const folders = new Set<string>();
  const pieces: [string, Entry][] = [];
  const streams: [string, Entry][] = [];
  for (const [place, entry] of entries) {
    const isFolder = entry.fileName.endsWith('/');
    folders.add(isFolder ? place : dirname(place));
    if (isFolder) continue;
    if (Math.max(entry.compressedSize, entry.uncompressedSize) <= PIECE) pieces.push([place, entry]);
    else streams.push([place, entry]);
  }
  for (const path of folders) await mkdir(path, { recursive: true });

  const queue = new PQueue({ concurrency: STREAMS });
  const work = [
    ...unpackPieces(archivePath, pieces),
    ...streams.map(([place, entry]) => queue.add(() => streamEntry(archive, entry, place))),
  ];
  // Whoever clears the folder after a failure must find nobody writing there.
  const failure = (await Promise.allSettled(work)).find(({ status }) => status === 'rejected');
  if (failure) throw (failure as PromiseRejectedResult).reason;
}

/** A few kilobytes can announce more than any disk holds. */
async function requireSpace(entries: Entry[], folder: string): Promise<void> {
  const needed = entries.reduce((sum, { uncompressedSize }) => sum + uncompressedSize, 0);
  const { bavail, bsize } = await statfs(folder);
  if (needed > bavail * bsize) {
    throw new Error(`ENOSPC: the archive needs ${needed} bytes, and the disk has ${bavail * bsize}.`);
  }
}

function findPlace(entry: Entry, folder: string): string {
  // Many tools write names in UTF-8 without saying so, and those would be read as another alphabet's.
  const { fileName, fileNameRaw } = entry;
  const name = isUtf8(fileNameRaw) ? fileNameRaw.toString().replaceAll('\\', '/') : fileName;
  const place = join(folder, name);
  if (!isInside(place, folder)) throw new ArchiveEntryRefusedError(entry.fileName);
  if (!entry.canDecodeFileData()) throw new Error(`The archive can’t be read at ${entry.fileName}`);
  return place;
}

/** Shares the files out among threads. */
function unpackPieces(archivePath: string, entries: [string, Entry][]): Promise<void>[] {
  const pieces = entries.map(([place, entry]) => ({
    place,
    name: entry.fileName,
    offset: entry.relativeOffsetOfLocalHeader,
    packedSize: entry.compressedSize,
    size: entry.uncompressedSize,
    sum: entry.crc32,
    isPacked: entry.compressionMethod === DEFLATED,
  }));
  const count = Math.min(THREADS, Math.ceil(pieces.length / PIECES_PER_THREAD));
  return Array.from({ length: count }, (_, thread) => {
    const share = pieces.filter((_piece, index) => index % count === thread);
    return new Promise((done, fail) => {
      const worker = new Worker(THREAD, { workerData: { archivePath, pieces: share }, execArgv: [] });
      worker.once('error', fail);
      worker.once('exit', () => done());
    });
  });
}

async function streamEntry(archive: ZipFile, entry: Entry, place: string): Promise<void> {
  const packed = await archive.openReadStreamPromise(entry, { decodeFileData: false });
  const isPacked = entry.compressionMethod === DEFLATED;
  await pipeline(
    packed,
    isPacked ? createInflateRaw({ chunkSize: CHUNK }) : new PassThrough(),
    async function* (chunks: AsyncIterable<Buffer>) {
      let size = 0;
      let sum = 0;
      for await (const chunk of chunks) {
        size += chunk.length;
        // What grows past its announced size could fill the disk.
        if (size > entry.uncompressedSize) break;
        sum = crc32(chunk, sum);
        yield chunk;
      }
      if (size !== entry.uncompressedSize || sum !== entry.crc32) {
        throw new Error(`The archive is damaged at ${entry.fileName}`);
      }
    },
    createWriteStream(place),
  );
}

function isLink(entry: Entry): boolean {
  return ((entry.externalFileAttributes >>> 16) & FILE_TYPE_MASK) === LINK_TYPE;
}
