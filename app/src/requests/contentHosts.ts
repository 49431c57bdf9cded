import { createHmac } from 'node:crypto';
import { readdir } from 'node:fs/promises';
import { join, relative, sep } from 'node:path';

import { isInside } from '../files/confinement.ts';
import { CONTENT_HOSTS } from './hosts.ts';

/** In both, each user has a folder, and in it one for each book. */
export interface ContentFolders {
  extracted: string;
  assets: string;
}

/**
 * The hosts under which contents run with scripts of their own: one for each book of a user, and one for each
 * package of web pages that came with it. To the browser they are other sites than the application and than
 * each other. A name is a secret as well: only who holds the installation's key can tell it.
 */
export class ContentHosts {
  private readonly key: Buffer;
  private readonly folders: ContentFolders;
  /** Hosts that pages were led to in this run, with the folder that each is rooted at. */
  private readonly roots = new Map<string, string>();

  constructor(key: Buffer, folders: ContentFolders) {
    this.key = key;
    this.folders = folders;
  }

  /** The address under which the file runs; none for a file that belongs to no book. */
  addressOf(file: string): string | undefined {
    const folder = this.folderAbove(file);
    if (!folder) return undefined;
    const names = relative(folder, file).split(sep);
    // Single files that came with a book lie side by side, packages of web pages in folders of their own.
    const depth = folder === this.folders.extracted ? 2 : Math.min(3, names.length - 1);
    if (names.length <= depth || depth < 2) return undefined;
    const root = join(folder, ...names.slice(0, depth));
    const host = this.nameOf(root);
    this.roots.set(host, root);
    return `http://${host}/${names.slice(depth).map(encodeURIComponent).join('/')}`;
  }

  rootOf(host: string): string | undefined {
    return this.roots.get(host);
  }

  /** The hosts that the folder and those in it stand for, whichever run led there. */
  async hostsIn(folder: string): Promise<string[]> {
    if (!this.folderAbove(folder)) return [];
    const entries = await readdir(folder, { withFileTypes: true }).catch(() => undefined);
    if (!entries) return [];
    const inner = entries.filter((entry) => entry.isDirectory()).map(({ name }) => join(folder, name));
    return [folder, ...inner].map((root) => this.nameOf(root));
  }

  private folderAbove(path: string): string | undefined {
    const { extracted, assets } = this.folders;
    return [extracted, assets].find((folder) => path !== folder && isInside(path, folder));
  }

  private nameOf(root: string): string {
    const { extracted, assets } = this.folders;
    // The folder of all data may move.
    const place = isInside(root, extracted)
      ? ['books', relative(extracted, root)]
      : ['resources', relative(assets, root)];
    const digest = createHmac('sha256', this.key).update(place.join('/').replaceAll(sep, '/')).digest('hex');
    return CONTENT_HOSTS.replace('*', digest.slice(0, 32));
  }
}
