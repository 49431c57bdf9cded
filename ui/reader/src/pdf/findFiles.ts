import { getMainProcess, joinPath, toPageAddress } from '@velmora/framework/connection';

import type { OpenBook } from '../book/openBook.ts';
import type { FolderFiles } from './kit/PageFolder.ts';

/** Pages are listed on the disk, and load by the address that the book's details give them. */
export function findFiles({ base, folder }: OpenBook, address: string): FolderFiles {
  return {
    list: () => getMainProcess().files.list(joinPath(folder, address.slice(base.length))),
    toAddress: (name) => toPageAddress(address + name),
  };
}
