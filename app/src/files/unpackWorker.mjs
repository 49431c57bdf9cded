// Plain JavaScript: Node.js loads the file of a worker thread as it stands.
import { createReadStream, createWriteStream, mkdirSync, openSync, readSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { parentPort, workerData } from 'node:worker_threads';
import { crc32, createInflateRaw, inflateRawSync } from 'node:zlib';

/** Entries up to this size are unpacked in one piece, larger ones as a stream. */
const PIECE = 1024 * 1024;
const STREAM_CHUNK = 64 * 1024;
const LOCAL_HEADER = 30;
const DEFLATED = 8;

const archive = openSync(workerData.archivePath, 'r');
const folders = new Set();
/** Holds what is read in one piece: a buffer for each entry would fill the memory faster than it is cleared. */
const packed = Buffer.alloc(PIECE);
const header = Buffer.alloc(LOCAL_HEADER);

parentPort.on('message', (entries) => void unpack(entries));

async function unpack(entries) {
  for (const entry of entries) {
    makeFolder(dirname(entry.place));
    if (entry.size <= PIECE && entry.packedSize <= PIECE) writeFileSync(entry.place, unpackPiece(entry));
    else await unpackStream(entry);
  }
  parentPort.postMessage(entries.length);
}

function unpackPiece(entry) {
  const piece = read(packed.subarray(0, entry.packedSize), findData(entry));
  const content =
    entry.method === DEFLATED && entry.packedSize > 0
      ? inflateRawSync(piece, {
          chunkSize: Math.max(entry.size, 64),
          maxOutputLength: Math.max(entry.size, 1),
        })
      : piece;
  verify(entry, content.length, crc32(content));
  return content;
}

async function unpackStream(entry) {
  const start = findData(entry);
  await pipeline(
    createReadStream('', {
      fd: archive,
      autoClose: false,
      start,
      end: start + entry.packedSize - 1,
    }),
    ...(entry.method === DEFLATED ? [createInflateRaw({ chunkSize: STREAM_CHUNK })] : []),
    async function* (chunks) {
      let size = 0;
      let sum = 0;
      for await (const chunk of chunks) {
        size += chunk.length;
        sum = crc32(chunk, sum);
        if (size > entry.size) break;
        yield chunk;
      }
      verify(entry, size, sum);
    },
    createWriteStream(entry.place),
  );
}

/** The entry's own header repeats its name and extra fields, whose lengths may differ from the directory's. */
function findData(entry) {
  read(header, entry.offset);
  return entry.offset + LOCAL_HEADER + header.readUInt16LE(26) + header.readUInt16LE(28);
}

function read(buffer, position) {
  let done = 0;
  while (done < buffer.length) {
    const count = readSync(archive, buffer, done, buffer.length - done, position + done);
    if (count === 0) throw new Error('The archive ends too early.');
    done += count;
  }
  return buffer;
}

function verify(entry, size, sum) {
  if (size !== entry.size || sum !== entry.sum) throw new Error(`The archive is damaged at ${entry.place}`);
}

function makeFolder(folder) {
  if (folders.has(folder)) return;
  mkdirSync(folder, { recursive: true });
  folders.add(folder);
}
