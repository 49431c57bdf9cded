import { fileAddress } from '@velmora/framework/connection';
import { type FileEntry, Reader, Uint8ArrayWriter, ZipReader } from '@zip.js/zip.js';

import { normalizePackagePath } from './packagePath.ts';
import { EntryMissingError, type Publication } from './publication.ts';

export { BlobReader } from '@zip.js/zip.js';

/** Small, as the wanted entries may lie far apart between hours of audio. */
const BLOCK_SIZE = 64 * 1024;

/** Opens a zip archive: its directory is read at once, each entry when it is asked for. */
export async function openArchive(reader: Reader<unknown>): Promise<Publication> {
  const archive = new ZipReader(reader, { useWebWorkers: false, strictness: 'tolerant' });
  const files = (await archive.getEntries()).filter((entry): entry is FileEntry => !entry.directory);
  // Some tools write backslashes, begin with "./" or hold letters and accents apart.
  const entries = new Map(files.map((entry) => [normalizePackagePath(nameOf(entry)).normalize(), entry]));
  return {
    kind: 'archive',
    fileCount: files.length,
    has: async (name) => entries.has(name),
    read: async (name) => {
      const entry = entries.get(name);
      if (!entry) throw new EntryMissingError(name);
      return entry.getData(new Uint8ArrayWriter());
    },
  };
}

/** Many tools write names in UTF-8 without saying so. */
function nameOf({ filename, rawFilename }: FileEntry): string {
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(rawFilename);
  } catch {
    return filename;
  }
}

/** Reads an archive of the user's folder in blocks, so that a large book never passes through the page whole. */
export class ArchiveFileReader extends Reader<string> {
  private readonly address: string;
  private readonly blocks = new Map<number, Promise<Uint8Array>>();

  constructor(path: string, size: number) {
    super(path);
    this.address = fileAddress(path);
    this.size = size;
  }

  override async readUint8Array(index: number, length: number): Promise<Uint8Array> {
    const end = Math.min(index + length, this.size);
    const content = new Uint8Array(Math.max(0, end - index));
    for (let place = index; place < end;) {
      const start = place - (place % BLOCK_SIZE);
      const part = (await this.readBlock(start)).subarray(place - start, end - start);
      if (part.length === 0) throw new Error(`The archive ended early: ${this.address}`);
      content.set(part, place - index);
      place += part.length;
    }
    return content;
  }

  private readBlock(start: number): Promise<Uint8Array> {
    const known = this.blocks.get(start);
    if (known) return known;
    const block = this.fetchBlock(start);
    this.blocks.set(start, block);
    return block;
  }

  private async fetchBlock(start: number): Promise<Uint8Array> {
    const end = Math.min(start + BLOCK_SIZE, this.size) - 1;
    const answer = await fetch(this.address, { headers: { range: `bytes=${start}-${end}` } });
    if (answer.status !== 206) throw new Error(`${this.address} answers with the status ${answer.status}.`);
    return new Uint8Array(await answer.arrayBuffer());
  }
}
