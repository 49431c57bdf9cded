import { fork, spawn } from 'node:child_process';
import { once } from 'node:events';
import { createWriteStream, mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pipeline } from 'node:stream/promises';

import { ZipFile } from 'yazl';

import { streamBookDownload } from '../../app/src/download/streamBookDownload.ts';
import { unpackArchive } from '../../app/src/files/unpackArchive.ts';
import { askDirectly } from '../../tests/support/askDirectly.ts';
import { median, type Measure, timeOf } from './measure.ts';

const MEBIBYTE = 1024 * 1024;

export const download: Measure = {
  name: 'download',
  what: 'saving 1 GB as it streams in / curl -o',
  aim: 1.1,
  run: async () => {
    const folder = mkdtempSync(join(tmpdir(), 'velmora-bench-'));
    const service = await startServiceApart(folder);
    const address = `${service.origin}/content/filler/${1024 * MEBIBYTE}`;
    const target = join(folder, 'archive');
    const quiet = process.stdout.write.bind(process.stdout);
    const ours = () =>
      timeOf(async () => {
        process.stdout.write = () => true;
        await streamBookDownload(
          { fileUrl: address, fileSavePath: target, book: { id: '1' } },
          { folder, ask: askDirectly, tell: () => undefined },
        );
        process.stdout.write = quiet;
      });
    const curl = () => timeOf(() => run('curl', ['-s', '-o', target, address]));
    await curl();
    const ratio = (await median(3, ours)) / (await median(3, curl));
    service.close();
    rmSync(folder, { recursive: true });
    return ratio;
  },
};

export const unpack: Measure = {
  name: 'unpack',
  what: 'unpacking 5,000 files of 500 MB / unzip -q',
  aim: 0.6,
  run: async () => {
    const folder = mkdtempSync(join(tmpdir(), 'velmora-bench-'));
    const archive = join(folder, 'book.zip');
    await writeBook(archive, 5000, 500 * MEBIBYTE);
    const target = join(folder, 'book');
    // What earlier runs left for the disk to write would slow the later ones down.
    const timeAfresh = (work: () => Promise<unknown>) => {
      rmSync(target, { recursive: true, force: true });
      mkdirSync(target);
      return timeOf(work);
    };
    const unzip = await median(5, () => timeAfresh(() => run('unzip', ['-q', archive, '-d', target])));
    const ours = await median(5, () => timeAfresh(() => unpackArchive(archive, target)));
    rmSync(folder, { recursive: true });
    return ours / unzip;
  },
};

/** In a process of its own, or its work would count as ours. */
async function startServiceApart(dataFolder: string): Promise<{ origin: string; close: () => void }> {
  const program = join(import.meta.dirname, '../../sandbox/src/main.ts');
  const child = fork(program, [dataFolder, '0'], { execArgv: ['--import', 'tsx'], silent: true });
  const [line] = (await once(child.stdout!, 'data')) as [Buffer];
  return { origin: /http:\S+/.exec(String(line))?.[0] ?? '', close: () => void child.kill() };
}

/** Files as books have them: half of each repeats, half does not. */
async function writeBook(path: string, files: number, size: number): Promise<void> {
  const zip = new ZipFile();
  const written = pipeline(zip.outputStream, createWriteStream(path));
  const length = Math.round(size / files);
  for (let file = 0; file < files; file += 1) {
    const content = Buffer.alloc(length, `<p>Page ${file} of the book</p>\n`);
    for (let byte = 0; byte < length; byte += 2) content[byte] = (byte * 31 + file * 17 + (byte >> 7)) & 0xff;
    zip.addBuffer(content, `OPS/part${file % 50}/page${file}.xhtml`);
  }
  zip.end();
  await written;
}

function run(program: string, args: string[]): Promise<void> {
  return new Promise((resolve, reject) => {
    const child = spawn(program, args, { stdio: 'ignore' });
    child.once('error', reject);
    child.once('exit', (code) =>
      code === 0 ? resolve() : reject(new Error(`${program} ended with ${code}`)),
    );
  });
}
