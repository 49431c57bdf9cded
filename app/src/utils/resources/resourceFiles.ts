import { getMainProcess, lastSegment } from '@velmora/framework/connection';

import { liesIn, nameInAddress, pathBelow } from '../files/folderNames.ts';
import {
  adoptAddress,
  getResourceFolder,
  nameCopy,
  readAddresses,
  toRecordKey,
} from './resourceAddresses.ts';
import { getResourceValues, readStoredRecords } from './resourceList.ts';
import { ResourceModel } from './ResourceModel.ts';
import { type ResourceRecord, STATUS } from './resourceTypes.ts';

/** Where the file of an address is kept. Makes the book's folder. */
export async function getResourceSavePath(bookId: string, address: string): Promise<string> {
  const { files } = getMainProcess();
  const folder = await getResourceFolder(bookId);
  await files.makeFolder(folder);
  const { names, newName } = await nameCopy(address, await readAddresses(bookId));
  const present = await files.list(folder);
  return pathBelow(folder, names.find((name) => present.includes(name)) ?? newName);
}

/**
 * Readies a saved resource for opening, unpacking a package of web pages beside its file. A package that
 * can't be unpacked fails the resource. `bookId` is the book that the file was saved for: the record may name
 * another one.
 */
export async function finishResource(
  record: ResourceRecord,
  isStored = true,
  bookId = record.bookId,
): Promise<void> {
  try {
    record.localpath = isPackage(record) ? await unpackPages(record, bookId) : record.filePath;
    record.status = STATUS.COMPLETED;
  } catch (error) {
    console.error('A resource could not be unpacked:', error);
    record.status = STATUS.FAILED;
    delete record.localpath;
  }
  if (isStored) await storeRecord(record);
  if (record.status === STATUS.COMPLETED) {
    getMainProcess().notify('resource-download-completed-from-renderer', undefined);
  }
}

/** Deletes what was fetched of a resource, if it has an address. */
export async function removeLocalCopy(bookId: string, record: ResourceRecord): Promise<void> {
  const copy = { ...record };
  const { address } = adoptAddress(copy);
  if (!address) return;
  copy.local_id ??= toRecordKey(bookId, address);
  await removeResourceFile(copy, await getResourceSavePath(bookId, address));
}

/** Deletes the local copy and marks the record so. */
export async function removeResourceFile(record: ResourceRecord, filePath: string): Promise<void> {
  void markAsGone(record);
  const { files } = getMainProcess();
  await files.remove(filePath);
  // A name of nothing but dots would mean the folders above.
  const pages = filePath.replace(/(?<=[^./\\][^/\\]*)\.zip$/, '');
  if (isPackage(record)) await files.remove(pages);
}

/** Removes everything that was fetched for a book, and marks its records so. */
export async function removeBookResources(userId: string, bookId: string): Promise<void> {
  const { USER_DATA_ASSETS_PATH } = await getResourceValues();
  const folder = pathBelow(USER_DATA_ASSETS_PATH, userId, bookId);
  for (const record of await readStoredRecords()) {
    if (liesIn(record.filePath ?? '', folder)) await markAsGone(record);
  }
  await getMainProcess().files.remove(folder);
}

/** The stored record is a copy: the given one may change before it is written. */
export function storeRecord(record: ResourceRecord): Promise<boolean> {
  return ResourceModel.findOneAndUpdate(record.local_id ?? '', { ...record });
}

function markAsGone(record: ResourceRecord): Promise<boolean> {
  record.status = STATUS.FAILED;
  delete record.filePath;
  delete record.localpath;
  return storeRecord(record);
}

/** Whether the resource comes packed and is unpacked beside its file. */
export function isPackage({ downloadLink }: ResourceRecord): boolean {
  return downloadLink?.split('.').at(-1) === 'zip';
}

async function unpackPages(
  { downloadLink = '', filePath, url = '' }: ResourceRecord,
  bookId: string | undefined,
): Promise<string> {
  const archive = filePath ? lastSegment(filePath) : nameInAddress(downloadLink);
  const bookFolder = await getResourceFolder(bookId);
  const folder = pathBelow(bookFolder, archive.replace(/\.zip$/, ''));
  await getMainProcess().files.unpack(filePath ?? pathBelow(bookFolder, archive), folder);
  const page = URL.canParse(url) ? nameInAddress(url) : lastSegment(url);
  return `${folder}/${page.replace(/\.html$/, '') || 'index'}.html`;
}
