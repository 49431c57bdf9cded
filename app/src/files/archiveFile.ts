import { closeSync, createReadStream, fstatSync, openSync, readSync } from 'node:fs';
import type { Readable } from 'node:stream';

import { RandomAccessReader } from 'yauzl';

const BLOCK_SIZE = 256 * 1024;
/** The record at the end of an archive, without its comment of at most 64 KB. */
const END_LENGTH = 22;
const COMMENT_PLACE = 20;

/**
 * An archive on disk. Its directory is read in blocks: handing each of its thousands of small reads to another
 * thread takes longer than unpacking the files.
 */
export class ArchiveFile extends RandomAccessReader {
  readonly size: number;
  private readonly path: string;
  private readonly file: number;
  private readonly block = Buffer.alloc(BLOCK_SIZE);
  private blockStart = 0;
  private blockLength = 0;

  constructor(path: string) {
    super();
    this.path = path;
    this.file = openSync(path, 'r');
    this.size = findEnd(this.file);
  }

  override read(
    buffer: Buffer,
    offset: number,
    length: number,
    position: number,
    callback: (error: Error | null) => void,
  ): void {
    const isInBlock = position >= this.blockStart && position + length <= this.blockStart + this.blockLength;
    if (!isInBlock) {
      this.blockStart = position;
      this.blockLength = readSync(this.file, this.block, 0, BLOCK_SIZE, position);
    }
    const start = position - this.blockStart;
    const copied = this.block.copy(buffer, offset, start, Math.min(start + length, this.blockLength));
    process.nextTick(callback, copied === length ? null : new Error('The archive ends too early.'));
  }

  override _readStreamForRange(start: number, end: number): Readable {
    return createReadStream(this.path, { start, end: end - 1, highWaterMark: BLOCK_SIZE });
  }

  override close(callback: (error: Error | null) => void): void {
    closeSync(this.file);
    process.nextTick(callback, null);
  }
}

/** Where the archive ends: some servers and tools leave bytes of their own behind it. */
function findEnd(file: number): number {
  const { size } = fstatSync(file);
  const tail = Buffer.alloc(Math.min(size, END_LENGTH + 0xffff));
  const start = size - tail.length;
  readSync(file, tail, 0, tail.length, start);
  const record = tail.lastIndexOf('PK\x05\x06', -END_LENGTH, 'latin1');
  if (record < 0) return size;
  return Math.min(size, start + record + END_LENGTH + tail.readUInt16LE(record + COMMENT_PLACE));
}
