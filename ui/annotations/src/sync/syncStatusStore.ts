import { type DocumentDatabase, readDocument, type StoredDocument } from '@velmora/framework/documents';
import { getLogger } from '@velmora/framework/logging';

import { type Callback, tell } from './callback.ts';
import { unlessConflict, withRevision, type WriteAnswer } from './documents.ts';

export interface SyncStatusRecord {
  status?: 'start' | 'processing' | 'completed';
  lastTarvikModified?: number;
}

const STATUS_ID = 'lastSyncStatusByMangr2';
const NO_KEY = 'no key';

const log = getLogger('SyncStatusStore');

/** Tells whether a sync is under way. */
export class SyncStatusStore {
  private readonly database: () => DocumentDatabase;

  constructor(database: () => DocumentDatabase) {
    this.database = database;
  }

  updateLastSyncStatus(record: SyncStatusRecord): Promise<WriteAnswer> {
    return this.updateSyncStatus(record, STATUS_ID);
  }

  async updateSyncStatus(record: SyncStatusRecord, id: string): Promise<WriteAnswer> {
    if (!id) return Promise.reject(NO_KEY);
    for (;;) {
      const stored = await readDocument(this.database(), id);
      const answer = await unlessConflict(() =>
        this.putSyncWrapped(withRevision({ ...record, _id: id }, stored?._rev)),
      );
      if (answer) return answer;
    }
  }

  async putSyncWrapped(document: StoredDocument): Promise<WriteAnswer> {
    try {
      return await this.database().put(document);
    } catch (error) {
      log.error('The sync status cannot be stored:', error);
      throw error;
    }
  }

  findSyncStatus(callback: Callback<string | undefined>): Promise<void> {
    return this.fetchSyncStatus(STATUS_ID, callback);
  }

  async fetchSyncStatus(id: string, callback: Callback<string | undefined>): Promise<void> {
    if (!id) {
      callback(NO_KEY, null);
      return;
    }
    const read = this.database().get<StoredDocument & SyncStatusRecord>(id);
    await tell(
      callback,
      read.then(({ status }) => status),
    );
  }
}
