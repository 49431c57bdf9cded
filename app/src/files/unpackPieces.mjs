import { closeSync, openSync, readSync, writeFileSync } from 'node:fs';
import { workerData } from 'node:worker_threads';
import { crc32, inflateRawSync } from 'node:zlib';

const HEADER_LENGTH = 30;

/**
 * A thread that unpacks files of an archive, one after another. Within it everything is done on the spot:
 * waking another thread for each step takes longer than the steps do.
 */
const { archivePath, pieces } = workerData;
const archive = openSync(archivePath, 'r');
/** Used again for every file, so that the memory in use does not grow with the archive. */
const room = Buffer.alloc(pieces.reduce((most, { packedSize }) => Math.max(most, packedSize), HEADER_LENGTH));
for (const piece of pieces) writeFileSync(piece.place, unpack(piece));
closeSync(archive);

function unpack({ name, offset, packedSize, size, sum, isPacked }) {
  const header = read(offset, HEADER_LENGTH);
  const start = offset + HEADER_LENGTH + header.readUInt16LE(26) + header.readUInt16LE(28);
  const packed = read(start, packedSize);
  // With room to spare the end is seen at once, and no second buffer is asked for.
  const options = { chunkSize: size + 64, maxOutputLength: size + 1 };
  const content = isPacked ? inflateRawSync(packed, options) : packed;
  if (content.length !== size || crc32(content) !== sum) throw new Error(`The archive is damaged at ${name}`);
  return content;
}

function read(position, length) {
  if (readSync(archive, room, 0, length, position) === length) return room.subarray(0, length);
  throw new Error('The archive ends too early.');
}
