import { createHash, verify } from 'node:crypto';
import { createReadStream, createWriteStream, existsSync, renameSync } from 'node:fs';
import { mkdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { pipeline } from 'node:stream/promises';

import { unpackArchive } from '../files/unpackArchive.ts';
import type { Ask } from '../shell/index.ts';

export interface UpdaterOptions {
  /** The session's way to the network. */
  ask: Ask;
  /** Address of the feed that announces the newest version. */
  feed: string;
  /** Public key (PEM, Ed25519) of those who may publish versions. */
  publicKey: string;
  version: string;
  /** Where a package waits until the application is started again. */
  workFolder: string;
  /** The installed program, which a new version takes the place of. */
  programFolder: string;
  onReady: (version: string) => void;
}

interface Announcement {
  version: string;
  /** Address of a zip archive that holds the program folder. */
  package: string;
  /** Bytes of the archive. No more of it is read. */
  size: number;
  /** Signature, in Base64, of the text: version, one blank and the package's SHA-512 digest in hex. */
  signature: string;
}

class UpdateRefusedError extends Error {
  constructor(version: string) {
    super(`The package of version ${version} is not a newer one that carries the publisher's signature.`);
    this.name = 'UpdateRefusedError';
  }
}

/** Fetches new versions and puts them in place when the application starts again. */
export class Updater {
  private readonly options: UpdaterOptions;
  private running: Promise<void> | undefined;
  private installing: Promise<void> | undefined;

  constructor(options: UpdaterOptions) {
    this.options = options;
  }

  /** Fetches the announced version when it is newer; several calls at once are one check. */
  check(): Promise<void> {
    this.running ??= this.fetchNewest().finally(() => (this.running = undefined));
    return this.running;
  }

  /** Puts the fetched version in the program's place; several calls at once are one installation. */
  install(): Promise<void> {
    this.installing ??= this.replaceProgram().finally(() => (this.installing = undefined));
    return this.installing;
  }

  /** The old program stays until the new one is there. */
  private async replaceProgram(): Promise<void> {
    const { programFolder } = this.options;
    const [fresh, old] = [`${programFolder}.new`, `${programFolder}.old`];
    // It has lain on the disk for a while, and another version may have come in between.
    const announced = JSON.parse(await readFile(this.factsPath(), 'utf8')) as Announcement;
    await this.checkPackage(announced, this.packagePath());
    await rm(fresh, { recursive: true, force: true });
    await rm(old, { recursive: true, force: true });
    await unpackArchive(this.packagePath(), fresh).catch(async (error: unknown) => {
      // A disk that is too small for it stays no fuller.
      await rm(fresh, { recursive: true, force: true });
      throw error;
    });
    // In one go: an application that ended in between would have no program to start from.
    renameSync(programFolder, old);
    try {
      renameSync(fresh, programFolder);
    } catch (error) {
      renameSync(old, programFolder);
      throw error;
    }
    await rm(this.packagePath(), { force: true });
  }

  private async fetchNewest(): Promise<void> {
    const { status, body } = await this.options.ask(this.options.feed);
    const answer = await text(body);
    if (status !== 200) throw new Error(`The update feed answered ${status}.`);
    const announced = JSON.parse(answer) as Announcement;
    if (!isNewer(announced.version, this.options.version)) return;
    // It may have come in an earlier run, and waits for its installation.
    await this.checkPackage(announced, this.packagePath()).catch(() => this.fetchPackage(announced));
    this.options.onReady(announced.version);
  }

  private async fetchPackage(announced: Announcement): Promise<void> {
    const draft = `${this.packagePath()}.part`;
    await mkdir(this.options.workFolder, { recursive: true });
    const { status, body } = await this.options.ask(new URL(announced.package, this.options.feed).href);
    try {
      if (status !== 200) throw new Error(`The update's package answered ${status}.`);
      await pipeline(body, limitTo(announced.size), createWriteStream(draft));
      await this.checkPackage(announced, draft);
      await writeFile(this.factsPath(), JSON.stringify(announced));
      await rename(draft, this.packagePath());
    } finally {
      body.destroy();
      await rm(draft, { force: true });
    }
  }

  /** Fails unless the file is a newer version, by those who may publish one. */
  private async checkPackage({ version, signature }: Announcement, path: string): Promise<void> {
    const digest = createHash('sha512');
    await pipeline(createReadStream(path), digest);
    const signed = Buffer.from(`${version} ${digest.digest('hex')}`);
    const isSigned = verify(null, signed, this.options.publicKey, Buffer.from(signature, 'base64'));
    if (!isSigned || !isNewer(version, this.options.version)) throw new UpdateRefusedError(version);
  }

  hasPackage(): boolean {
    return existsSync(this.packagePath());
  }

  private packagePath(): string {
    return join(this.options.workFolder, 'update.zip');
  }

  /** What was announced of the package that waits. */
  private factsPath(): string {
    return join(this.options.workFolder, 'update.json');
  }
}

function limitTo(size: number) {
  return async function* (chunks: AsyncIterable<Buffer>) {
    let read = 0;
    for await (const chunk of chunks) {
      read += chunk.length;
      if (!(read <= size))
        throw new Error(`The update's package is larger than the ${size} bytes announced.`);
      yield chunk;
    }
  };
}

function isNewer(version: string, than: string): boolean {
  return version.localeCompare(than, 'en', { numeric: true }) > 0;
}
