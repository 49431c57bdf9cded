import { createHash, verify } from 'node:crypto';
import { createReadStream, createWriteStream, existsSync } from 'node:fs';
import { mkdir, rename, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import type { ReadableStream } from 'node:stream/web';

import { unpackArchive } from '../files/unpackArchive.ts';

export interface UpdaterOptions {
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
  /** Signature, in Base64, of the text: version, one blank and the package's SHA-512 digest in hex. */
  signature: string;
}

export class UpdateRefusedError extends Error {
  constructor(version: string) {
    super(`The package of version ${version} does not carry the publisher's signature.`);
    this.name = 'UpdateRefusedError';
  }
}

/** Fetches new versions and puts them in place when the application starts again. */
export class Updater {
  private readonly options: UpdaterOptions;
  private running: Promise<void> | undefined;

  constructor(options: UpdaterOptions) {
    this.options = options;
  }

  /** Fetches the announced version when it is newer; several calls at once are one check. */
  check(): Promise<void> {
    this.running ??= this.fetchNewest().finally(() => (this.running = undefined));
    return this.running;
  }

  /** Puts the fetched version in the program's place; the old one stays until the new one is there. */
  async install(): Promise<void> {
    const { programFolder } = this.options;
    const [fresh, old] = [`${programFolder}.new`, `${programFolder}.old`];
    await rm(fresh, { recursive: true, force: true });
    await rm(old, { recursive: true, force: true });
    await unpackArchive(this.packagePath(), fresh);
    await rename(programFolder, old);
    try {
      await rename(fresh, programFolder);
    } catch (error) {
      await rename(old, programFolder);
      throw error;
    }
    await rm(this.packagePath(), { force: true });
  }

  private async fetchNewest(): Promise<void> {
    const response = await fetch(this.options.feed);
    if (!response.ok) throw new Error(`The update feed answered ${response.status}.`);
    const announced = (await response.json()) as Announcement;
    if (!isNewer(announced.version, this.options.version)) return;
    await this.fetchPackage(announced);
    this.options.onReady(announced.version);
  }

  private async fetchPackage({ version, package: address, signature }: Announcement): Promise<void> {
    const draft = `${this.packagePath()}.part`;
    await mkdir(this.options.workFolder, { recursive: true });
    const { body, ok, status } = await fetch(new URL(address, this.options.feed));
    if (!ok || !body) throw new Error(`The update's package answered ${status}.`);
    await pipeline(Readable.fromWeb(body as ReadableStream), createWriteStream(draft));
    const digest = createHash('sha512');
    await pipeline(createReadStream(draft), digest);
    const signed = Buffer.from(`${version} ${digest.digest('hex')}`);
    if (!verify(null, signed, this.options.publicKey, Buffer.from(signature, 'base64'))) {
      await rm(draft, { force: true });
      throw new UpdateRefusedError(version);
    }
    await rename(draft, this.packagePath());
  }

  hasPackage(): boolean {
    return existsSync(this.packagePath());
  }

  private packagePath(): string {
    return join(this.options.workFolder, 'update.zip');
  }
}

function isNewer(version: string, than: string): boolean {
  return version.localeCompare(than, 'en', { numeric: true }) > 0;
}
