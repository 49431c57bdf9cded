import { createWriteStream } from 'node:fs';
import { mkdir } from 'node:fs/promises';
import { dirname } from 'node:path';
import { pipeline } from 'node:stream/promises';

import { ZipFile } from 'yazl';

/** Contents by their path inside an archive or folder. */
export type BookFiles = Map<string, string | Buffer>;

/** One moment for all entries, so that the same sources give the same archive. */
const ENTRY_TIME = new Date('2026-01-01T12:00:00Z');

const PACKED_ALREADY = /\.(woff2|m4a|mp3|mp4|png|jpg|zip)$|^mimetype$/;

export async function writeArchive(file: string, files: BookFiles): Promise<void> {
  await mkdir(dirname(file), { recursive: true });
  const archive = new ZipFile();
  for (const [name, content] of files) {
    archive.addBuffer(Buffer.from(content), name, {
      mtime: ENTRY_TIME,
      compress: !PACKED_ALREADY.test(name),
    });
  }
  archive.end();
  await pipeline(archive.outputStream, createWriteStream(file));
}
