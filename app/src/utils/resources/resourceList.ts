import { defineService } from '@velmora/framework/clients';
import { env } from '@velmora/framework/environment';
import { withoutSecrets } from '@velmora/framework/logging';

import { rememberMainValues } from '../files/mainValues.ts';
import { readResourceRows, ResourceModel } from './ResourceModel.ts';
import {
  type ListedResource,
  type PageTile,
  type ResourceRecord,
  type ResourceTopic,
  STATUS,
} from './resourceTypes.ts';

/** Where the list of a product is kept among the resource records. */
export const PRODUCT_LIST = 'productresource';

export const getResourceValues = rememberMainValues('USER_DATA_ASSETS_PATH', 'USER_DATA_ENV_CONFIG');

const contentService = defineService({
  address: () => env.DRAVEL_API_BASE_URL,
  // A book that is unpacked does not wait for a service that is silent.
  timeout: () => env.DRAVEL_API_TIMEOUT,
  headers: ({ token = '' }) => ({ 'x-authorization': token }),
});

/** Asks the content service for the resources of a book or product. */
export async function requestTopics(
  productId: string,
  headers: Record<string, string> = {},
  signal?: AbortSignal,
): Promise<ResourceTopic[]> {
  const { data } = await contentService().get<{ resources?: ResourceTopic[] }[]>(
    `/contenttoc/v1/assets/hotspot?productId=${encodeURIComponent(productId)}&pageNo=`,
    { adapter: 'fetch', headers, ...(signal ? { signal } : {}) },
  );
  return keepRecords(data[0]?.resources);
}

/** One odd entry, at any level, must not take the others with it. */
function keepRecords(list: unknown): ResourceTopic[] {
  if (!Array.isArray(list)) return [];
  const records = list.filter((entry): entry is ResourceTopic => typeof entry === 'object' && entry !== null);
  return records.map((entry) =>
    entry.subtopic ? { ...entry, subtopic: keepRecords(entry.subtopic) as ListedResource[] } : entry,
  );
}

export async function deeplinkHeader(): Promise<Record<string, string>> {
  const { USER_DATA_ENV_CONFIG } = await getResourceValues();
  return { isDeeplink: String(USER_DATA_ENV_CONFIG === 'qa') };
}

/** The topics' resources as records, up to the topic that carries the book's media overlays. */
function toRecords(bookId: string, topics: readonly ResourceTopic[]): ResourceRecord[] {
  const end = topics.findIndex((topic) => topic.mediaOverlays);
  const listed = end < 0 ? topics : topics.slice(0, end);
  return listed
    .flatMap(({ name, subtopic = [] }) => subtopic.map((entry) => toRecord(bookId, name, entry)))
    .map((record, index) => ({
      ...record,
      status: STATUS.DOWNLOADING,
      bookId,
      local_id: `${bookId}_${index}`,
    }));
}

/** Every stored record and product list, in the order of their ids; none while the database fails. */
export async function readStoredResources(): Promise<(ResourceRecord | ResourceTopic[])[]> {
  try {
    return (await readResourceRows()).map(({ doc }) => doc.resource).filter(Boolean);
  } catch (error) {
    console.error('The stored resources can’t be read:', error);
    return [];
  }
}

/** The product's list as it was last kept. */
export async function readStoredProduct(productId: string): Promise<ResourceTopic[] | undefined> {
  const stored = await ResourceModel.findMultiLevelResource(PRODUCT_LIST + productId);
  // The database may answer with its failure.
  return Array.isArray(stored) ? stored : undefined;
}

/** The stored records of a book, or of all of them. */
export async function readStoredRecords(bookId?: string): Promise<ResourceRecord[]> {
  const stored = await readStoredResources();
  const records = stored.filter((one): one is ResourceRecord => !Array.isArray(one));
  return bookId === undefined ? records : records.filter((record) => record.bookId === bookId);
}

export async function listBookResources(bookId: string): Promise<ResourceRecord[]> {
  let listed: ResourceRecord[];
  try {
    listed = toRecords(bookId, await requestTopics(bookId, await deeplinkHeader()));
  } catch (error) {
    console.error('The resources of a book were not listed:', withoutSecrets(error));
    return [];
  }
  const writes = listed.map((record) => ResourceModel.findOneAndUpdate(record.local_id ?? '', record, true));
  await Promise.allSettled(writes);
  return readStoredRecords(bookId);
}

export function groupByPage(records: readonly ResourceRecord[] = []): Record<string, PageTile> {
  const tiles: Record<string, PageTile> = {};
  for (const record of records) {
    const { label, pageNo } = record;
    const tile = (tiles[String(pageNo)] ??= { label, pageNo, subItems: [], size: 0 });
    tile.subItems.push(record);
    tile.size += Number.parseFloat(String(record.size)) || 0;
  }
  return tiles;
}

/** Gives every topic and entry its place in the tree as its id: "0", "0_0", "0_1" and so on. */
export function indexingResource<Node extends Pick<ResourceTopic, 'id' | 'subtopic'>>(
  topic: Node,
  prefix?: string | number,
): Node {
  topic.id = String(prefix || 0);
  topic.subtopic?.forEach((entry, index) => indexingResource(entry as ResourceTopic, `${topic.id}_${index}`));
  return topic;
}

function toRecord(bookId: string, label: string | undefined, entry: ListedResource): ResourceRecord {
  return {
    id: bookId,
    label,
    content: entry.name,
    fileType: entry.fileType,
    url: entry.url,
    downloadLink: entry.downloadLink || '',
    pageNo: entry.pageId,
    downloadAllowed: entry.isDownloadable,
    size: entry.sizeInMB,
  } as ResourceRecord;
}
