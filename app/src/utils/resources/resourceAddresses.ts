import { nameInAddress } from '../files/folderNames.ts';
import { readStoredProduct } from './resourceList.ts';
import type { ResourceRecord, ResourceTopic } from './resourceTypes.ts';

/** By the file names in them, in small letters: to many disks the case of letters is nothing. */
type Addresses = ReadonlyMap<string, readonly string[]>;

/** Disks take names of 255 signs, of which a file's draft needs 42 for itself. */
const LONGEST_NAME = 213;

/** Of the products whose lists have come in this run of the page. */
const listed = new Map<string, Addresses>();

/**
 * The address that a resource is fetched from, and whether that is its download link, which then takes the
 * place of the record's `url` unless the resource is a web page.
 */
export function chooseAddress(record: ResourceRecord): { address: string | undefined; isLink: boolean } {
  const { contentTypeValue, fileType, downloadLink } = record;
  const isPage = contentTypeValue === 'interactive' || fileType === 'html';
  if (!isPage && downloadLink) record.url = downloadLink;
  const isLink = isPage || Boolean(downloadLink);
  return { address: isLink ? downloadLink : record.url, isLink };
}

/** Walks through every member of the list, in order; an item is taken where its mark is met. */
export function collectDownloadable(value: unknown): ResourceRecord[] {
  if (typeof value !== 'object' || value === null) return [];
  return Object.entries(value).flatMap(([name, member]) =>
    name === 'isDownloadable' && member === true ? [value as ResourceRecord] : collectDownloadable(member),
  );
}

export function rememberAddresses(productId: string, topics: readonly ResourceTopic[]): void {
  listed.set(productId, groupAddresses(topics));
}

/** Where the product's resources are fetched from. */
export async function readAddresses(productId: string): Promise<Addresses> {
  return listed.get(productId) ?? groupAddresses(await readStoredProduct(productId));
}

/**
 * The file name for the local copy of an address. It is the one in the address, unless that is too long or
 * another resource's, too. A second one is that of a copy from the time when such resources shared a file.
 */
export async function nameCopy(address: string, addresses: Addresses): Promise<[string, string?]> {
  const name = nameInAddress(address);
  const alike = addresses.get(name.toLowerCase()) ?? [];
  const isTooLong = name.length > LONGEST_NAME;
  if (!isTooLong && alike.every((one) => one === address)) return [name];
  const ending = /\.\w{1,10}$/.exec(name)?.[0] ?? '';
  const mark = `-${await digest(address)}${ending}`;
  const own = name.slice(0, Math.min(name.length - ending.length, LONGEST_NAME - mark.length)) + mark;
  // Nobody knows any more whose that is: it counts as the first one's.
  const isFirst = alike.find((one) => nameInAddress(one) === name) === address;
  return isFirst && !isTooLong ? [own, name] : [own];
}

function groupAddresses(topics: readonly ResourceTopic[] | undefined): Addresses {
  const addresses = new Map<string, string[]>();
  for (const entry of collectDownloadable(topics)) {
    const { address = '' } = chooseAddress({ ...entry });
    if (!URL.canParse(address)) continue;
    const name = nameInAddress(address).toLowerCase();
    addresses.set(name, [...(addresses.get(name) ?? []), address]);
  }
  return addresses;
}

async function digest(text: string): Promise<string> {
  const bytes = new Uint8Array(await crypto.subtle.digest('SHA-256', new TextEncoder().encode(text)));
  return Array.from(bytes.subarray(0, 4), (byte) => byte.toString(16).padStart(2, '0')).join('');
}
