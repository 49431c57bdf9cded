import { execFile } from 'node:child_process';
import { createWriteStream, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import { promisify } from 'node:util';

import { startService } from '@velmora/sandbox';
import { ZipFile } from 'yazl';

import type { Measure } from './measure.ts';

const MEBIBYTE = 1024 * 1024;
const SMALL = 50 * MEBIBYTE;
const LARGE = 5 * 1024 * MEBIBYTE;

export const unpackMemory: Measure = {
  name: 'unpack-memory',
  what: 'peak memory for unpacking 5 GB / for 50 MB',
  aim: 1.3,
  run: () =>
    withFolder(async (folder) => {
      const peak = async (size: number) => {
        const archive = join(folder, 'book.zip');
        await writeFilms(archive, size);
        return peakMemory('unpack', archive, join(folder, `book-${size}`));
      };
      return (await peak(LARGE)) / (await peak(SMALL));
    }),
};

export const downloadMemory: Measure = {
  name: 'download-memory',
  what: 'peak memory for streaming 5 GB to disk / for 50 MB',
  aim: 1.3,
  run: () =>
    withFolder(async (folder) => {
      const service = await startService({ dataFolder: folder, port: 0 });
      const peak = (size: number) =>
        peakMemory('download', `${service.origin}/content/filler/${size}`, folder);
      const ratio = (await peak(LARGE)) / (await peak(SMALL));
      await service.close();
      return ratio;
    }),
};

/** The most memory that a process of its own needs for the work. */
async function peakMemory(...work: string[]): Promise<number> {
  const program = join(import.meta.dirname, 'memoryOf.ts');
  const { stdout } = await promisify(execFile)(process.execPath, ['--import', 'tsx', program, ...work]);
  return Number(stdout.trim().split('\n').pop());
}

async function withFolder(measure: (folder: string) => Promise<number>): Promise<number> {
  const folder = mkdtempSync(join(tmpdir(), 'velmora-bench-'));
  try {
    return await measure(folder);
  } finally {
    rmSync(folder, { recursive: true });
  }
}

/** An archive of ten large files. */
async function writeFilms(path: string, size: number): Promise<void> {
  const block = Buffer.alloc(MEBIBYTE, 'A film repeats itself more than one thinks. ');
  const zip = new ZipFile();
  const written = pipeline(zip.outputStream, createWriteStream(path));
  for (let film = 0; film < 10; film += 1) {
    const blocks = Array.from({ length: size / MEBIBYTE / 10 }, () => block);
    zip.addReadStream(Readable.from(blocks), `media/film${film}.mp4`);
  }
  zip.end();
  await written;
}
