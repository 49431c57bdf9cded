import { getHost, withoutSecrets } from '@velmora/framework';
import PQueue from 'p-queue';

import { DownloadUtils, FileWriteError } from '../pipeline/DownloadUtils.ts';
import { chooseAddress, finishResource, getResourceSavePath, storeRecord } from './resourceFiles.ts';
import { type ResourceRecord, type ResourceTopic, STATUS } from './resourceTypes.ts';

const TRANSFERS = 30;

/** Numbers the records of this run of the page. */
let lastNumber = 0;

/** Fetches everything in the list that may be downloaded. One item that fails holds up no other. */
export async function downloadListedResources(productId: string, topics?: ResourceTopic[]): Promise<void> {
  const queue = new PQueue({ concurrency: TRANSFERS });
  // A cancelled run also fails the items that still wait for their turn.
  const run = DownloadUtils.openResourceRequest();
  for (const item of collectDownloadable(topics)) {
    void queue.add(() => downloadItem(productId, item, run.signal));
  }
  await queue.onIdle();
  getHost().notify('resource-download-completed-from-renderer', undefined);
}

/** Walks through every member of the list, in order; an item is taken where its mark is met. */
function collectDownloadable(value: unknown): ResourceRecord[] {
  if (typeof value !== 'object' || value === null) return [];
  return Object.entries(value).flatMap(([name, member]) =>
    name === 'isDownloadable' && member === true ? [value as ResourceRecord] : collectDownloadable(member),
  );
}

async function downloadItem(productId: string, item: ResourceRecord, run: AbortSignal): Promise<void> {
  lastNumber += 1;
  item.local_id = `${productId}${lastNumber}`;
  item.status = STATUS.NOT_DOWNLOADED;
  void storeRecord(item);
  try {
    const { address, isLink } = chooseAddress(item);
    if (isLink) item.bookId ??= productId;
    if (!address) throw new Error('The resource has no address.');
    const path = await getResourceSavePath(productId, address);
    run.throwIfAborted();
    await DownloadUtils.fetchResource(address, path);
    Object.assign(item, { status: STATUS.COMPLETED, filePath: path, localpath: path });
    if (isLink) {
      await finishResource(item, false);
      if (item.localpath) item.url = item.localpath;
    }
  } catch (error) {
    console.error('A resource was not downloaded:', withoutSecrets(error));
    if (!(error instanceof FileWriteError)) return;
    item.status = STATUS.FAILED;
  }
  await storeRecord(item);
}
