import { lastSegment } from '@velmora/framework/connection';
import { getSignedIn } from '@velmora/framework/storage';

import { liesIn, nameInAddress, pathBelow } from '../files/folderNames.ts';
import { getResourceValues, readStoredProduct, readStoredRecords } from './resourceList.ts';
import type { ResourceRecord, ResourceTopic } from './resourceTypes.ts';

/**
 * By the file names in them, in small letters: to many disks the case of letters is nothing. Of several with one
 * name, the first is the one whose copy may have that name.
 */
type Addresses = ReadonlyMap<string, readonly string[]>;

/** Disks take names of 255 signs, of which a file's draft needs 42 for itself. */
const LONGEST_NAME = 213;

/** By the folders of the products whose lists have come in this run of the page. */
const listed = new Map<string, Addresses>();

interface ChosenAddress {
  address: string | undefined;
  /** Whether it is the download link. */
  isLink: boolean;
}

/** The address that a resource is fetched from. Web pages have no other than their download link. */
export function chooseAddress(record: ResourceRecord): ChosenAddress {
  const { downloadLink, url } = record;
  const isLink = Boolean(downloadLink) || isWebPage(record);
  return { address: isLink ? downloadLink : url, isLink };
}

/** Chooses the address and makes it the record's `url`, which tells for a web page which of its files opens. */
export function adoptAddress(record: ResourceRecord): ChosenAddress {
  const chosen = chooseAddress(record);
  if (chosen.address && !isWebPage(record)) record.url = chosen.address;
  return chosen;
}

/** The key of a record that came without one. Places and names in the list may become another resource's. */
export function toRecordKey(bookId: string, address: string): string {
  return `${bookId}_${address}`;
}

/** Walks through every member of the list, in order; an item is taken where its mark is met. */
export function collectDownloadable(value: unknown): ResourceRecord[] {
  if (typeof value !== 'object' || value === null) return [];
  return Object.entries(value).flatMap(([name, member]) =>
    name === 'isDownloadable' && member === true ? [value as ResourceRecord] : collectDownloadable(member),
  );
}

export async function rememberAddresses(productId: string, topics: readonly ResourceTopic[]): Promise<void> {
  const folder = await getResourceFolder(productId);
  listed.set(folder, await groupAddresses(folder, topics));
}

/** Where the product's resources are fetched from. */
export async function readAddresses(productId: string): Promise<Addresses> {
  const folder = await getResourceFolder(productId);
  return listed.get(folder) ?? groupAddresses(folder, await readStoredProduct(productId));
}

/** Where the resources of a book lie; it may not be there yet. */
export async function getResourceFolder(bookId: string | undefined): Promise<string> {
  const { USER_DATA_ASSETS_PATH } = await getResourceValues();
  return pathBelow(USER_DATA_ASSETS_PATH, getSignedIn().userId, bookId);
}

/**
 * The file names under which the local copy of an address may lie, and the one for a new copy. That is the name in
 * the address, unless it is too long or another resource's, too. Lists change, so that a copy may have either.
 */
export async function nameCopy(
  address: string,
  addresses: Addresses,
): Promise<{ names: string[]; newName: string }> {
  const name = nameInAddress(address);
  const ending = /\.\w{1,10}$/.exec(name)?.[0] ?? '';
  const mark = `-${await digest(address)}${ending}`;
  const own = name.slice(0, Math.min(name.length - ending.length, LONGEST_NAME - mark.length)) + mark;
  if (name.length > LONGEST_NAME) return { names: [own], newName: own };
  const alike = addresses.get(name.toLowerCase()) ?? [];
  if (alike.every((one) => one === address)) return { names: [own, name], newName: name };
  const isFirst = alike.find((one) => nameInAddress(one) === name) === address;
  return { names: isFirst ? [own, name] : [own], newName: own };
}

function isWebPage({ contentTypeValue, fileType }: ResourceRecord): boolean {
  return contentTypeValue === 'interactive' || fileType === 'html';
}

async function groupAddresses(
  folder: string,
  topics: readonly ResourceTopic[] | undefined,
): Promise<Addresses> {
  const addresses = new Map<string, string[]>();
  for (const entry of collectDownloadable(topics)) {
    const { address = '' } = chooseAddress(entry);
    if (!URL.canParse(address)) continue;
    const name = nameInAddress(address).toLowerCase();
    addresses.set(name, [...(addresses.get(name) ?? []), address]);
  }
  const shared = [...addresses.values()].filter((alike) => new Set(alike).size > 1);
  if (shared.length === 0) return addresses;
  // A file from the time when its name was one resource's alone stays with that one.
  const owners = await findOwners(folder);
  for (const alike of shared) alike.sort((one, other) => Number(owners.has(other)) - Number(owners.has(one)));
  return addresses;
}

/** The addresses whose copies were stored in the folder under the names in them. */
async function findOwners(folder: string): Promise<Set<string>> {
  const owners = new Set<string>();
  for (const record of await readStoredRecords()) {
    const { filePath = '' } = record;
    const { address = '' } = chooseAddress(record);
    if (!liesIn(filePath, folder) || !URL.canParse(address)) continue;
    if (lastSegment(filePath) === nameInAddress(address)) owners.add(address);
  }
  return owners;
}

async function digest(text: string): Promise<string> {
  const bytes = new Uint8Array(await crypto.subtle.digest('SHA-256', new TextEncoder().encode(text)));
  return Array.from(bytes.subarray(0, 4), (byte) => byte.toString(16).padStart(2, '0')).join('');
}
