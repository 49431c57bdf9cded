import { isNotFound } from '@velmora/framework/documents';

import type { AnnotationTypeSync } from './annotationTypeSync.ts';
import type { Callback } from './callback.ts';
import type { WriteAnswer } from './documents.ts';
import type { RunLock } from './runLock.ts';
import type { SyncStatusStore } from './syncStatusStore.ts';

export interface SyncSurroundings {
  status: SyncStatusStore;
  lock: RunLock;
  getTypes(): string[];
  createTypeSync(userId: string): Pick<AnnotationTypeSync, 'sync'>;
}

/** Brings all notes of a user into agreement with the service, one type after another. */
export class AnnotationSyncService {
  private readonly around: SyncSurroundings;

  constructor(around: SyncSurroundings) {
    this.around = around;
  }

  /** A user's second run is refused while the first is under way; a forced one comes after it. */
  async syncAnnotations(userId: string, callback: Callback<WriteAnswer>, force = false): Promise<void> {
    const run = () =>
      this.syncInitator(async (error) => {
        if (error) callback(error, null);
        else await this.syncProcessor(userId, callback);
      }, force);
    const isRun = await this.around.lock(`annotation sync ${userId}`, force, run);
    if (!isRun) callback('sync processing', null);
  }

  /** Runs under the lock: "processing" in the status record is what a run cut short has left. */
  async syncInitator(
    callback: (error: unknown, status?: string | null) => Promise<void>,
    force: boolean,
  ): Promise<void> {
    let answer: [unknown, string | null | undefined] = [null, null];
    await this.around.status.findSyncStatus((error, status) => {
      answer = [error, status];
    });
    const [error, status] = answer;
    if (isNotFound(error) || (error as Error | null)?.name === 'bad_request') return callback(null);
    if (error) return callback(error);
    try {
      if (!status || status === 'start' || force) {
        await this.around.status.updateLastSyncStatus({ lastTarvikModified: 0 });
      }
    } catch (failure) {
      return callback(failure);
    }
    return callback(null, status);
  }

  async syncProcessor(userId: string, callback: Callback<WriteAnswer>): Promise<void> {
    const { status } = this.around;
    let answer: [unknown, WriteAnswer | null];
    try {
      const types = this.around.getTypes();
      await status.updateLastSyncStatus({ status: 'processing' });
      const typeSync = this.around.createTypeSync(userId);
      for (const type of types) await typeSync.sync(type, () => undefined);
      answer = [null, await status.updateLastSyncStatus({ status: 'completed' })];
    } catch (error) {
      answer = [error, null];
    }
    callback(...answer);
  }
}
