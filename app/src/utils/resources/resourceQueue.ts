import { getMainProcess } from '@velmora/framework/connection';
import { withoutSecrets } from '@velmora/framework/logging';
import PQueue from 'p-queue';

import { isGone } from '../files/fetchFile.ts';
import { adoptAddress, collectDownloadable } from './resourceAddresses.ts';
import { finishResource, getResourceSavePath, storeRecord } from './resourceFiles.ts';
import { fetchResource, openResourceTransfer } from './resourceTransfers.ts';
import { type ResourceRecord, type ResourceTopic, STATUS } from './resourceTypes.ts';

export interface QueueOptions {
  signal?: AbortSignal | undefined;
  /** Leaves out files that are there, as an earlier attempt has stored them. */
  keepsStored?: boolean;
}

const TRANSFERS = 30;

/** Numbers the records of this run of the page. */
let lastNumber = 0;

/**
 * Fetches everything in the list that may be downloaded. One item that fails holds up no other. Answers how
 * many did not come and may do so another time.
 */
export async function downloadListedResources(
  productId: string,
  topics?: ResourceTopic[],
  { signal, keepsStored = false }: QueueOptions = {},
): Promise<number> {
  const queue = new PQueue({ concurrency: TRANSFERS });
  // A cancelled run also fails the items that still wait for their turn.
  const run = openResourceTransfer(signal);
  const items = collectDownloadable(topics);
  const outcomes = await Promise.all(
    items.map((item) => queue.add(() => downloadItem(productId, item, run, keepsStored))),
  );
  getMainProcess().notify('resource-download-completed-from-renderer', undefined);
  return outcomes.filter((outcome) => outcome === 'missing').length;
}

async function downloadItem(
  productId: string,
  item: ResourceRecord,
  run: AbortSignal,
  keepsStored: boolean,
): Promise<'settled' | 'missing'> {
  lastNumber += 1;
  item.local_id = `${productId}${lastNumber}`;
  item.status = STATUS.NOT_DOWNLOADED;
  void storeRecord(item);
  const { address, isLink } = adoptAddress(item);
  if (isLink) item.bookId ??= productId;
  if (!address) {
    console.error('A resource has no address:', item.name);
    return 'settled';
  }
  try {
    const path = await getResourceSavePath(productId, address);
    run.throwIfAborted();
    const isStored = keepsStored && (await getMainProcess().files.facts(path)) !== null;
    if (!isStored) await fetchResource(address, path, run);
    Object.assign(item, { status: STATUS.COMPLETED, filePath: path, localpath: path });
    if (isLink) {
      await finishResource(item, false, productId);
      if (item.localpath) item.url = item.localpath;
    }
  } catch (error) {
    console.error('A resource was not downloaded:', withoutSecrets(error));
    return isGone(error) ? 'settled' : 'missing';
  }
  await storeRecord(item);
  return 'settled';
}
