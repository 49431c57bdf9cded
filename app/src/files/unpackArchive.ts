import { closeSync, createWriteStream, openSync, writeFile } from 'node:fs';
import { cp, mkdir, stat } from 'node:fs/promises';
import { dirname, join, resolve } from 'node:path';
import { PassThrough } from 'node:stream';
import { text } from 'node:stream/consumers';
import { pipeline } from 'node:stream/promises';
import { promisify } from 'node:util';
import { crc32, createInflateRaw, inflateRaw, type ZlibOptions } from 'node:zlib';

import PQueue from 'p-queue';
import { type Entry, fromRandomAccessReaderPromise, type ZipFile } from 'yauzl';

import { ArchiveFile } from './archiveFile.ts';
import { isInside } from './confinement.ts';

export class ArchiveEntryRefusedError extends Error {
  constructor(name: string) {
    super(`The archive holds an entry that leads out of its folder: ${name}`);
    this.name = 'ArchiveEntryRefusedError';
  }
}

interface Link {
  place: string;
  target: string;
}

/** Entries in work at a time: enough to keep the threads busy on which the platform inflates and writes. */
const ENTRIES_AT_A_TIME = 8;
/** Entries up to this size are unpacked in one piece, larger ones as a stream. */
const PIECE = 1024 * 1024;
const CHUNK = 256 * 1024;

const DEFLATED = 8;
const HEADER_LENGTH = 30;
/** An entry's own header may carry more extra fields than the directory tells. */
const HEADER_SLACK = 64;

const FILE_TYPE_MASK = 0o170000;
const LINK_TYPE = 0o120000;
const MAX_LINK_LENGTH = 4096;

const inflate: (packed: Buffer, options: ZlibOptions) => Promise<Buffer> = promisify(inflateRaw);
const write = promisify(writeFile);

/** Unpacks every entry of a zip archive into the folder and answers their number. Files in the way are replaced. */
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
    await new Unpacking(file, archive, resolve(folder)).run();
    return archive.entryCount;
  } finally {
    archive.close();
  }
}

class Unpacking {
  private readonly file: ArchiveFile;
  private readonly archive: ZipFile;
  private readonly folder: string;
  private readonly madeFolders = new Map<string, Promise<unknown>>();
  private readonly links: Link[] = [];

  constructor(file: ArchiveFile, archive: ZipFile, folder: string) {
    this.file = file;
    this.archive = archive;
    this.folder = folder;
  }

  async run(): Promise<void> {
    const queue = new PQueue({ concurrency: ENTRIES_AT_A_TIME });
    const failures: unknown[] = [];
    const names = new Set<string>();
    try {
      for await (const entry of this.archive.eachEntry()) {
        await queue.onSizeLessThan(ENTRIES_AT_A_TIME);
        // Of entries that share a name the last one stays; written at once they would mix.
        if (names.has(entry.fileName)) await queue.onIdle();
        names.add(entry.fileName);
        if (failures.length > 0) break;
        queue.add(() => this.unpack(entry)).catch((error: unknown) => failures.push(error));
      }
    } finally {
      await queue.onIdle();
    }
    if (failures.length > 0) throw failures[0];
    for (const link of this.links) await copyLinked(link);
  }

  private async unpack(entry: Entry): Promise<void> {
    const { compressedSize, fileName, uncompressedSize } = entry;
    const place = join(this.folder, fileName);
    if (!isInside(place, this.folder)) throw new ArchiveEntryRefusedError(fileName);
    if (fileName.endsWith('/')) {
      await this.makeFolder(place);
      return;
    }
    await this.makeFolder(dirname(place));
    if (!entry.canDecodeFileData()) throw new Error(`The archive can’t be read at ${fileName}`);
    const isSmall = compressedSize <= PIECE && uncompressedSize <= PIECE;
    if (isLink(entry)) this.links.push({ place, target: await this.readLink(entry, place) });
    else if (isSmall) await writePiece(place, await this.readPiece(entry));
    else await this.stream(entry, place);
  }

  private async readPiece(entry: Entry): Promise<Buffer> {
    const { compressionMethod, uncompressedSize: size } = entry;
    const packed = await this.readPacked(entry);
    // With room to spare the end is seen at once, and no second buffer is asked for.
    const options = { chunkSize: size + 64, maxOutputLength: size + 1 };
    const content = compressionMethod === DEFLATED ? await inflate(packed, options) : packed;
    verify(entry, content.length, crc32(content));
    return content;
  }

  /** Reads the entry's own header and its content at once, unless the header is longer than expected. */
  private async readPacked(entry: Entry): Promise<Buffer> {
    const { compressedSize, extraFieldLength, fileNameLength, relativeOffsetOfLocalHeader: offset } = entry;
    const expected = HEADER_LENGTH + fileNameLength + extraFieldLength + HEADER_SLACK;
    const piece = await this.file.readAt(offset, expected + compressedSize);
    const start = HEADER_LENGTH + piece.readUInt16LE(26) + piece.readUInt16LE(28);
    const content = piece.subarray(start, start + compressedSize);
    return content.length === compressedSize ? content : this.file.readAt(offset + start, compressedSize);
  }

  private async stream(entry: Entry, place: string): Promise<void> {
    const packed = await this.archive.openReadStreamPromise(entry, { decodeFileData: false });
    const isPacked = entry.compressionMethod === DEFLATED;
    await pipeline(
      packed,
      isPacked ? createInflateRaw({ chunkSize: CHUNK }) : new PassThrough(),
      async function* (chunks: AsyncIterable<Buffer>) {
        let size = 0;
        let sum = 0;
        for await (const chunk of chunks) {
          size += chunk.length;
          sum = crc32(chunk, sum);
          yield chunk;
        }
        verify(entry, size, sum);
      },
      createWriteStream(place),
    );
  }

  private async readLink(entry: Entry, place: string): Promise<string> {
    if (entry.uncompressedSize > MAX_LINK_LENGTH) throw new ArchiveEntryRefusedError(entry.fileName);
    const target = resolve(dirname(place), await text(await this.archive.openReadStreamPromise(entry)));
    if (!isInside(target, this.folder)) throw new ArchiveEntryRefusedError(entry.fileName);
    return target;
  }

  private async makeFolder(folder: string): Promise<void> {
    const made = this.madeFolders.get(folder) ?? mkdir(folder, { recursive: true });
    this.madeFolders.set(folder, made);
    await made;
  }
}

/** Opening and closing is done on the spot: giving it to another thread takes longer. */
async function writePiece(place: string, content: Buffer): Promise<void> {
  const file = openSync(place, 'w');
  try {
    await write(file, content);
  } finally {
    closeSync(file);
  }
}

function isLink(entry: Entry): boolean {
  return ((entry.externalFileAttributes >>> 16) & FILE_TYPE_MASK) === LINK_TYPE;
}

function verify(
  { crc32: sum, fileName, uncompressedSize }: Entry,
  foundSize: number,
  foundSum: number,
): void {
  if (foundSize === uncompressedSize && foundSum === sum) return;
  throw new Error(`The archive is damaged at ${fileName}`);
}

/** A link becomes a copy of what it names: without links in it, a folder can't lead anywhere else. */
async function copyLinked({ place, target }: Link): Promise<void> {
  const found = await stat(target).catch(() => null);
  if (!found || isInside(place, target)) return;
  await cp(target, place, { recursive: true });
}
