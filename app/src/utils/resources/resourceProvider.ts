/*
 * Gives callers that work with callbacks one object over the promise-based functions for a book's
 * resources. Several methods pass their promise to `report`, which answers with `(null, result)`
 * or with the error; downloads and removals call back in forms of their own. Work on copies on
 * disk starts from the address chosen for a record, from which the save path follows. The one
 * exported instance holds the flag that refuses removals, so setting it affects all who use it.
 */
import { getMainProcess } from '@velmora/framework/connection';
import type { DocumentRow } from '@velmora/framework/documents';
import { withoutSecrets } from '@velmora/framework/logging';
import { NetworkUtils } from '@velmora/network';

import { listProduct } from './bookResources.ts';
import { adoptAddress, chooseAddress } from './resourceAddresses.ts';
import { downloadResource, dropFailedResource } from './resourceDownload.ts';
import { finishResource, getResourceSavePath, removeResourceFile } from './resourceFiles.ts';
import {
  deeplinkHeader,
  groupByPage,
  indexingResource,
  listBookResources,
  PRODUCT_LIST,
  readStoredRecords,
  readStoredResources,
  requestTopics,
} from './resourceList.ts';
import { ResourceModel } from './ResourceModel.ts';
import { downloadListedResources } from './resourceQueue.ts';
import { fetchResource, openResourceTransfer } from './resourceTransfers.ts';
import type { ResourceRecord, ResourceTopic } from './resourceTypes.ts';

type Callback<Result> = (error: unknown, result?: Result) => void;

/** Lists, fetches and removes what comes with a book beside its pages. */
class ResourceDownloadUtils {
  isResourceRemoveCancel = false;

  /**
   * Sizes are summed per page: two records of page 4 with sizes "1.5" and 2 give the tile "4" a
   * size of 3.5. A size that is no number counts as 0, and the label is that of the page's first
   * record.
   */
  readonly getResourceByPage = groupByPage;
  readonly getResourceByUrl = groupByPage;
  readonly getFileSavePath = getResourceSavePath;
  readonly indexingResource = indexingResource;

  getResourceFromTARVIK(bookId: string, callback: Callback<ResourceTopic[]>): void {
    void report(
      deeplinkHeader().then((headers) => requestTopics(bookId, headers)),
      callback,
    );
  }

  getMultiLevelResourcesFromTarvik(productId: string, callback: Callback<ResourceTopic[]>): void {
    void report(requestTopics(productId), callback);
  }

  /** Without a network it answers what was stored of the book's list. */
  fetchResource(bookId: string): Promise<ResourceRecord[]> {
    // With a network, a failed request gives an empty list, not the stored records.
    return NetworkUtils.isHostReachable() ? listBookResources(bookId) : readStoredRecords(bookId);
  }

  getAllResource(callback: Callback<(ResourceRecord | ResourceTopic[])[]>): void {
    // A database failure arrives here as an empty list, since `readStoredResources` catches it.
    void report(readStoredResources(), callback);
  }

  getofflineAssetForUrl(callback: (rows: DocumentRow<{ resource: unknown }>[]) => void): void {
    ResourceModel.findall((_error, rows = []) => callback(rows));
  }

  /** Calls back with the resource and its local path, or with whether the transfer was cancelled. */
  startDownload(
    bookId: string,
    record: ResourceRecord,
    callback: (error: 'error' | null, record?: ResourceRecord, detail?: string | boolean) => void,
  ): void {
    if (!chooseAddress(record).address) {
      callback('error');
      return;
    }
    // The download works on a copy, so only the record handed to the callback has the local path;
    // the caller's own stays as it was.
    void downloadResource(bookId, record).then(({ record: fetched, isCancelled }) => {
      if (fetched) callback(null, fetched, fetched.localpath);
      else callback('error', undefined, isCancelled);
    });
  }

  getMultiLevelResources(productId: string, callback: Callback<ResourceTopic[]>): void {
    // This also stores the list and remembers its addresses, by which copies are named later. A
    // failure calls back without an error, so callers must take missing topics as the sign of it.
    listProduct(productId).then(
      (topics) => callback(null, topics),
      () => callback(null),
    );
  }

  getMultiLevelResourcesOffline(productId: string, callback: Callback<unknown>): void {
    // The answer goes out unchecked, hence `unknown`: the database may resolve with its failure
    // instead of a list.
    void report(ResourceModel.findMultiLevelResource(PRODUCT_LIST + productId), callback);
  }

  downloadMultiLevelResources(
    productId: string,
    topics: ResourceTopic[] | undefined,
    callback: Callback<void>,
  ): void {
    this.startresourcesDownload(productId, topics, () => callback(null));
  }

  startresourcesDownload(productId: string, topics: ResourceTopic[] | undefined, callback: () => void): void {
    // The items inside `topics` are changed in place: they get their ids, status and paths there.
    // Items that fail don't keep the callback from running.
    void downloadListedResources(productId, topics).then(callback);
  }

  readonly downloadOnStart = (): void => {};
  readonly downloadOnError = (): void => {};

  /** A resource that can't be readied has no local path and is marked as failed. */
  readonly downloadOnEnd = (
    record: ResourceRecord,
    done: (record: ResourceRecord, localPath: string | undefined) => void,
    skipsStore = false,
  ): void => {
    void finishResource(record, !skipsStore).then(() => done(record, record.localpath));
  };

  unzipStream(archivePath: string, folder: string): Promise<number> {
    return getMainProcess().files.unpack(archivePath, folder);
  }

  deleteassets(bookId: string, record: ResourceRecord, callback: (error?: unknown) => void): void {
    const copy = { ...record };
    const { address } = adoptAddress(copy);
    if (!address) {
      callback('error');
      return;
    }
    // `callback` is the second argument and not a later `catch`, so it hears only of a failed path
    // lookup; `removeAssets` reports its own outcome.
    getResourceSavePath(bookId, address).then((path) => this.removeAssets(copy, path, callback), callback);
  }

  removeAssets(
    record: ResourceRecord,
    filePath: string,
    callback: (error: unknown, record: ResourceRecord) => void,
  ): void {
    // The copy is marked as failed and loses its paths before the file is deleted, so even after
    // an error the callback gets a record without them.
    const copy = { ...record };
    if (this.isResourceRemoveCancel) {
      callback('error', copy);
      return;
    }
    removeResourceFile(copy, filePath).then(
      () => {
        console.info('File deleted successfully!');
        callback(null, copy);
      },
      (error: unknown) => {
        console.error('A resource was not deleted:', error);
        callback(error, copy);
      },
    );
  }

  /** Refuses every removal until it is refreshed. */
  resourceRemoveCancel(): void {
    this.isResourceRemoveCancel = true;
  }

  refreshRemoveCancel(): void {
    this.isResourceRemoveCancel = false;
  }

  handleError({ resource, filePath }: { resource: ResourceRecord; filePath: string }): void {
    // Unlike `removeAssets`, this changes the given record itself and doesn't heed the cancel
    // flag.
    void dropFailedResource(resource, filePath);
  }

  /** The folder "resources" beside the page's own files. */
  getResourcePath(): string {
    return '/resources';
  }

  findResourceStatusByBookId(bookId: string): Promise<'YES' | 'NO'> {
    return ResourceModel.findResourceStatus(PRODUCT_LIST + bookId);
  }

  getResourceListByBookIdFromCache(bookId: string, callback: Callback<ResourceRecord[]>): void {
    void report(readStoredRecords(bookId), callback);
  }

  /** Fetches the book's file again from its start. */
  resumeDownload<Book extends { id: string; metadata: { url: string }; filePath?: string }>(
    book: Book,
    callback: Callback<Book>,
  ): void {
    const { id, metadata } = book;
    getResourceSavePath(id, metadata.url).then((path) => {
      // This is the imported transfer, not the method of the same name, which lists records. It
      // isn't awaited: the callback runs while it goes on, and `filePath` is set on the same book
      // once the file has come.
      fetchResource(metadata.url, path, openResourceTransfer()).then(
        () => (book.filePath = path),
        (error: unknown) => console.error('A resource was not downloaded:', withoutSecrets(error)),
      );
      callback(null, book);
    }, callback);
  }
}

export const resourceProvider = new ResourceDownloadUtils();

function report<Result>(work: Promise<Result>, callback: Callback<Result>): Promise<void> {
  // With both handlers in one `then`, an exception thrown by the callback on success doesn't call
  // it a second time with an error.
  return work.then(
    (result) => callback(null, result),
    (error: unknown) => callback(error),
  );
}
