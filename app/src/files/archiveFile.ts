import { closeSync, createReadStream, fstatSync, openSync, read, readSync } from 'node:fs';
import type { Readable } from 'node:stream';
import { promisify } from 'node:util';

import { RandomAccessReader } from 'yauzl';

const BLOCK_SIZE = 256 * 1024;
const READ_AHEAD = 1024 * 1024;

const readFrom = promisify(read);

interface Ahead {
  start: number;
  length: number;
  content: Promise<Buffer>;
}

/**
 * An archive on disk. Its directory is read in blocks: handing each of its thousands of small reads to another
 * thread takes longer than unpacking the files.
 */
export class ArchiveFile extends RandomAccessReader {
  readonly size: number;
  private readonly path: string;
  private readonly file: number;
  private readonly block = Buffer.alloc(BLOCK_SIZE);
  private ahead: Ahead = { start: 0, length: 0, content: Promise.resolve(Buffer.alloc(0)) };
  private blockStart = 0;
  private blockLength = 0;

  constructor(path: string) {
    super();
    this.path = path;
    this.file = openSync(path, 'r');
    this.size = fstatSync(this.file).size;
  }

  /** Reads the given length, or less where the file ends. Neighbouring files come with one read of the disk. */
  async readAt(position: number, length: number): Promise<Buffer> {
    const end = this.ahead.start + this.ahead.length;
    if (position < this.ahead.start || position + length > end) {
      this.ahead = this.readAhead(position, Math.max(length, READ_AHEAD));
    }
    const { start, content } = this.ahead;
    return (await content).subarray(position - start, position - start + length);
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

  private readAhead(start: number, length: number): Ahead {
    const content = readFrom(this.file, Buffer.allocUnsafe(length), 0, length, start);
    return { start, length, content: content.then(({ buffer, bytesRead }) => buffer.subarray(0, bytesRead)) };
  }
}
