import {
  destroyDocumentDatabase,
  type DocumentRow,
  getDocumentDatabase,
  isNotFound,
  readDocument,
} from '@velmora/framework/documents';
import { getSignedIn } from '@velmora/framework/storage';

import { rememberMainValues } from '../files/mainValues.ts';
import { findMovedPath } from '../files/movedPath.ts';
import { type ResourceRecord, type ResourceTopic, STATUS } from './resourceTypes.ts';

const PREFIX = 'resourceStore';

const getFolder = rememberMainValues('USER_DATA_ASSETS_PATH');

/** A stored record, or a product's resource list as the service gave it. */
type StoredResource = ResourceRecord | ResourceTopic[];

interface ResourceWrapper {
  _id: string;
  _rev?: string;
  resource: StoredResource;
}

/** Writes of one record wait for each other, so that the last one stands. */
const writes = new Map<string, Promise<unknown>>();

/** The local state of the books' resources, in the page's document database. */
export class ResourceModel {
  static STATUS = STATUS;

  /** How many of so many resources a screen downloads in one step. */
  static DOWNLOAD_CHUNK_SIZE(count: number): number {
    return Math.ceil(count / 10);
  }

  /** How many it removes in one step; spelt so by its callers. */
  static REOMVE_CHUNK_SIZE(count: number): number {
    return Math.ceil(count / 5);
  }

  static async findResourceStatus(resourceId: string): Promise<'YES' | 'NO'> {
    try {
      await getDocumentDatabase().get(PREFIX + resourceId);
      return 'YES';
    } catch (error) {
      if (isNotFound(error)) return 'NO';
      throw error;
    }
  }

  static findall(callback: (error: unknown, rows?: DocumentRow<ResourceWrapper>[]) => void): void {
    readResourceRows().then(
      (rows) => callback(null, rows),
      (error: unknown) => {
        console.error('ResourceModel ::: findall', error);
        callback(error);
      },
    );
  }

  /**
   * Inserts the record or replaces the stored one, keeping its status and local path when asked to. Answers
   * whether it is stored now.
   */
  static findOneAndUpdate(
    resourceId: string,
    resource: StoredResource,
    maintainPrevStatus = false,
  ): Promise<boolean> {
    const id = PREFIX + resourceId;
    const write = (writes.get(id) ?? Promise.resolve()).then(async () => {
      const stored = await readDocument<ResourceWrapper>(getDocumentDatabase(), id);
      if (maintainPrevStatus && stored) keepState(resource, stored.resource);
      return putWrapped({ _id: id, ...(stored ? { _rev: stored._rev } : {}), resource });
    });
    const settled = write.catch(() => {});
    writes.set(id, settled);
    void settled.then(() => writes.get(id) === settled && writes.delete(id));
    return write;
  }

  /** Answers nothing when the record is not stored, as when there is one already. */
  static async put(resource: ResourceRecord): Promise<ResourceRecord | undefined> {
    const isStored = await putWrapped({ _id: PREFIX + resource.local_id, resource });
    return isStored ? resource : undefined;
  }

  static async putResourceWrapped(resourceWrapper: ResourceWrapper): Promise<void> {
    await putWrapped(resourceWrapper);
  }

  static async delete(resourceId: string): Promise<void> {
    try {
      await getDocumentDatabase().remove(await getDocumentDatabase().get(PREFIX + resourceId));
    } catch (error) {
      if (isNotFound(error)) console.warn(`Book not found for id ${resourceId}`);
    }
  }

  /** The stored record, or the database's failure in its place. */
  static async findBookForStatus(resourceId: string): Promise<unknown> {
    try {
      const { resource } = await getDocumentDatabase().get<ResourceWrapper>(PREFIX + resourceId);
      await followMove(resource);
      return resource;
    } catch (error) {
      return error;
    }
  }

  static findMultiLevelResource(resourceId: string): Promise<unknown> {
    return ResourceModel.findBookForStatus(resourceId);
  }

  /** Removes the whole local database: notes and their sync status, too. */
  static cleanup(callback: (error: unknown, answer: unknown) => void): void {
    destroyDocumentDatabase().then(
      (answer) => callback(null, answer),
      (error: unknown) => {
        console.error('ResourceModel ::: cleanup', error);
        callback(error, '');
      },
    );
  }
}

export async function readResourceRows(): Promise<DocumentRow<ResourceWrapper>[]> {
  const { rows } = await getDocumentDatabase().allDocs<ResourceWrapper>({
    startkey: 'resource',
    endkey: 'resource\uffff',
    include_docs: true,
  });
  for (const { doc } of rows) await followMove(doc.resource);
  return rows;
}

async function putWrapped(wrapper: ResourceWrapper): Promise<boolean> {
  try {
    await getDocumentDatabase().put(wrapper);
    return true;
  } catch (error) {
    console.error('ResourceModel ::: put', error);
    return false;
  }
}

/** Lets the paths of a record lead to where the user's resources lie now. */
async function followMove(resource: StoredResource): Promise<void> {
  if (!resource || Array.isArray(resource) || !resource.filePath) return;
  const { USER_DATA_ASSETS_PATH } = await getFolder();
  const { userId = '' } = getSignedIn();
  const find = (path: string) => findMovedPath(path, USER_DATA_ASSETS_PATH, userId);
  // A fetched resource opens by its local path.
  if (resource.url === resource.localpath) resource.url &&= find(resource.url);
  resource.localpath &&= find(resource.localpath);
  resource.filePath = find(resource.filePath);
}

/** A product's list has no state of its own. */
function keepState(resource: StoredResource, stored: StoredResource): void {
  if (Array.isArray(resource) || Array.isArray(stored) || !stored.status) return;
  resource.status = stored.status;
  if (stored.localpath === undefined) delete resource.localpath;
  else resource.localpath = stored.localpath;
}
