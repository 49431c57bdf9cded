import { getMainProcess } from '@velmora/framework/connection';

import { nameInAddress, pathBelow } from '../files/folderNames.ts';
import { chooseAddress, getResourceFolder, nameCopy, readAddresses } from './resourceAddresses.ts';
import { isPackage } from './resourceFiles.ts';
import type { ListedResource } from './resourceTypes.ts';

const ARCHIVE = /\.zip$/;

/**
 * What of the entries lies on this machine, with the path at which each opens: that of its file, or that of the
 * first page of a package. The files themselves are asked, since the stored records tell of transfers only.
 */
export async function findLocalCopies<Entry extends ListedResource>(
  bookId: string,
  entries: readonly Entry[],
): Promise<Map<Entry, string>> {
  const folder = await getResourceFolder(bookId);
  const present = await listNames(folder);
  const addresses = await readAddresses(bookId);
  const copies = new Map<Entry, string>();
  for (const entry of entries) {
    const { address } = chooseAddress(entry);
    if (!address || !URL.canParse(address)) continue;
    const { names } = await nameCopy(address, addresses);
    const name = names.find((one) => present.has(one));
    // A package counts once it is unpacked: a run may have ended before.
    if (!name || (isPackage(entry) && !present.has(name.replace(ARCHIVE, '')))) continue;
    const page = ARCHIVE.test(name) ? await findFirstPage(folder, name, entry) : undefined;
    copies.set(entry, page ?? pathBelow(folder, name));
  }
  return copies;
}

async function findFirstPage(folder: string, archive: string, { url = '' }: ListedResource) {
  const unpacked = pathBelow(folder, archive.replace(ARCHIVE, ''));
  const names = await listNames(unpacked);
  const page = [URL.canParse(url) ? nameInAddress(url) : url, 'index.html'].find(
    (name) => name.endsWith('.html') && names.has(name),
  );
  return page && pathBelow(unpacked, page);
}

async function listNames(folder: string): Promise<Set<string>> {
  const { files } = getMainProcess();
  return new Set((await files.facts(folder)) ? await files.list(folder) : []);
}
